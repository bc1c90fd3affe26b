// The endless run: one mini-game after the other, each chosen anew, until no life is left.
#pragma once

#include "core/stages/step_player.h"

namespace core {

class ActivityStageInfinitePlayer : public StepPlayer {
 public:
  struct Settings {
    std::optional<int> table;  // else facts of all tables, in all mini-games
    int lives = 3;
    bool playOnInitialization = false;
    int stepBetweenTiers = 0;
  };
  engine::InjectOr<Settings> settings;

  ActivityStageInfinitePlayer()
      : StepPlayer({.card = {200, 700},
                    .screen = 900,
                    .lastScreen = 200,
                    .screenScene = "ScStageInfiniteModeTransition"}) {}

  engine::Task<std::shared_ptr<IStageResult>> Play(engine::Token cancellation) override;
  void Initialize() override {
    if (settings->playOnInitialization) Play({});
  }

 protected:
  bool DisplaysBonusXp(const ManualSubStage&) const override { return true; }
  void BindScreen(engine::Container& container,
                  const StageStepTransitionSettings& told) const override;

 private:
  engine::Inject<ISubStageFactory> trainingModeController;
};

}  // namespace core
