// The screen between two steps of a run: what the last one cost, and how far the child has come.
// Both kinds of run have one.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/look/bars.h"
#include "core/stages/stage_step_settings.h"
#include "menus/stages/stage_life_counter_view.h"
#include "menus/stages/stage_step_animation.h"
#include "menus/stages/stage_step_progress_bar_view.h"

namespace menus::stages {

/// Comes even if the screen that wants it has gone by then.
engine::Task<void> PlayLater(app::IAudioEventManager& manager,
                             std::shared_ptr<app::AudioEvent> event, int milliseconds);

class StageStepScreen : public engine::Component {
 public:
  using AudioEvent = std::shared_ptr<app::AudioEvent>;
  using ProgressTypes = std::vector<core::StageStepProgressType>;

  // ---- set by the scene
  StageStepAnimation* animation = nullptr;
  app::look::TitleBarView* titleBarView = nullptr;
  StageStepProgressBarView* progressBarView = nullptr;
  StageLifeCounterView* lifeCounterView = nullptr;
  AudioEvent gameFadeIn, gameFadeOut, loseLifeSFX, ambianceSFX, nextLevelSFX;
  AudioEvent defeatTransitionMusic, gameOverMusic, challengeStartMusic, challendEndMusic,
      transitionMusic;

  /// Tells all that has happened, and then lets the run go on.
  virtual engine::Task<void> Initialize(int totalSteps, ProgressTypes progressTypes, int lifeCount,
                                        std::string text, int lostLives) = 0;
  engine::Task<void> Hide();
  /// For a control or an animation of the scene.
  void LoseLife();
  void FadeGameSounds(bool fadeIn, int delay);
  void PlayTransitionGameSound();
  void Start() override;

 protected:
  explicit StageStepScreen(int musicDelay) : musicDelay(musicDelay) {}

  virtual const core::StageStepTransitionSettings& Told() const = 0;
  /// What both begin with.
  void Enter(int totalSteps, int lifeCount);
  void ShowTitle(const std::string& text);
  engine::Task<void> LoseLives(int count);
  /// All has been told.
  void Finish();

  engine::Inject<app::IAudioEventManager> audioManager;

 private:
  AudioEvent TransitionMusic() const;

  const int musicDelay;  // milliseconds
};

}  // namespace menus::stages
