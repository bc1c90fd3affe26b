// What a run has earned: counted, brought by rockets, and applauded.
#pragma once

#include "app/look/bars.h"
#include "engine/curve.h"
#include "menus/common/background_camera.h"
#include "menus/stages/stage_result_widgets.h"

namespace menus::stages {

class StageResultMenuView : public engine::Component {
 public:
  using AudioEvent = std::shared_ptr<app::AudioEvent>;

  engine::Event<> onScoreAnimationEnd;

  // ---- set by the scene
  app::look::TitleBarView* titleBarView = nullptr;
  StageResultScoreBarView* scoreBarView = nullptr;
  StageResultButtonView* buttonView = nullptr;
  engine::Animator *characterWinAnimator = nullptr, *characterLoseAnimator = nullptr;
  engine::Animator* characterCalmAnimator = nullptr;  // after an endless run that brought nothing
  engine::Animator* canvasAnimator = nullptr;         // knows "Shake"
  engine::Button* buttonPassAddScore = nullptr;       // as large as the screen
  std::function<StageResultRocket&(engine::Node& parent)> rocketPrefab;
  engine::Node* brainCounter = nullptr;  // where rockets fly to
  engine::Curve delayBetweenRocketLaunchLimiter;
  int rocketNumberBeforeMaxDelayLimitation = 6;
  AudioEvent musicMenuFadeInSnapshot, winMusic, loseMusic, characterWinSFX, characterLoseSFX,
      countBrainLoopSFX, countStarSFX, countDoneButtonPopSFX, countDoneButtonClickSFX,
      transitionSFX;
  engine::LocalizedText nextButtonLocalizedString;  // is told whether the run was won

  /// From its coming to its leaving.
  engine::Task<void> Play(bool success, int brains, int stars, std::string title,
                          std::vector<int> bonusXp);
  /// Until all is counted and the button is there. Late rockets may still fly.
  engine::Task<void> Show(bool success, int brains, int stars, std::string title,
                          std::vector<int> bonusXp);
  engine::Task<void> AddScoreAsync(int starCount, int brains, std::vector<int> bonusXp);
  /// Until the last rocket has started.
  engine::Task<void> AddBonusXpAnimation(engine::Task<void> addBrainAnimation, int brains,
                                         std::vector<int> bonusXp, engine::Token token);
  /// Until it has landed: at once, where it is, when the child wants no more of it.
  engine::Task<void> RocketAnimation(engine::Token token);
  engine::Task<void> Hide();

  void Start() override;
  void OnDestroy() override;

 private:
  void PlaySound(const AudioEvent& sound) { audioManager->Play(*sound, {}, Gone()); }
  engine::Task<void> BringBonus(int amount, int brains, int all, engine::Token token);
  void Skip(int brains, int stars);
  void OnContinueClick();
  engine::Routine PlayCharacterSFX();

  engine::Inject<app::IAudioEventManager> audioManager;
  app::AudioSourceSettings* characterWinAudioSourceSettings = nullptr;
  engine::Animator* currentScreenAnimator = nullptr;
  common::BackgroundCamera* backgroundCamera = nullptr;
  engine::CancellationSource addScoreCancellationSource;
  int bonusGain = 0;
  bool continueRequested = false;
};

}  // namespace menus::stages
