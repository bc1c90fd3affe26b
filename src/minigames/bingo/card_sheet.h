// The paper of a card: as large as its numbers need, with the row of crosses at its left.
#pragma once

#include "engine/layout.h"

namespace minigames::bingo {

/// Around the middle of all that.
class CardSheet : public engine::Picture {
 public:
  static constexpr engine::Size cell{52, 52};
  static constexpr float crossesWidth = 84;

  // ---- set by the scene
  engine::Grid* numbers = nullptr;
  engine::Widget* crosses = nullptr;

  engine::Size Whole() const;
  /// Keeps the crosses so far below the middle that they begin there at the most.
  void PlaceParts(float crossesTop);
  void Draw(engine::Painter& paint) override;

 private:
  static constexpr float gap = 8, margin = 13;
  int Rows() const;
  engine::Size Paper() const;
};

}  // namespace minigames::bingo
