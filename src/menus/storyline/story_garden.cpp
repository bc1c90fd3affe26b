#include "menus/storyline/story_garden.h"

#include "app/look/critters.h"
#include "menus/storyline/story_spread.h"

namespace menus::storyline {
using namespace app::look;
using namespace palette;
using engine::loop;
using engine::Mix;

void StoryGarden(Painter& paint, float width) {
  const float middle = width / 2;
  constexpr Color sky[] = {0x2F2F74_rgb, 0x4B46A0_rgb, 0x8A6CC4_rgb, 0xF0A9B4_rgb};
  constexpr float heights[] = {0, 210, 400, 600};
  SkyGradient(paint, width, sky, heights);
  for (int i = 0; i < 60; i++) {
    const float x = std::fmod(i * 137.5f, width), y = std::fmod(i * 71.3f, 380.f);
    paint.Ellipse({x, y}, Size{1, 1} * (2.5f + i % 3 * 1.5f), white.Faded(.3f + .2f * (i % 3)));
  }
  const Vector2 moon{middle - 264 - width * .02f, 62};  // between the bars
  paint.SoftSpot(moon, {230, 230}, (0xFFE7B0_rgb).Faded(.34f));
  paint.Ellipse(moon, {66, 66}, {0xFFF3D0_rgb, 0xFFDFA0_rgb});
  for (auto [x, y, size] : {std::array{-12.f, -9.f, 14.f}, {10, 9, 18}, {13, -14, 8}})
    paint.Ellipse({moon.x + x, moon.y + y}, {size, size}, (0xE9C184_rgb).Faded(.55f));
  paint.Ellipse({width * .12f, 790}, {width * .95f, 560}, {0x7C74C8_rgb, 0x5A61B0_rgb});
  paint.Ellipse({width * .92f, 800}, {width, 600}, {0x6A69BE_rgb, 0x4D5AA6_rgb});
  for (auto [x, y, size] : {std::array{.05f, 548.f, 1.f}, {.1f, 536, .75f}, {.93f, 530, .9f}}) {
    auto tree = paint.Place({width * x, y}, 0, size);
    paint.RoundBox({0, -30}, {10, 64}, 5, 0x4A4488_rgb);
    paint.Ellipse({0, -88}, {78, 96}, {0x5C7DB8_rgb, 0x44689F_rgb});
    paint.Ellipse({-10, -104}, {38, 44}, 0x7094C8_rgb);
  }
  paint.Ellipse({middle, 1012}, {width * 1.7f, 880}, {0x6CA6B4_rgb, 0x3E7F92_rgb});
  paint.Ellipse({middle, 1018}, {width * 1.7f, 868}, {0x4E93A0_rgb, 0x2F6A80_rgb});
  // The lights make the middle warm.
  paint.SoftSpot({middle, 380}, {900, 900}, (0xFFDFA0_rgb).Faded(.62f), .3f);
  // The blanket, whose squares are drawn once more as long lines.
  const Size blanket{std::min(width * .99f, 1320.f), 168};
  paint.Ellipse({middle, 672}, {blanket.width + 24, blanket.height + 20}, ink.Faded(.2f));
  paint.Ellipse({middle, 660}, blanket, {0xFFA08F_rgb, 0xF0766A_rgb, 0xB94A55_rgb, 9});
  auto inside = paint.Inside([&] { paint.Ellipse({middle, 660}, blanket, white); });
  for (int i = -8; i <= 8; i++)
    paint.Line({middle + i * 86, 560}, {middle + i * 116, 760}, 26, white.Faded(.2f));
  for (float y : {598.f, 640.f, 690.f})
    paint.RoundBox({middle, y}, {blanket.width, 15}, 0, white.Faded(.2f));
}

float LineAt(float x) { return -120 + 10 * x * x / 640 / 640; }

void LightedLine(Painter& paint, float width, float seconds) {
  std::vector<Painter::Knot> knots;
  for (float x = -width / 2 - 20; x < width / 2 + 60; x += 40)
    knots.push_back({{x, -LineAt(x)}, 6, 0x23244F_rgb});
  paint.Polyline(knots);
  // Lights swing from the upper edge, between the bars.
  constexpr Color colors[] = {0xFFD766_rgb, 0xFF9C8F_rgb, 0x8CE6E6_rgb, 0xD3BFFA_rgb, 0xFFD766_rgb};
  const float from = 120, to = width / 2 - 60;
  for (float side : {-1.f, 1.f}) {
    const auto at = [&](float part) {
      return Vector2{side * Mix(from, to, part), -14 + 4 * 132 * part * (1 - part)};
    };
    knots.clear();
    for (float part = 0; part < 1.01f; part += .05f) knots.push_back({at(part), 4, 0x23244F_rgb});
    paint.Polyline(knots);
    const int count = width < 1100 ? 4 : 6;
    for (int i = 1; i < count; i++) {
      const Vector2 bulb = at(float(i) / count) + Vector2{0, 17};
      const Color color = colors[(i + (side > 0)) % 5];
      const float glow = .55f + .15f * std::sin(seconds * 2.2f + i * 1.9f + side);
      paint.SoftSpot(bulb, {96, 96}, color.Faded(glow));
      paint.RoundBox({bulb.x, bulb.y - 13}, {11, 11}, 3, 0x23244F_rgb);
      paint.Ellipse(bulb, {20, 26}, {Mix(color, white, .8f), color});
    }
  }
}

void Peg(Painter& paint) {
  paint.RoundBox({2, 5}, {22, 50}, 8, ink.Faded(.22f));
  paint.RoundBox({0, 0}, {22, 50}, 8, {0xFFD9A0_rgb, 0xE9AE6B_rgb, 0xB97C3E_rgb, 3});
  paint.RoundBox({0, -3}, {22, 6}, 2, 0xB97C3E_rgb);
}

// ---------------------------------------------------------------- who listens

void Audience::Start() {
  view->onNewStorySeen.Add(this, [this](StorylineItemView&) { cheered = loop.time; });
}

void Audience::LateUpdate() {
  const auto& scroll = *view->scrollSnap;
  const float way = scroll.Offset() - std::exchange(offset, scroll.Offset());
  if (std::abs(way) > 1) moved = loop.time, direction = way;
  const auto& cards = view->Views();
  const size_t current = scroll.CurrentItem();
  const bool isOpen = current < cards.size() && !cards[current]->Disabled();
  aside = std::clamp(aside + float(loop.delta) / .3f * (isOpen ? 1 : -1), 0.f, 1.f);
}

void Audience::Draw(Painter& paint) {
  const float now = clock->Seconds(), width = engine::Canvas::GetSize().width;
  const int count = width < 1100 ? 2 : width < 1500 ? 3 : 4;
  const float beside = SpreadSize(width).width / 2 + (width < 1100 ? 120 : 40);
  const float first = Mix(286, beside, EaseOut(aside));
  constexpr int left[] = {Moss, Flip, Wick, Oona}, right[] = {Flop, Pip, Tumble, Nib};
  for (float side : {-1.f, 1.f})
    for (int i = count - 1; i >= 0; i--) {
      const int value = (side < 0 ? left : right)[i];
      const float since = float(loop.time - cheered) - .05f * i;
      const bool cheers = since > 0 && since < .9f;
      const float hop =
          cheers ? 34 * Hop(std::fmod(since, .45f) / .45f) : 2 * std::sin(now * 2.2f + value);
      const Vector2 foot{side * (first + 104.f * i), 312 + i % 2 * 12.f};
      paint.SoftSpot(foot, {112 - hop * .6f, 24}, ink.Faded(.36f), .3f);
      auto place = paint.Place({foot.x, foot.y - 47 - std::max(0.f, hop)}, 0, .9f);
      CritterFigure(paint, value, cheers ? Face::Joy : FaceOf(value, side));
    }
}

Face Audience::FaceOf(int value, float side) const {
  if (clock->IsAwake() && std::fmod(clock->Seconds() + value * .7f, 3.4f) < .13f)
    return Face::Blink;
  if (loop.time - moved < .35f) return direction > 0 ? Face::Left : Face::Right;
  return side < 0 ? Face::Right : Face::Left;
}

}  // namespace menus::storyline
