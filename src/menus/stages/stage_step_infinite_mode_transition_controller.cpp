#include "menus/stages/stage_step_infinite_mode_transition_controller.h"

namespace menus::stages {
using engine::Delay;

engine::Task<void> StageStepInfiniteModeTransitionController::Initialize(
    int totalSteps, ProgressTypes progressTypes, int lifeCount, std::string text, int lostLives) {
  Enter(totalSteps, lifeCount);
  const int currentStep = int(progressTypes.size());
  const bool goesOn = lifeCount - lostLives >= 1;
  ProgressTypes filledSteps = progressTypes;
  if (currentStep > 0) filledSteps.pop_back();
  highscore->text = std::to_string(filledSteps.size());
  co_await Delay(.05);
  progressBarView->FillStepsAndIcons(filledSteps, settings->stepBetweenTiers);
  ShowTitle(text);
  co_await Delay(.15);
  if (currentStep > 0 && goesOn) highscore->text = std::to_string(currentStep);
  co_await LoseLives(lostLives);
  if (goesOn) {
    audioManager->Play(*nextLevelSFX);
    if (currentStep == 0)
      co_await Delay(.7);
    else if (currentStep > totalSteps)
      co_await Delay(.3);
    else
      co_await progressBarView->AnimateProgress(progressTypes.back(), Gone());
  }
  Finish();
}

}  // namespace menus::stages
