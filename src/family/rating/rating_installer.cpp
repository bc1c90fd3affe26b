// Lets the game ask whether it is liked.
#include "app/app_rating.h"
#include "app/installer.h"
#include "family/core/wumba_family_manager.h"

namespace family::rating {
namespace {

struct RateAppDialog : engine::Object, app::IRateAppDialog {
  engine::Task<app::RateAppDialogResult> RequestRateApp(engine::Token cancellation) override {
    const auto answer =
        core::WumbaFamilyManager::Need().UserDialogManager->Request<app::RateAppDialogResult>({});
    co_await engine::Until([answer] { return answer.Ended(); }, cancellation);
    co_return answer.Get();
  }
};

void Bind(engine::Container& container) { container.BindNew<RateAppDialog, app::IRateAppDialog>(); }

}  // namespace

app::Installer DescribeRating() { return {.application = Bind}; }

}  // namespace family::rating
