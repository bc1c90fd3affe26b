// Hears how children get on.
#pragma once

#include "core/progression/progression_multiplication_table.h"
#include "core/progression/rewards.h"
#include "core/progression/tracking/progression_tracking_data.h"
#include "core/stages/stage.h"

namespace core {

/// A challenge tells of its chapter, its stage, each question and its end, in this order.
struct IProgressionTracker {
  virtual ~IProgressionTracker() = default;
  /// `challengeIndex`: how many were won before.
  virtual void TrackChapter(Chapter& chapter, IProgressionMultiplicationTable& progression,
                            int chapterId, int challengeIndex) = 0;
  virtual void TrackStage(const Stage& stage, const RewardCollection& rewardCollection,
                          IProgressionMultiplicationTable& progression) = 0;
  /// A right answer, when the fact has gained what it brought.
  virtual ActivityQuestionResultData TrackActivityResult(
      const ActivityQuestionResult& activityQuestionResult, MultiplicationProgression& progression,
      const ActivityState& activityState, const std::string& activityName,
      float progressionIncrement) = 0;
  /// A wrong one, before the fact is reset.
  virtual ActivityQuestionResultData TrackActivityResultDataAfterError(
      const ActivityQuestionResult& activityQuestionResult, MultiplicationProgression& progression,
      const ActivityState& activityState, const std::string& activityName,
      bool resetFactProgression = true) = 0;
  virtual void TrackStageComplete(bool isStageComplete, int bonusXpGain, int xpGain,
                                  int challengeIndex) = 0;
  virtual void TrackChapterComplete() = 0;

  // ---- training

  virtual void TrackInfiniteModeTableComplete(int table, int score) = 0;
  /// Over all tables.
  virtual void TrackInfiniteModeTableComplete(int score) = 0;
  /// `str`: "Start" or "Complete".
  virtual void TrackTrainingModeChallenge(int table, int challenge, const std::string& str) = 0;

  virtual void TrackProgression(IProgressionMultiplicationTable& progression,
                                int challengeIndex) = 0;
};

}  // namespace core
