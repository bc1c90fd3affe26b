// Pieces of a board that carry an answer, and the cells of boards.
#pragma once

#include "core/slot.h"
#include "engine/canvas.h"
#include "engine/widgets.h"

namespace minigames::framework {

/// Shows a number, and stands for it. Games derive their pieces from it.
class MultAnswer3DBase : public engine::Component {
 public:
  static constexpr int none = -1;

  engine::Label* textValue = nullptr;  // set by the scene
  int currentValue = 0;

  virtual void Init(int value) {
    textValue->text = std::to_string(value);
    currentValue = value;
  }
  /// Then it stands for no number.
  void SetText(std::string text) {
    textValue->text = std::move(text);
    currentValue = none;
  }
};

/// One that is a widget.
class MultAnswerBase : public MultAnswer3DBase {
 public:
  engine::Widget* rectTransform = nullptr;  // its own

  void Awake() override { rectTransform = node.Find<engine::Widget>(); }
};

struct Coordinate : core::Slot {
  Coordinate(int x = 0, int y = 0) : Slot{x, y} {}
  engine::Vector2 ToVector() const { return {float(x), float(y)}; }
  size_t GetHashCode() const { return uint32_t(x) * 397 ^ uint32_t(y); }
};
inline std::string ToText(Coordinate cell) {
  return engine::Format("Coordinate({0},{1})", cell.x, cell.y);
}

}  // namespace minigames::framework

template <>
struct std::hash<minigames::framework::Coordinate> {
  size_t operator()(minigames::framework::Coordinate cell) const { return cell.GetHashCode(); }
};
