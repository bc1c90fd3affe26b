// In the studio's frame, too, a round rests while a child waits in front of it.
#include "accounts/session/login_access_mode.h"
#include "app/installer.h"
#include "app/views/spinner.h"
#include "context/game_rest.h"
#include "engine/scene.h"

namespace context {
namespace {

/// Only a round: menus and logins there wait in game time.
class WaitingRest : public engine::Object, public engine::ITick {
 public:
  explicit WaitingRest(std::shared_ptr<RestCommand> rest) : rest(std::move(rest)) {}

  void Tick() override {
    const bool isWaiting = spinner->Visible() && engine::Scene::Find("StagePlayer");
    if (std::exchange(wasWaiting, isWaiting) == isWaiting) return;
    isWaiting ? void(rest->Execute({}, {})) : rest->End();
  }

 private:
  const std::shared_ptr<RestCommand> rest;
  engine::Inject<app::SpinnerView> spinner;
  bool wasWaiting = false;
};

void Bind(engine::Container& container) {
  if (!container.Need<accounts::session::LoginAccessMode>().IsOffline())
    container.BindNew<WaitingRest, engine::ITick>(container.New<RestCommand>());
}

}  // namespace

app::Installer DescribeWaitingRest() { return {.after = {"Accounts"}, .application = Bind}; }

}  // namespace context
