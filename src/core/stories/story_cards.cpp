#include "core/stories/story_cards.h"

#include "app/look/kit.h"

namespace core::stories {
using namespace app::look;
using namespace palette;

namespace {

constexpr float shadow = 32;  // room for it around a card

void Paper(Painter& paint, Fill fill) {
  paint.SoftBox({0, 11}, {card.width - 4, card.height - 4}, 36, 17, ink.Faded(.34f));
  paint.RoundBox({0, 0}, card, 36, fill);
}

}  // namespace

const engine::Sprite darkCard{
    "dark", card, [](Painter& paint) {
      Paper(paint, {0x6163B0_rgb, 0x4C4E98_rgb, 0x35376F_rgb, 9});
      paint.RoundBox({0, -windowMiddle}, window, 24, {0x8587CC_rgb, 0x7375BE_rgb});
      PaperStar(paint, {0, 132}, 92, 0x6365B2_rgb, -8);
      PaperStar(paint, {-92, 146}, 54, 0x5C5EAA_rgb, 14);
      PaperStar(paint, {92, 146}, 54, 0x5C5EAA_rgb, -20);
    }};

engine::Sprite StoryCard(const std::string& name, Color lip) {
  return {name, card, [=](Painter& paint) { Paper(paint, {white, cream, lip, 9}); }};
}

engine::Sprite StorySign(std::string name, const std::string& outline, int line) {
  const std::string source =
      "<svg viewBox='0 0 100 100'><path fill='#fff' stroke='#fff' stroke-linejoin='round' "
      "stroke-linecap='round' stroke-width='" +
      std::to_string(line) + "' d='" + outline + "'/></svg>";
  return {std::move(name), {100, 100}, [source](Painter& paint) {
            paint.Svg(source, {0, 0}, {100, 100});
          }};
}

void DrawCard(Painter& paint, const engine::Sprite& sprite, Size size) {
  constexpr Size whole{card.width + 2 * shadow, card.height + 2 * shadow};
  const auto draw = [&] {
    auto middle = paint.Place({whole.width / 2, whole.height / 2});
    sprite.draw(paint);
  };
  paint.Sliced("card " + sprite.name, whole, draw, shadow + 40,
               {size.width + 2 * shadow, size.height + 2 * shadow});
}

void PaperStar(Painter& paint, Vector2 center, float size, Color color, float degrees) {
  auto place = paint.Place(center, degrees, size / 100);
  auto tint = paint.Tint(color);
  paint.Figure("paper star", {100, 100}, [&] {
    paint.Svg(
        "<svg viewBox='0 0 100 100'><path fill='#fff' stroke='#fff' stroke-width='12' "
        "stroke-linejoin='round' d='M50 12 L61 38 L89 40 L67 58 L75 86 L50 70 L25 86 L33 58 "
        "L11 40 L39 38 Z'/></svg>",
        {0, 0}, {94, 94});
  });
}

}  // namespace core::stories
