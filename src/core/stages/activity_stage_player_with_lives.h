// Plays a stage to its end, or until no life is left.
#pragma once

#include "core/stages/step_player.h"

namespace core {

class ActivityStagePlayerWithLives : public StepPlayer {
 public:
  struct Settings {
    int lives = 3;
    bool playOnInitialization = false;
    bool useRandomSubstageMultiplication = false;  // any of a step's facts, in place of its first
  };
  engine::InjectOr<Settings> settings;

  ActivityStagePlayerWithLives()
      : StepPlayer({.card = {400, 1400},
                    .screen = 1800,
                    .lastScreen = 500,
                    .screenScene = "ScStageStepTransition"}) {}

  engine::Task<std::shared_ptr<IStageResult>> Play(engine::Token cancellation) override;
  void Initialize() override {
    if (settings->playOnInitialization) Play({});
  }

 protected:
  Multiplication ChooseFact(const ManualSubStage& step) const override;
  bool DisplaysBonusXp(const ManualSubStage& step) const override { return step.displayBonusXp; }
  void BindScreen(engine::Container& container,
                  const StageStepTransitionSettings& told) const override {
    container.Bind(std::make_shared<StageStepTransitionSettings>(told));
  }
};

}  // namespace core
