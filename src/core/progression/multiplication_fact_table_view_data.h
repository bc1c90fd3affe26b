// What the table menu shows. It lags behind the learner: levels wait until the child collects them.
#pragma once

#include "engine/record.h"

namespace core {

struct MultiplicationFactViewData {
  int x = 0, y = 0;   // the factors
  int level = 0;      // as collected; -1 hides the cell
  int levelToUp = 0;  // that wait

  template <class V>
  void Describe(V&& field) {
    field("x", x);
    field("y", y);
    field("level", level);
    field("levelToUp", levelToUp);
  }
};

struct MultiplicationLineViewData {
  int index = 0;
  int levelToUp = 0;  // reached, but not rewarded yet
  int level = 0;

  template <class V>
  void Describe(V&& field) {
    field("index", index);
    field("levelToUp", levelToUp);
    field("level", level);
  }
};

struct MultiplicationBoardData {
  int level = 0;
  template <class V>
  void Describe(V&& field) {
    field("level", level);
  }
};

class MultiplicationFactTableViewData final
    : public engine::Stored<MultiplicationFactTableViewData>,
      public std::enable_shared_from_this<MultiplicationFactTableViewData> {
 public:
  std::vector<MultiplicationFactViewData> facts;
  std::vector<MultiplicationLineViewData> horizontalLines, verticalLines;
  MultiplicationBoardData board;

  int FactCount() const { return int(facts.size()); }
  /// How many are above that level.
  int CountFactsWithLevel(int level) const;
  /// None where there is none. What is added later may move it.
  MultiplicationFactViewData* GetFact(int x, int y);
  /// Adds one, whatever is there.
  MultiplicationFactViewData& SetFact(int x, int y, int level, int levelToUp);
  /// As `GetFact`.
  MultiplicationLineViewData* GetLineData(int index, bool horizontal);
  /// One that is there stays as it is.
  void AddLineData(int index, int level, int levelToUp, bool horizontal);
  /// Hides all cells and keeps them.
  void Clear();

  template <class V>
  void Describe(V&& field) {
    field("facts", facts);
    field("horizontalLines", horizontalLines);
    field("verticalLines", verticalLines);
    field("board", board);
  }

 private:
  std::vector<MultiplicationLineViewData>& Lines(bool horizontal) {
    return horizontal ? horizontalLines : verticalLines;
  }
};

}  // namespace core
