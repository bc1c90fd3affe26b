// The pieces of the corridor. Each begins where its node stands and leads forwards.
#pragma once

#include "engine/format.h"
#include "engine/widgets.h"

namespace minigames::go_to_wc {

struct WCWalk : engine::Component {};

/// Ends at a wall that asks something, with ways to both sides.
class WCWalkQuestion : public WCWalk {
 public:
  // ---- set by the template
  engine::Label* text = nullptr;
  engine::Node* questionWallTransform = nullptr;  // the signs hang there

  /// The wall says that `sum` is table x multiplier, or the same as a division.
  void Initialize(bool isDivide, bool isCorrect, int table, int multiplier, int sum) {
    this->isDivide = isDivide;
    this->isCorrect = isCorrect;
    this->table = table;
    this->multiplier = multiplier;
    text->text = Equation(sum) + "?";
  }
  engine::Node& QuestionWallTransform() const { return *questionWallTransform; }
  bool IsDivide() const { return isDivide; }
  bool IsCorrect() const { return isCorrect; }
  int Table() const { return table; }
  int Multiplier() const { return multiplier; }
  /// What is true, whatever the wall says.
  std::string TrueEquation() const { return Equation(table * multiplier); }

 private:
  std::string Equation(int product) const {
    return isDivide ? engine::Format("{0}÷{1}={2}", product, table, multiplier)
                    : engine::Format("{0}x{1}={2}", table, multiplier, product);
  }

  int table = 0, multiplier = 0;
  bool isCorrect = false, isDivide = false;
};

/// Beside the box at the end of a wrong way.
struct WCDeadEndWall : engine::Component {};

}  // namespace minigames::go_to_wc
