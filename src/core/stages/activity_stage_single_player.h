// Plays one mini-game, once or again and again, each time with another fact.
#pragma once

#include "app/transitions/transitioner.h"
#include "core/activities/activity_multiplication_table.h"
#include "core/stages/step_player.h"

namespace core {

enum class ActivityCompletionMode { None = 0, Loop = 1 };

class ActivityStageSinglePlayer : public ActivityStagePlayer {
 public:
  struct Settings {
    ActivityCompletionMode mode = ActivityCompletionMode::None;
    bool playOnInitialization = false;
    MultiplicationTableRange range = {};  // what it asks, where the mini-game can
  };
  engine::InjectOr<Settings> settings;

  ActivityStageSinglePlayer() : ActivityStagePlayer({600, 1400}) {}

  engine::Task<std::shared_ptr<IStageResult>> Play(engine::Token cancellation) override;
  /// Refuses a stage with several activities.
  void Initialize() override;

 private:
  engine::Task<void> LoadNext(std::shared_ptr<Activity> activity, const ManualSubStage& step,
                              engine::Token cancellation);

  engine::Inject<app::ITransitioner> transitioner;
  engine::Inject<IActivityMultiplicationTable> activityTable;
  Controller controller;
};

}  // namespace core
