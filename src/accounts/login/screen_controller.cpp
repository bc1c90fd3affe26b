#include "accounts/login/screen_controller.h"

#include "engine/loop.h"
#include "engine/node.h"
#include "engine/type_name.h"

namespace accounts::login {

engine::Task<void> ScreenController::Play(engine::Token) {
  if (analytics)
    analytics->LogEvent("Display LoginAccess Screen", {{"screen_name", screen->node.name}});
  complete = false;
  co_await engine::Delay(delay, cancellationTokenSource);
  co_await Run(screen->SetVisibleAsync(true));
  co_await engine::Until([this] { return complete; }, cancellationTokenSource);
}

void ScreenController::Complete() {
  engine::Log(engine::ShortName(typeid(*this)) + " complete");
  screen->SetVisible(false);
  complete = true;
}

}  // namespace accounts::login
