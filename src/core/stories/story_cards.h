// What stories are printed on.
#pragma once

#include "engine/painter.h"
#include "engine/picture.h"

namespace core::stories {
using engine::Color;
using engine::Painter;
using engine::Size;
using engine::Vector2;

/// Around its middle. The window for the picture is in its upper half.
constexpr Size card{440, 520}, window{392, 258};
constexpr float windowMiddle = 107;  // above that of the card

/// Of a story that the child doesn't have yet.
extern const engine::Sprite darkCard;
/// Its lip tells the category.
engine::Sprite StoryCard(const std::string& name, Color lip);
/// White, so that a tint colours it. The outline lies in a square of 100 and is drawn with a
/// `line`.
engine::Sprite StorySign(std::string name, const std::string& outline, int line = 7);
/// A card of any size: its edges keep their form.
void DrawCard(Painter& paint, const engine::Sprite& sprite, Size size);

/// One colour, so that many of them decorate without asking for a finger.
void PaperStar(Painter& paint, Vector2 center, float size, Color color, float degrees = 0);

}  // namespace core::stories
