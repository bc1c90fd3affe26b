#include "menus/stages/stage_step_transition_controller.h"

namespace menus::stages {

engine::Task<void> StageStepTransitionController::Initialize(int totalSteps,
                                                             ProgressTypes progressTypes,
                                                             int lifeCount, std::string text,
                                                             int lostLives) {
  Enter(totalSteps, lifeCount);
  const int currentStep = int(progressTypes.size());
  ProgressTypes filledSteps = progressTypes;
  if (currentStep > 0) filledSteps.pop_back();
  progressBarView->FillSteps(filledSteps);
  ShowTitle(text);
  co_await engine::Delay(.5);
  co_await LoseLives(lostLives);
  if (lifeCount - lostLives >= 1) {
    audioManager->Play(*nextLevelSFX);
    if (currentStep >= 1 && currentStep <= totalSteps)
      co_await progressBarView->AnimateProgress(progressTypes.back(), Gone());
  }
  Finish();
}

}  // namespace menus::stages
