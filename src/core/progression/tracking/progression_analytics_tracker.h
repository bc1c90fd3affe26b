// Tells the analytics how children get on.
#pragma once

#include "app/analytics/analytics.h"
#include "core/progression/tracking/progression_tracker.h"

namespace core {

struct FlatActivityQuestionResultData {
  static app::IAnalytics::Properties GetFlatActivityQuestionResultData(
      const ActivityQuestionResultData& activityQuestionResultData, const std::string& chapterTitle,
      int chapterId, bool stageComplete);
};

/// Tells of questions when their stage is over.
class ProgressionAnalyticsTracker : public engine::Object, public IProgressionTracker {
 public:
  void TrackChapter(Chapter& chapter, IProgressionMultiplicationTable& progression, int chapterId,
                    int challengeIndex) override;
  void TrackStage(const Stage&, const RewardCollection&,
                  IProgressionMultiplicationTable&) override {}
  ActivityQuestionResultData TrackActivityResult(
      const ActivityQuestionResult& activityQuestionResult, MultiplicationProgression& progression,
      const ActivityState& activityState, const std::string& activityName,
      float progressionIncrement) override;
  ActivityQuestionResultData TrackActivityResultDataAfterError(
      const ActivityQuestionResult& activityQuestionResult, MultiplicationProgression& progression,
      const ActivityState& activityState, const std::string& activityName,
      bool resetFactProgression = true) override;
  void TrackStageComplete(bool isStageComplete, int bonusXpGain, int xpGain,
                          int challengeIndex) override;
  void TrackChapterComplete() override;
  void TrackInfiniteModeTableComplete(int table, int score) final;
  void TrackInfiniteModeTableComplete(int score) final;
  void TrackTrainingModeChallenge(int table, int challenge, const std::string& str) final;
  void TrackProgression(IProgressionMultiplicationTable& progression, int challengeIndex) final;

 private:
  engine::Inject<app::IAnalytics> analytics;
  std::string currentChapterName;
  int currentChapterId = 0;
  std::vector<ActivityQuestionResultData> activityQuestionResultDatas;
};

}  // namespace core
