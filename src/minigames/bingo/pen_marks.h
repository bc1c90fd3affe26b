// What a pen leaves on a card, as far as it has come.
#pragma once

#include "engine/widgets.h"

namespace minigames::bingo {
using engine::operator""_rgb;

inline constexpr engine::Color penInk = 0x2466E0_rgb, rightInk = 0x1F9E5C_rgb,
                               wrongInk = 0xC9CCDD_rgb;

/// Around a number, a little beyond its own beginning, as a hand draws it.
struct PenCircle : engine::Picture {
  float fillAmount = 0;
  engine::Color ink = penInk;
  void Draw(engine::Painter& paint) override;
};

/// From the upper left to the lower right, or from the upper right.
struct PenStroke : engine::Picture {
  float fillAmount = 0;
  const bool isFromRight;
  explicit PenStroke(bool isFromRight) : isFromRight(isFromRight) {}
  void Draw(engine::Painter& paint) override;
};

}  // namespace minigames::bingo
