#include "core/progression/tracking/progression_data_tracker.h"

namespace core {

ChapterData* ProgressionDataTracker::FindChapter(int hash) {
  auto& chapters = progressionTrackingData->Chapters();
  const auto chapter = std::ranges::find(chapters, hash, &ChapterData::hash);
  return chapter == chapters.end() ? nullptr : &*chapter;
}

void ProgressionDataTracker::TrackChapter(Chapter& chapter,
                                          IProgressionMultiplicationTable& progression,
                                          int chapterId, int challengeIndex) {
  ProgressionAnalyticsTracker::TrackChapter(chapter, progression, chapterId, challengeIndex);
  currentChapter = ChapterData::HashOf(chapter);
  if (FindChapter(*currentChapter)) return;
  std::vector<Multiplication> open;
  for (auto* objective : chapter.Elements())
    if (objective->level > progression.At(*objective).Level()) open.push_back(*objective);
  progressionTrackingData->Chapters().emplace_back(chapter, open);
}

void ProgressionDataTracker::TrackStage(const Stage& stage, const RewardCollection&,
                                        IProgressionMultiplicationTable&) {
  currentStage.emplace();
  for (auto* step : stage.GetComponents<ManualSubStage>()) {
    auto& data = currentStage->subStages.emplace_back();
    if (!step->activities.empty()) data.activity = step->activities.front()->Name();
    if (!step->multiplications.empty())
      data.multiple = SortMultiplicationHelper::Sort(step->multiplications.front());
  }
}

ActivityQuestionResultData ProgressionDataTracker::Keep(ActivityQuestionResultData data) {
  if (currentStage)
    currentStage->activityResultDatas.push_back(data);
  else
    engine::LogWarning("A question of " + data.activity + " belongs to no stage");
  return data;
}

ActivityQuestionResultData ProgressionDataTracker::TrackActivityResult(
    const ActivityQuestionResult& result, MultiplicationProgression& progression,
    const ActivityState& activityState, const std::string& activityName,
    float progressionIncrement) {
  return Keep(ProgressionAnalyticsTracker::TrackActivityResult(result, progression, activityState,
                                                               activityName, progressionIncrement));
}

ActivityQuestionResultData ProgressionDataTracker::TrackActivityResultDataAfterError(
    const ActivityQuestionResult& result, MultiplicationProgression& progression,
    const ActivityState& activityState, const std::string& activityName,
    bool resetFactProgression) {
  return Keep(ProgressionAnalyticsTracker::TrackActivityResultDataAfterError(
      result, progression, activityState, activityName, resetFactProgression));
}

void ProgressionDataTracker::TrackStageComplete(bool isStageComplete, int bonusXpGain, int xpGain,
                                                int challengeIndex) {
  auto* chapter = currentChapter ? FindChapter(*currentChapter) : nullptr;
  if (chapter && currentStage) {
    currentStage->stageComplete = isStageComplete;
    chapter->stages.push_back(std::move(*currentStage));
  } else {
    engine::LogWarning("A stage ended that has no beginning or no chapter");
  }
  currentStage.reset();
  ProgressionAnalyticsTracker::TrackStageComplete(isStageComplete, bonusXpGain, xpGain,
                                                  challengeIndex);
}

}  // namespace core
