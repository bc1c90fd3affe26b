#include "menus/stages/stage_step_screen.h"

namespace menus::stages {
using engine::Delay;
using engine::Task;

Task<void> PlayLater(app::IAudioEventManager& manager, std::shared_ptr<app::AudioEvent> event,
                     int milliseconds) {
  co_await Delay(milliseconds / 1000.);
  manager.Play(*event);
}

void StageStepScreen::Start() {
  const auto& told = Told();
  if (told.initializeOnStart)
    Initialize(told.totalSteps, told.progressTypes, told.currentLives, told.title, told.lostLives);
}

void StageStepScreen::Enter(int totalSteps, int lifeCount) {
  if (Told().fadeInMixerSnapshotOverride) gameFadeIn = Told().fadeInMixerSnapshotOverride;
  FadeGameSounds(false, 50);
  animation->Play(true);
  audioManager->Play(*ambianceSFX);
  PlayTransitionGameSound();
  lifeCounterView->SetCount(lifeCount);
  progressBarView->SetStepCount(totalSteps);
}

void StageStepScreen::ShowTitle(const std::string& text) {
  titleBarView->Show(true);
  titleBarView->text->text = text;
}

Task<void> StageStepScreen::LoseLives(int count) {
  for (int i = 0; i < count; i++) {
    audioManager->Play(*loseLifeSFX);
    co_await lifeCounterView->DestroyLife();
  }
}

void StageStepScreen::Finish() {
  Told().task.Complete();
  Hide();
}

Task<void> StageStepScreen::Hide() {
  co_await Delay(Told().displayDuration / 1000.);
  animation->Play(false);
  FadeGameSounds(true, 0);
}

void StageStepScreen::LoseLife() { lifeCounterView->DestroyLife(); }

void StageStepScreen::FadeGameSounds(bool fadeIn, int delay) {
  PlayLater(*audioManager, fadeIn ? gameFadeIn : gameFadeOut, delay);
}

void StageStepScreen::PlayTransitionGameSound() {
  PlayLater(*audioManager, TransitionMusic(), musicDelay);
}

StageStepScreen::AudioEvent StageStepScreen::TransitionMusic() const {
  const auto& told = Told();
  if (told.progressTypes.empty()) return challengeStartMusic;
  if (told.currentLives - told.lostLives < 1) return gameOverMusic;
  if (told.lostLives >= 1) return defeatTransitionMusic;
  if (int(told.progressTypes.size()) == told.totalSteps) return challendEndMusic;
  return transitionMusic;
}

}  // namespace menus::stages
