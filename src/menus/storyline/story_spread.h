// Where picture and text stand on a card while it is read.
#pragma once

#include "core/stories/story_cards.h"
#include "engine/typesetting.h"

namespace menus::storyline {
using engine::Size;
using engine::Vector2;

/// From the middle of the card, y downwards.
struct CardLayout {
  Size paper;
  Vector2 pictureMiddle;
  Size picture;
  Vector2 textMiddle = {};
  Size text = {}, corner = {};  // the corner belongs to the picture
};
constexpr CardLayout closedLayout{
    core::stories::card, {0, -core::stories::windowMiddle}, core::stories::window};

/// On wide screens the picture stands beside the text, on others in its corner.
struct Spread {
  CardLayout layout;
  engine::TextBlock text;
};
Size SpreadSize(float screenWidth);
/// Its letters are as large as they fit, for somebody who has just learnt to read. A long text
/// takes room from the picture.
Spread OpenSpread(const std::string& text, float screenWidth);

}  // namespace menus::storyline
