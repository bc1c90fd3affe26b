#include "menus/activities/mini_game_loader_animation.h"

namespace menus::activities {
using engine::Delay;

void MiniGameLoaderAnimation::Start() {
  analytics->LogEvent("Open MiniGames");
  Show();
}

engine::Task<void> MiniGameLoaderAnimation::Show() {
  games->isInteractable = true;
  co_await Delay(.1);
  titleBar->Show(true);
  launcherAnimator->SetTrigger("show");
  co_await Delay(.16);
  engine::Tween::AnchoredPosition(*scrollContentRectTransform, {0, 0}, .1f);
}

engine::Task<void> MiniGameLoaderAnimation::Animate() {
  games->isInteractable = false;
  titleBar->Show(false);
  co_await Delay(.1);
  launcherAnimator->SetTrigger("hide");
  co_await Delay(.3);
}

}  // namespace menus::activities
