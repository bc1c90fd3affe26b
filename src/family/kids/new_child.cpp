#include "family/kids/new_child.h"

#include "app/look/column.h"
#include "app/look/notes.h"

namespace family::kids {
using namespace app::look;
using namespace app::look::palette;

namespace {

void DrawCloudFloor(Painter& paint, float width) {
  for (auto [lower, color] : {std::pair{8.f, 0xC6DDF2_rgb}, {0.f, white}}) {
    paint.RoundBox({0, 14 + lower}, {width, 44}, 22, color);
    paint.Ellipse({width * -.27f, 2 + lower}, {width * .34f, 56}, color);
    paint.Ellipse({width * .24f, lower}, {width * .4f, 62}, color);
  }
}

}  // namespace

void DrawSomebody(Painter& paint, const ProfileCreateSceneView& child) {
  const float since = float(engine::loop.unscaledTime - child.typed);
  const float now = float(engine::loop.unscaledTime);
  DrawCloudFloor(paint, 300);
  GroundShadow(paint, {0, 2}, {180, 26});
  const float hop = 20 * Hop(std::clamp(since / .25f, 0.f, 1.f));
  auto place = paint.Place({0, -80 - hop}, 0, 1.66f);
  const bool blinks = since < 30 && std::fmod(now, 3.7f) < .13f;
  AvatarFigure(paint, *child.character,
               since < .7f ? Face::Joy
               : blinks    ? Face::Blink
                           : Face::Ahead);
}

void DrawCake(Painter& paint, const ProfileCreateSceneView& child) {
  const int years = child.YearsOld().value_or(0);
  const float now = float(engine::loop.unscaledTime);
  const float since = float(now - child.typed), fresh = std::clamp(since / .25f, 0.f, 1.f);
  DrawCloudFloor(paint, 380);
  const int candles = std::min(years, 12);
  for (int i = 0; i < candles; i++) {
    // From the middle outwards, in two rows.
    const float x = (i - (candles - 1) / 2.f) * std::min(30.f, 250.f / candles);
    const float y = -146 + (i % 2 ? 9 : 0);
    const float grown = i == candles - 1 ? engine::Eased(engine::Ease::OutBack, fresh) : 1;
    const Coat& coat = CoatOf(i % 9 + 1);
    paint.RoundBox({x, y - 22 * grown}, {12, 46 * grown}, 5, {coat.light, coat.body});
    const float flicker = now - child.typed < 30 ? 1.5f * std::sin(now * 9 + i * 2) : 0;
    const Vector2 flame{x, y - 46 * grown - 11};
    paint.SoftSpot(flame, {44, 48}, (0xFFD46B_rgb).Faded(.5f * grown));
    paint.Ellipse(flame, Size{13, 23 + flicker} * grown, {0xFFE08A_rgb, 0xFF9A3D_rgb});
    paint.Ellipse({flame.x, flame.y + 4}, Size{6, 11} * grown, 0xFFF6CF_rgb);
  }
  GroundShadow(paint, {0, 4}, {330, 30});
  paint.Ellipse({0, -4}, {330, 36}, {white, 0xE9EDF8_rgb, 0xB6C2E0_rgb, 4});
  paint.RoundBox({0, -52}, {280, 90}, 30, {0xFFC4D8_rgb, 0xF593B8_rgb, 0xC65889_rgb, 6});
  paint.RoundBox({0, -118}, {206, 74}, 28, {0xFFE9A8_rgb, 0xFFD067_rgb, 0xD99A25_rgb, 6});
  for (auto [width, y, count] : {std::tuple{280.f, -90.f, 9}, {206.f, -148.f, 7}}) {
    const float step = width / count;
    paint.RoundBox({0, y}, {width, 22}, 11, {white, cream});
    for (int i = 0; i < count; i++)
      paint.RoundBox({(i - (count - 1) / 2.f) * step, y + 9}, {step - 3, 24.f + i * 5 % 3 * 7},
                     step / 2 - 2, cream);
  }
  if (!years) return;
  auto size = paint.Place({0, -38}, 0, .8f + .2f * engine::Eased(engine::Ease::OutBack, fresh));
  paint.Text(std::to_string(years), {0, 3}, 64, 0xC65889_rgb, .07f);
  paint.Text(std::to_string(years), {0, 0}, 64, white);
}

void DrawWelcome(Painter& paint, const ProfileCreateSceneView& child) {
  const float since = float(engine::loop.unscaledTime - child.made);
  Confetti(paint, {0, -150}, since);
  DrawCloudFloor(paint, 420);
  const float come = engine::Eased(engine::Ease::OutBack, std::clamp(since / .4f, 0.f, 1.f));
  const float hop = 70 * Hop(std::clamp((since - .5f) / .5f, 0.f, 1.f));
  GroundShadow(paint, {0, 4}, {290 - hop, 36});
  {
    auto place = paint.Place({0, -132 * come - hop}, 0, .4f + 2.2f * come);
    AvatarFigure(paint, *child.character, Face::Joy);
  }
  const std::string& name = child.name->text;
  const float wide = paint.TextWidth(name, 64), fits = std::min(1.f, 520 / std::max(1.f, wide));
  auto sign = paint.Place({0, 82}, 0, come);
  Panel(paint, {wide * fits + 70, 96}, 34);
  paint.Text(name, {0, -2}, 64 * fits, ink);
}

}  // namespace family::kids
