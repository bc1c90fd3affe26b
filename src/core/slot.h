// Cells of grids.
#pragma once

#include "engine/format.h"

namespace core {

/// A cell of a grid, or a way between two.
struct Slot {
  int x = 0, y = 0;
  Slot operator+(Slot by) const { return {x + by.x, y + by.y}; }
  bool operator==(const Slot&) const = default;
  template <class V>
  void Describe(V&& field) {
    field("x", x);
    field("y", y);
  }
};
/// "(2, 1)"
inline std::string ToText(Slot slot) { return engine::Format("({0}, {1})", slot.x, slot.y); }

}  // namespace core
