#include "core/progression/brain_progression.h"

namespace core {

void BrainProgression::AddBrains(int brains, int brainMax, int levelMax) {
  count += brains;
  if (count >= brainMax) LevelUp(brainMax, levelMax);
}

void BrainProgression::AddBrains(int brains, const BrainLevelCollection& levels) {
  AddBrains(brains, levels.GetBrainMaxForNextLevel(level), levels.levelMax);
}

void BrainProgression::LevelUp(const BrainLevelCollection& levels) {
  LevelUp(levels.GetBrainMaxForNextLevel(level), levels.levelMax);
}

void BrainProgression::LevelUp(int brainMax, int levelMax) {
  if (level >= levelMax) return;
  level++;
  count = std::max(0, count - brainMax);
  onLevelUp(level);
}

void BrainProgression::LevelTo(int to, int levelMax) {
  if (to >= levelMax) return;
  level = to;
  count = 0;
}

void BrainProgression::Clear() {
  count = level = 0;
  origin = SpawnOrigin::Default;
}

int BrainLevelCollection::GetBrainMaxForNextLevel(int level) const {
  if (brainLevelRanges.empty())
    throw engine::InvalidOperationException("The brain levels " + name + " are empty");
  auto sorted = brainLevelRanges;
  std::ranges::stable_sort(sorted, {}, &BrainLevelRange::range);
  for (auto& each : sorted)
    if (each.range > level + 1) return each.brainToReach;
  return sorted.back().brainToReach;
}

void BrainLevelCollection::BeforeWrite() {
  int first = 1;
  for (auto& each : brainLevelRanges) {
    each.displayName = "Level " + std::to_string(first) + " to " + std::to_string(each.range);
    first = each.range + 1;
  }
}

BrainLevelCollection& GetBrainLevels() {
  static const auto levels = [] {
    auto levels = engine::Object::Make<BrainLevelCollection>();
    levels->levelMax = 61;
    for (const auto [range, brains] :
         {std::pair(2, 200), {13, 300}, {18, 400}, {46, 900}, {58, 1550}, {62, 1850}})
      levels->brainLevelRanges.push_back({.brainToReach = brains, .range = range});
    return levels;
  }();
  return *levels;
}

}  // namespace core
