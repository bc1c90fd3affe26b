// Makes the scene "StagePlayer" play: with the stage and the player that its opener binds, or with
// its own.
#pragma once

#include "core/stages/activity_stage_player_with_lives.h"

namespace core {

class StagePlayerInstaller : public engine::Object {
 public:
  explicit StagePlayerInstaller(std::shared_ptr<Stage> stage) : stage(std::move(stage)) {}
  void InstallBindings(engine::Container& container);

 private:
  std::shared_ptr<Stage> stage;
};

/// Plays nothing: it names the mini-games, and the stage is won.
class StagePlayerStub : public engine::Object, public IStagePlayer {
 public:
  engine::Task<std::shared_ptr<IStageResult>> Play(engine::Token cancellation) override;

 private:
  engine::Inject<IStage> stage;
};

}  // namespace core
