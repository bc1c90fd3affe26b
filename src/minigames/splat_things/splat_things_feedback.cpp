#include "minigames/splat_things/splat_things_feedback.h"

#include "engine/random.h"

namespace minigames::splat_things {
using engine::Color;
using engine::Delay;
using engine::Task;

void SplatThingsFeedback::Start() {
  minionWinSprite = SpriteOdd::SelectSprite(minionWinSprites);
  PlayTheme();
}

Task<void> SplatThingsFeedback::PlayTheme() {
  splatThingThemeAudioSource = co_await audioManager->Play(*splatThingTheme, {}, Gone());
}

Task<void> SplatThingsFeedback::WinAnimation(std::vector<Minion*> minions) {
  cameraTwistAnimation->Play("CameraWin");
  backgroundMusicPlayer->Stop();
  audioManager->Play(*victoryFX);
  victoryHand->Switch(true);
  for (auto* minion : minions)
    if (!minion->IsDead()) minion->Victory(minionWinSprite);
  co_await Delay(.1);
  if (splatThingThemeAudioSource) splatThingThemeAudioSource->Stop();
  co_await Delay(1.4);
}

Task<void> SplatThingsFeedback::LoseAnimation(std::vector<Minion*> minions) {
  for (auto* minion : minions)
    if (!minion->IsDead()) minion->Lose();
  backgroundMusicPlayer->Stop();
  audioManager->Play(*loseFX);
  cameraTwistAnimation->Play("CameraLose");
  GrayscaleBackgroundTransition();
  co_await Delay(.1);
  if (splatThingThemeAudioSource) splatThingThemeAudioSource->Stop();
  co_await Delay(.9);
  co_await KillAllMinions(minions);
}

Task<void> SplatThingsFeedback::KillAllMinions(std::vector<Minion*> minions) {
  for (auto* minion : minions) {
    if (minion->IsDead()) continue;
    co_await Delay(engine::random.Float(.005f, .34f));
    minion->Death(false);
  }
  co_await Delay(.7);
}

Task<void> SplatThingsFeedback::GrayscaleBackgroundTransition() {
  const Color before = *camera->background;
  for (int i = 0; i <= 5; i++) {
    camera->background = GrayScaleColorInterpolate(before, .2f * i);
    background->tint = GrayScaleColorInterpolate(background->tint, .2f * i);
    co_await Delay(.2);
  }
}

Color SplatThingsFeedback::GrayScaleColorInterpolate(Color color, float lerp) {
  const float gray = .299f * color.red + .587f * color.green + .114f * color.blue;
  return Mix(color, {gray, gray, gray, 1}, std::clamp(lerp, 0.f, 1.f));
}

}  // namespace minigames::splat_things
