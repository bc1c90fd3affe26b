#include "menus/stages/simple_transition_controller.h"

namespace menus::stages {
using engine::Task;

Task<void> SimpleTransitionController::Initialize() {
  animator->SetTrigger("in");
  co_await engine::EndOfFrame();
  co_await engine::Delay(animator->CurrentSeconds());
  PlayIfNotPlaying(*audioEventManager, *music);
  if (settings->waitTaskCompletionSource) co_await *settings->waitTaskCompletionSource;
  Hide();
}

Task<void> SimpleTransitionController::Hide() {
  co_await engine::Delay(settings->displayDuration / 1000.);
  animator->SetTrigger("out");
}

}  // namespace menus::stages
