#include "minigames/lumberjack/lumberjack_feedback.h"

namespace minigames::lumberjack {

engine::Task<void> LumberjackFeedback::GameCompleted(bool success) {
  co_await engine::Delay(.1);
  if (!success) backgroundMusicPlayer->Stop();
  audioManager->Play(success ? *audioWin : *audioLose);
  cameraZoom->ResultZoom();
  for (auto* lumberjack : lumberjacks) lumberjack->GameCompleted(success);
  if (!success) {
    engine::Tween::Value(*light, light->tint, darkColor, .1f);
    fxRain->Play();
  }
  saw->GameCompleted(success);
}

}  // namespace minigames::lumberjack
