// Where each text stands on the screen, for who proofreads it: see main/proofreader.h.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/geometry.h"

namespace engine {

struct DrawnText {
  /// In pixels from the lower left corner.
  struct Box {
    float left, low, right, high;
  };
  std::string text;               // what looks alike and stands on one line
  float size;                     // in pixels
  Box box;                        // around its small letters, whether or not all of them show
  Box seen;                       // where any of it shows
  std::optional<Box> ground;      // the button or sign that it stands on
  int block;                      // what was drawn with it has the same number
  size_t order, groundOrder = 0;  // how much was drawn before them
  size_t panelOrder = 0;          // and before the page or panel on which all of it stands, if any
  Size frame;                     // the screen, or a picture that shows somewhere on it
};

/// None as long as nobody proofreads.
inline std::function<void(const DrawnText&)> onTextDrawn;

}  // namespace engine
