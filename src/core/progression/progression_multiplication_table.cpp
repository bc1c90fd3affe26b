#include "core/progression/progression_multiplication_table.h"

#include <numeric>

namespace core {

void ProgressionMultiplicationTable::AfterRead() {
  const auto reach = [](int& from, int& to) {
    from = std::clamp(from, 0, 1);
    to = std::clamp(to, 10, 12);
  };
  MultiplicationTableRange range = Range();
  reach(range.minMultiplier, range.maxMultiplier);
  reach(range.minMultiplicand, range.maxMultiplicand);
  SetRange(range);
  Base::AfterRead();
}

void ProgressionMultiplicationTable::KeepLevelsOf(ProgressionMultiplicationTable& before) {
  if (before.version != version) return;  // the child began anew
  for (auto* cell : before.Elements())
    if (Range().Intersects(*cell) && At(*cell).Level() < cell->Level()) At(*cell) = *cell;
}

void ProgressionMultiplicationTable::Clear() {
  for (auto* cell : Elements()) cell->Reset();
  stars.clear();
  brain.Clear();
}

std::vector<int> ProgressionMultiplicationTable::TableLevels() {
  std::map<int, int> lowest;
  for (auto* cell : Elements()) {
    const auto [table, isNew] = lowest.emplace(cell->Fact().multiplier, cell->Level());
    table->second = std::min(table->second, cell->Level());
  }
  std::vector<int> levels;
  for (auto& [table, level] : lowest) levels.push_back(std::max(0, level));
  return levels;
}

int ProgressionMultiplicationTable::TotalCompletedTables() {
  return int(std::ranges::count_if(
      TableLevels(), [](int level) { return level >= MultiplicationProgression::completedLevel; }));
}

int ProgressionMultiplicationTable::TotalCompletedFacts() {
  return int(std::ranges::count_if(Elements(), &MultiplicationProgression::IsCompleted));
}

int ProgressionMultiplicationTable::TotalTableLevel() {
  const auto levels = TableLevels();
  return std::accumulate(levels.begin(), levels.end(), 0);
}

int ProgressionMultiplicationTable::TotalFactLevel() {
  int total = 0;
  for (auto* cell : Elements()) total += cell->Level();
  return total;
}

}  // namespace core
