// Choosing as children do: a row of toys, of which one stands in front and says its name; and the
// numbers from 1 to 10 on a string.
#pragma once

#include "engine/choices.h"

namespace menus::activities {

struct ToyIcon {
  const char* icon;  // an emoji
  int count = 1;     // so many of them
};
/// A dropdown whose list is always open, from the left edge of its row. A toy for each option.
engine::Dropdown& AddToyShelf(engine::Node& row, float width, const std::vector<ToyIcon>& icons);

/// Those between both handles are in the game.
engine::RangeSlider& AddNumberBeads(engine::Node& row);

}  // namespace menus::activities
