// Between two steps of an endless run, which counts them and rewards every few.
#pragma once

#include "menus/stages/stage_step_screen.h"

namespace menus::stages {

class StageStepInfiniteModeTransitionController : public StageStepScreen {
 public:
  using Settings = core::StageStepInfiniteModeTransitionSettings;
  engine::InjectOr<Settings> settings;
  engine::Label* highscore = nullptr;  // set by the scene: how far this run has come

  StageStepInfiniteModeTransitionController() : StageStepScreen(20) {}
  engine::Task<void> Initialize(int totalSteps, ProgressTypes progressTypes, int lifeCount,
                                std::string text, int lostLives) override;

 protected:
  const Settings& Told() const override { return *settings; }
};

}  // namespace menus::stages
