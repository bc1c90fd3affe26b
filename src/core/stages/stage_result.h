// What a stage player hands back.
#pragma once

#include "core/activities/activity_controller.h"

namespace core {

/// One step that was played.
struct ActivityResult {
  std::shared_ptr<ActivityState> activityState;
  std::shared_ptr<Activity> activity;
};

class IStageResult {
 public:
  const int lives;  // at the start
  std::vector<ActivityResult> activityResults;

  explicit IStageResult(int lives) : lives(lives) {}
  virtual ~IStageResult() = default;
  /// Whether it counts as won.
  virtual bool IsStageComplete() const = 0;
};

struct StageResult : IStageResult {
  using IStageResult::IStageResult;
  /// An error cut it short: lives that were never played for don't win it.
  bool wasCutShort = false;
  /// With a life left, and with something won if there was anything to win: a short stage may have
  /// fewer steps than lives.
  bool IsStageComplete() const override {
    const int won = int(std::ranges::count_if(activityResults, [](auto& result) {
      return result.activityState->state == ActivityState::State::Complete;
    }));
    const int played = int(activityResults.size());
    return !wasCutShort && played - won < lives && (won > 0 || played == 0);
  }
};

/// An endless run can't be lost.
struct InfiniteModeStageResult : IStageResult {
  using IStageResult::IStageResult;
  bool IsStageComplete() const override { return true; }
};

}  // namespace core
