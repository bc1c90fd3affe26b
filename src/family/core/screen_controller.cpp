#include "family/core/screen_controller.h"

#include "engine/loop.h"
#include "engine/type_name.h"

namespace family::core {

engine::Task<ScreenController::CompletionPtr> ScreenController::Launch(WumbaFamilyManager& manager,
                                                                       LaunchDataPtr launchData,
                                                                       engine::Token cancellation) {
  this->manager = manager;
  observer.Cancel();
  observer = {};
  const auto completion = observer;
  if (spinnerView) spinnerView->Initialize(true);
  co_await engine::DelayUnscaled(delay, cancellation);
  engine::Log(engine::ShortName(typeid(*this)) + " launched");
  if (screen) screen->SetVisible(true);
  Begin(std::move(launchData));
  co_return co_await completion;
}

void ScreenController::Complete(CompletionPtr status) {
  engine::Log(engine::ShortName(typeid(*this)) + " complete");
  if (spinnerView) {
    spinnerView->Initialize(false);
    spinnerView->node.Switch(false);
  }
  if (screen) screen->SetVisible(false);
  observer.Complete(status ? status : std::make_shared<ScreenCompletionDefault>());
}

void ScreenController::Error(std::exception_ptr error) {
  engine::LogException(error);
  observer.Fail(error);
}

}  // namespace family::core
