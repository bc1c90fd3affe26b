#include "core/progression/tracking/progression_tracking_data.h"

#include "engine/files.h"

namespace core {

// ---------------------------------------------------------------- facts in their order

Multiplication SortMultiplicationHelper::Sort(Multiplication fact) {
  if (fact.multiplicand < fact.multiplier) std::swap(fact.multiplier, fact.multiplicand);
  return fact;
}

std::vector<Multiplication> SortMultiplicationHelper::Sort(std::vector<Multiplication> facts) {
  for (auto& fact : facts) fact = Sort(fact);
  return facts;
}

int SortMultiplicationHelper::Compare(Multiplication x, Multiplication y) {
  if (Equals(x, y)) return 0;
  return std::tie(x.multiplier, x.multiplicand) < std::tie(y.multiplier, y.multiplicand) ? -1 : 1;
}

// ---------------------------------------------------------------- records

ActivityQuestionResultData::ActivityQuestionResultData(
    const ActivityQuestionResult& activityQuestionResult, const ActivityState& activityState,
    std::string activityName, float progression, float progressionGain, int progressionLevel)
    : activity(std::move(activityName)),
      success(activityQuestionResult.success),
      probability(activityQuestionResult.probability),
      progression(progression),
      progressionGain(progressionGain),
      progressionLevel(progressionLevel),
      speed(activityState.speed),
      difficulty(activityState.difficulty) {
  const auto fact = SortMultiplicationHelper::Sort(activityQuestionResult.multiplication);
  multiplier = fact.multiplier;
  multiplicand = fact.multiplicand;
}

ChapterData::ChapterData(const Chapter& chapter, const std::vector<Multiplication>& facts)
    : title(chapter.name),
      hash(HashOf(chapter)),
      multiplications(SortMultiplicationHelper::Sort(facts)) {
  std::ranges::sort(multiplications, [](auto& one, auto& other) {
    return SortMultiplicationHelper::Compare(one, other) < 0;
  });
  const auto repeated = std::ranges::unique(multiplications);
  multiplications.erase(repeated.begin(), repeated.end());
}

int ChapterData::HashOf(const Chapter& chapter) {
  uint32_t hash = 2166136261;  // FNV-1a
  for (const unsigned char letter : chapter.name) hash = (hash ^ letter) * 16777619;
  return int(hash);
}

void ProgressionTrackingDataScriptableObject::Save() {
  const std::filesystem::path folder = "DataAnalyzis";
  if (!is_directory(folder))
    throw engine::DirectoryNotFoundException("There is no folder " + folder.string());
  engine::WriteFile(folder / "progression.json", engine::ToJson(*trackingData));
}

}  // namespace core
