// Between two steps of a stage that is played with lives.
#pragma once

#include "menus/stages/stage_step_screen.h"

namespace menus::stages {

class StageStepTransitionController : public StageStepScreen {
 public:
  using Settings = core::StageStepTransitionSettings;
  engine::InjectOr<Settings> settings;

  StageStepTransitionController() : StageStepScreen(50) {}
  engine::Task<void> Initialize(int totalSteps, ProgressTypes progressTypes, int lifeCount,
                                std::string text, int lostLives) override;

 protected:
  const Settings& Told() const override { return *settings; }
};

}  // namespace menus::stages
