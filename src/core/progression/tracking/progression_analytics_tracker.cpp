#include "core/progression/tracking/progression_analytics_tracker.h"

#include "engine/culture.h"

namespace core {
using engine::ToText;

app::IAnalytics::Properties FlatActivityQuestionResultData::GetFlatActivityQuestionResultData(
    const ActivityQuestionResultData& data, const std::string& chapterTitle, int chapterId,
    bool stageComplete) {
  // As the device writes it: what was sent so far holds commas, too.
  const auto local = [](float value) { return engine::Culture::Device().Format("{0}", value); };
  return {{"chapter_title", chapterTitle},
          {"chapter_id", ToText(chapterId)},
          {"challenge_success", ToText(stageComplete)},
          {"activity_name", data.activity},
          {"activity_success", ToText(data.success)},
          {"activity_difficulty", ToText(data.difficulty)},
          {"activity_speed", ToText(data.speed)},
          {"multiplier", ToText(data.multiplier)},
          {"multiplicand", ToText(data.multiplicand)},
          {"probability", local(data.probability)},
          {"progression", local(data.progression)},
          {"progression_gain", local(data.progressionGain)},
          {"progression_level", ToText(data.progressionLevel)}};
}

// ---------------------------------------------------------------- challenges

void ProgressionAnalyticsTracker::TrackChapter(Chapter& chapter, IProgressionMultiplicationTable&,
                                               int chapterId, int challengeIndex) {
  currentChapterName = chapter.name;
  currentChapterId = chapterId;
  analytics->LogEvent("Start Challenge", {{"challenge_chapter_name", currentChapterName},
                                          {"challenge_chapter_id", ToText(chapterId)},
                                          {"completed_challenges", challengeIndex}});
}

ActivityQuestionResultData ProgressionAnalyticsTracker::TrackActivityResult(
    const ActivityQuestionResult& result, MultiplicationProgression& progression,
    const ActivityState& activityState, const std::string& activityName,
    float progressionIncrement) {
  return activityQuestionResultDatas.emplace_back(result, activityState, activityName,
                                                  progression.Progression(), progressionIncrement,
                                                  progression.Level());
}

ActivityQuestionResultData ProgressionAnalyticsTracker::TrackActivityResultDataAfterError(
    const ActivityQuestionResult& result, MultiplicationProgression& progression,
    const ActivityState& activityState, const std::string& activityName,
    bool resetFactProgression) {
  const float now = progression.Progression();
  return activityQuestionResultDatas.emplace_back(
      result, activityState, activityName, resetFactProgression ? 0 : now,
      resetFactProgression ? 0 - now : 0, progression.Level());
}

void ProgressionAnalyticsTracker::TrackStageComplete(bool isStageComplete, int bonusXpGain,
                                                     int xpGain, int challengeIndex) {
  for (auto& data : std::exchange(activityQuestionResultDatas, {}))
    analytics->LogEvent("Get Activity Result",
                        FlatActivityQuestionResultData::GetFlatActivityQuestionResultData(
                            data, currentChapterName, currentChapterId, isStageComplete));
  analytics->LogEvent("Complete Challenge", {{"challenge_win", ToText(isStageComplete)},
                                             {"challenge_chapter_name", currentChapterName},
                                             {"challenge_chapter_id", ToText(currentChapterId)},
                                             {"bonus_xp_gain", ToText(bonusXpGain)},
                                             {"xp_gain", ToText(xpGain)},
                                             {"completed_challenges", challengeIndex}});
}

void ProgressionAnalyticsTracker::TrackChapterComplete() {
  analytics->LogEvent("Complete Chapter", {{"chapter_name", currentChapterName},
                                           {"chapter_id", ToText(currentChapterId)}});
}

// ---------------------------------------------------------------- training, and the learner

void ProgressionAnalyticsTracker::TrackInfiniteModeTableComplete(int table, int score) {
  analytics->LogEvent("Complete Table Infinite Mode", {{"table", table}, {"score", score}});
}

void ProgressionAnalyticsTracker::TrackInfiniteModeTableComplete(int score) {
  analytics->LogEvent("Complete Infinite Mode", {{"score", score}});
}

void ProgressionAnalyticsTracker::TrackTrainingModeChallenge(int table, int challenge,
                                                             const std::string& str) {
  analytics->LogEvent(str + " Training Mode Challenge",
                      {{"table", table}, {"challenge_number", challenge}});
}

void ProgressionAnalyticsTracker::TrackProgression(IProgressionMultiplicationTable& progression,
                                                   int challengeIndex) {
  analytics->SetUserProperties(
      {{"completed_challenges", challengeIndex},
       {"multiplication_tables_level_total", progression.TotalTableLevel()},
       {"multiplication_tables_completed", progression.TotalCompletedTables()},
       {"multiplication_facts_level_total", progression.TotalFactLevel()},
       {"multiplication_facts_completed", progression.TotalCompletedFacts()}});
}

}  // namespace core
