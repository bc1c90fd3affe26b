// A sloth's tree house, where the days fly by.
#pragma once

#include "app/look/widgets.h"

namespace minigames::calendar {
using engine::operator""_rgb;

void DrawJungle(engine::Painter& paint, float width);
inline constexpr engine::Size sheetSize{300, 320};
void DrawSheet(engine::Painter& paint);
/// On which the sheets hang, around their middle.
void DrawBoard(engine::Painter& paint);

/// It sits on its branch, and reaches for the calendar.
struct Sloth : engine::Picture {
  enum Mood { Sleepy, Party, Late };
  Mood mood = Sleepy;
  const engine::Node* hand = nullptr;  // at the end of its arm
  void Draw(engine::Painter& paint) override;
};
void DrawHand(engine::Painter& paint);

}  // namespace minigames::calendar
