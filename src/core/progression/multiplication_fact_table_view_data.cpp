#include "core/progression/multiplication_fact_table_view_data.h"

#include <algorithm>

namespace core {

int MultiplicationFactTableViewData::CountFactsWithLevel(int level) const {
  return int(std::ranges::count_if(facts, [&](auto& fact) { return fact.level > level; }));
}

MultiplicationFactViewData* MultiplicationFactTableViewData::GetFact(int x, int y) {
  const auto fact =
      std::ranges::find_if(facts, [&](auto& each) { return each.x == x && each.y == y; });
  return fact == facts.end() ? nullptr : &*fact;
}

MultiplicationFactViewData& MultiplicationFactTableViewData::SetFact(int x, int y, int level,
                                                                     int levelToUp) {
  return facts.emplace_back(x, y, level, levelToUp);
}

MultiplicationLineViewData* MultiplicationFactTableViewData::GetLineData(int index,
                                                                         bool horizontal) {
  auto& lines = Lines(horizontal);
  const auto line = std::ranges::find(lines, index, &MultiplicationLineViewData::index);
  return line == lines.end() ? nullptr : &*line;
}

void MultiplicationFactTableViewData::AddLineData(int index, int level, int levelToUp,
                                                  bool horizontal) {
  if (!GetLineData(index, horizontal)) Lines(horizontal).emplace_back(index, levelToUp, level);
}

void MultiplicationFactTableViewData::Clear() {
  board.level = 0;
  for (auto& fact : facts) fact = {fact.x, fact.y, -1, 0};
  for (auto* lines : {&horizontalLines, &verticalLines})
    for (auto& line : *lines) line = {line.index};
}

}  // namespace core
