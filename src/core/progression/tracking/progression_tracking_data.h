// A history of the challenges that a child played, for later analysis.
#pragma once

#include "app/stateable.h"
#include "core/activities/activity_controller.h"
#include "core/modes/chapter.h"
#include "engine/record.h"

namespace core {

/// Orders facts for which 3 x 4 is 4 x 3.
struct SortMultiplicationHelper {
  /// The smaller factor first.
  static Multiplication Sort(Multiplication fact);
  static std::vector<Multiplication> Sort(std::vector<Multiplication> facts);
  /// Below, at or above 0.
  static int Compare(Multiplication x, Multiplication y);
  static bool Equals(Multiplication x, Multiplication y) { return Sort(x) == Sort(y); }
  /// Equal for equal facts that are sorted.
  static int GetHashCode(Multiplication fact) {
    return int(uint32_t(fact.multiplicand) * 397 ^ uint32_t(fact.multiplicand));
  }
};

/// One question, as it was answered.
struct ActivityQuestionResultData {
  std::string activity;
  bool success = false;
  int multiplier = 0, multiplicand = 0;  // the smaller factor first
  float probability = 0;                 // to guess it
  float progression = 0, progressionGain = 0;
  int progressionLevel = 0;
  ActivitySpeed speed = ActivitySpeed::Infinite;
  ActivityDifficulty difficulty = ActivityDifficulty::Easy;

  ActivityQuestionResultData() = default;
  ActivityQuestionResultData(const ActivityQuestionResult& activityQuestionResult,
                             const ActivityState& activityState, std::string activityName,
                             float progression, float progressionGain, int progressionLevel);

  template <class V>
  void Describe(V&& field) {
    field("activity", activity);
    field("success", success);
    field("multiplier", multiplier);
    field("multiplicand", multiplicand);
    field("probability", probability);
    field("progression", progression);
    field("progressionGain", progressionGain);
    field("progressionLevel", progressionLevel);
    field("speed", speed);
    field("difficulty", difficulty);
  }
};

struct SubStageData {
  std::string activity;
  Multiplication multiple;  // the smaller factor first

  template <class V>
  void Describe(V&& field) {
    field("activity", activity);
    field("multiple", multiple);
  }
};

struct StageData {
  bool stageComplete = false;
  std::vector<SubStageData> subStages;
  std::vector<ActivityQuestionResultData> activityResultDatas;

  template <class V>
  void Describe(V&& field) {
    field("stageComplete", stageComplete);
    field("subStages", subStages);
    field("activityResultDatas", activityResultDatas);
  }
};

struct ChapterData {
  std::string title;
  int hash = 0;                                 // of the chapter's name
  std::vector<Multiplication> multiplications;  // that were open when it began
  std::vector<StageData> stages;

  ChapterData() = default;
  ChapterData(const Chapter& chapter, const std::vector<Multiplication>& facts);
  /// The same in each run.
  static int HashOf(const Chapter& chapter);

  template <class V>
  void Describe(V&& field) {
    field("title", title);
    field("hash", hash);
    field("multiplications", multiplications);
    field("stages", stages);
  }
};

struct IProgressionTrackingData {
  virtual ~IProgressionTrackingData() = default;
  virtual std::vector<ChapterData>& Chapters() = 0;
  virtual void Clear() = 0;
};

class ProgressionTrackingData final : public IProgressionTrackingData,
                                      public engine::Stored<ProgressionTrackingData> {
 public:
  std::vector<ChapterData>& Chapters() override { return chapters; }
  void Clear() override { chapters.clear(); }
  template <class V>
  void Describe(V&& field) {
    field("chapters", chapters);
  }

 private:
  std::vector<ChapterData> chapters;
};

class ProgressionTrackingDataScriptableObject : public app::Asset,
                                                public IProgressionTrackingData,
                                                public app::IStateable<ProgressionTrackingData> {
 public:
  std::vector<ChapterData>& Chapters() override { return trackingData->Chapters(); }
  void Clear() override { trackingData->Clear(); }
  void SetState(std::shared_ptr<ProgressionTrackingData> state) override {
    trackingData = std::move(state);
  }
  std::shared_ptr<ProgressionTrackingData> GetState() override { return trackingData; }
  /// For developers who study it: writes "DataAnalyzis/progression.json" where the program was
  /// started. The folder must be there.
  void Save();

 private:
  std::shared_ptr<ProgressionTrackingData> trackingData =
      std::make_shared<ProgressionTrackingData>();
};

}  // namespace core
