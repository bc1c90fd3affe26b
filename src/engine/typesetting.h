// Sets texts into lines and measures them. It needs no display.
//
// A text may hold marks: <size=50%> or <size=30>, <b> and <color=#FF6F61>. Each lasts to its end,
// </size>, or to the end of the text.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/geometry.h"

namespace engine {

inline constexpr float lineHeight = 1.25f;  // in sizes of the text

struct TextStyle {
  float size = 44;
  /// A text that doesn't fit its box gets smaller, down to this size.
  std::optional<float> smallest = {};
  bool isBold = true;
  /// Where lines stand in their box: 0 at the left or the top, 1 at the right or the bottom.
  Vector2 align{.5f, .5f};
};

enum class Font;

struct TextBlock {
  /// Letters that look alike and stand on one line.
  struct Piece {
    std::string text;
    Vector2 center;  // from the middle of the box
    float size;
    Font font;
    std::optional<Color> color;
  };
  std::vector<Piece> pieces;
  Size size;  // what they take
  int lines = 0;
  float fontSize = 0;  // that of the style, or the one that fitted
};

/// Lines end at "\n" and where the next word would leave the box. A side of 0 has no limit.
TextBlock SetText(const std::string& text, const TextStyle& style, Size box = {});

}  // namespace engine
