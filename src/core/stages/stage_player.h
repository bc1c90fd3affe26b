// Plays a stage, mini-game after mini-game.
#pragma once

#include "core/stages/stage.h"
#include "core/stages/stage_result.h"

namespace core {

struct IStagePlayer {
  virtual ~IStagePlayer() = default;
  engine::Event<> onComplete;  // a play has ended normally, right before its result is returned
  virtual engine::Task<std::shared_ptr<IStageResult>> Play(engine::Token cancellation = {}) = 0;
};

/// Shows the card that tells what a mini-game wants.
struct IActivityPresenter {
  virtual ~IActivityPresenter() = default;
  virtual engine::Task<void> Present(Activity& activity) = 0;
  virtual bool IsShown() const { return false; }
};

/// Makes the steps of an endless run.
struct ISubStageFactory {
  virtual ~ISubStageFactory() = default;
  /// One fact and one mini-game: of that table, or of all. An InvalidOperationException tells that
  /// there is none.
  virtual std::shared_ptr<ManualSubStage> CreateSubStage(std::optional<int> table,
                                                         bool useAllMiniGames) = 0;
};

}  // namespace core
