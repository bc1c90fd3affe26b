// Also keeps the history of all challenges. It grows with each of them and isn't bound: whoever
// wants it binds this in place of the ProgressionAnalyticsTracker.
#pragma once

#include "core/progression/tracking/progression_analytics_tracker.h"

namespace core {

/// What is told out of order goes to the analytics only.
class ProgressionDataTracker : public ProgressionAnalyticsTracker {
 public:
  void TrackChapter(Chapter& chapter, IProgressionMultiplicationTable& progression, int chapterId,
                    int challengeIndex) override;
  void TrackStage(const Stage& stage, const RewardCollection& rewardCollection,
                  IProgressionMultiplicationTable& progression) override;
  ActivityQuestionResultData TrackActivityResult(
      const ActivityQuestionResult& activityQuestionResult, MultiplicationProgression& progression,
      const ActivityState& activityState, const std::string& activityName,
      float progressionIncrement) override;
  ActivityQuestionResultData TrackActivityResultDataAfterError(
      const ActivityQuestionResult& activityQuestionResult, MultiplicationProgression& progression,
      const ActivityState& activityState, const std::string& activityName,
      bool resetFactProgression = true) override;
  /// A stage that isn't completed leaves no record.
  void TrackStageComplete(bool isStageComplete, int bonusXpGain, int xpGain,
                          int challengeIndex) override;

 private:
  /// None if it was cleared meanwhile.
  ChapterData* FindChapter(int hash);
  ActivityQuestionResultData Keep(ActivityQuestionResultData data);

  engine::Inject<IProgressionTrackingData> progressionTrackingData;
  std::optional<int> currentChapter;  // its hash
  std::optional<StageData> currentStage;
};

}  // namespace core
