#include "minigames/bouncer/mammoth.h"

#include "engine/loop.h"

namespace minigames::bouncer {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color furLight = 0xE58A4E_rgb, fur = 0xC2603A_rgb, furRim = 0x8C3B2B_rgb;
constexpr Color hair = 0x9C4630_rgb, skin = 0xD9754A_rgb;
constexpr Vector2 betweenEyes{0, -226};
constexpr Color ivory = 0xFFF6DF_rgb, ivoryRim = 0xDCC79B_rgb;

void Eyes(Painter& paint, Mammoth::Mood mood, float trunk) {
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 50, 0};
    if (mood == Mammoth::Cool) {
      paint.Arc(eye + Vector2{0, 8}, 15, 8, 0, 150, ink);
      continue;
    }
    const bool isShocked = mood == Mammoth::Shocked;
    paint.Ellipse(eye, isShocked ? Size{50, 56} : Size{42, 44}, white);
    const float look = std::clamp(trunk / 14, -9.f, 9.f);
    paint.Ellipse(eye + Vector2{look, isShocked ? 0.f : 4.f},
                  isShocked ? Size{16, 18} : Size{24, 28}, ink);
    paint.Ellipse(eye + Vector2{look + 4, -3}, {8, 9}, white);
    if (mood == Mammoth::Sorry) paint.Ellipse({side * 62, 34}, {14, 20}, 0x9BE4FF_rgb);
    const float slant = mood == Mammoth::Sorry ? 20 : mood == Mammoth::Pushing ? -18 : -6;
    paint.RoundBox(eye + Vector2{0, isShocked ? -44.f : -32.f}, {48, 13}, 6.5f, hair, side * slant);
  }
}

/// A trunk or a tusk.
void Curved(Painter& paint, Vector2 from, Vector2 bend, Vector2 to, float thick, float thin,
            Color color, Color rim) {
  constexpr int count = 8;
  std::vector<Painter::Knot> knots;
  for (int i = 0; i <= count; i++) {
    const float part = float(i) / count;
    const Vector2 at = Mix(Mix(from, bend, part), Mix(bend, to, part), part);
    knots.push_back({at + Vector2{0, 3}, Mix(thick, thin, part) + 4, rim});
  }
  paint.Polyline(knots);
  for (auto& knot : knots) knot = {knot.at - Vector2{0, 4}, knot.thickness - 5, color};
  paint.Polyline(knots);
}

void Body(Painter& paint) {
  for (float side : {-1.f, 1.f})
    paint.RoundBox({side * 88, -40}, {104, 90}, 36, {fur, hair, furRim, 6});
  paint.Superellipse({0, -170}, {350, 290}, 2.5f, {fur, hair, furRim, 6});
  for (int i = -3; i <= 3; i++)  // shaggy
    paint.Ellipse({i * 46.f, -64.f + 3 * (i % 2)}, {62, 66}, {hair, hair, furRim, 5});

  const auto head = paint.Place(betweenEyes);
  for (float side : {-1.f, 1.f}) {
    const auto ear = paint.Place({side * 118, -6}, side * 18);
    paint.Ellipse({side * 22, 14}, {74, 96}, {furLight, fur, furRim, 5});
    paint.Ellipse({side * 22, 16}, {44, 62}, 0xF2A98C_rgb);
  }
  paint.Superellipse({0, -14}, {250, 216}, 2.4f, {furLight, fur, furRim, 5});
  for (int i : {-2, 2, -1, 1, 0})
    paint.Ellipse({i * 26.f, -138 + 6.5f * i * i}, {46, 74}, {hair, hair, furRim, 3}, i * 18);
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 92, 36}, {40, 24}, (0xFF8E7A_rgb).Faded(.7f));
    Curved(paint, {side * 56, 62}, {side * 96, 156}, {side * 156, 84}, 34, 8, ivory, ivoryRim);
  }
}

void Shades(Painter& paint, float down) {
  const auto place = paint.Place({0, Mix(-74, 2, down)});
  paint.RoundBox({0, -6}, {100, 9}, 4, ink);
  for (float side : {-1.f, 1.f}) {
    paint.RoundBox({side * 50, 0}, {76, 46}, 20, {0x4A4C8C_rgb, ink});
    paint.RoundBox({side * 50 - 12, -9}, {26, 8}, 4, white.Faded(.6f), -18);
  }
}

/// Turns around its feet.
void DanceFloor(Painter& paint) {
  constexpr Color lights[] = {0xFF7FC0_rgb, 0xFFD84A_rgb, 0x4FE3FF_rgb};
  for (int i = 0; i < 5; i++) {
    const float turn = float(engine::loop.time) * 2 + i * 72 * engine::radian;
    paint.SoftSpot({230 * std::cos(turn), 20 + 44 * std::sin(turn)}, {230, 90}, lights[i % 3], .3f);
  }
}

}  // namespace

void Mammoth::Draw(Painter& paint) {
  const float breath = std::sin(float(engine::loop.time) * 2.2f);
  if (mood == Cool) DanceFloor(paint);
  GroundShadow(paint, {0, 4}, {370, 60});
  const auto body = paint.Transform(engine::Matrix::Placed(
      {}, engine::Quaternion::Euler(0, 0, tilt), {1 - .006f * breath, 1 + .012f * breath, 1}));
  {
    constexpr Vector2 middle{0, -196};
    const auto place = paint.Place(middle);
    paint.Figure("mammoth", {400, 430}, [&] {
      const auto feet = paint.Place(-middle);
      Body(paint);
    });
  }

  // What moves in its face.
  const auto head = paint.Place(betweenEyes);
  Eyes(paint, mood, trunk.x);
  Shades(paint, shades);
  const Vector2 tip = Vector2{12, 186} + trunk;
  Curved(paint, {0, 38}, {trunk.x * .6f - 8, 150 + trunk.y * .3f}, tip, 78, 46, skin, furRim);
}

}  // namespace minigames::bouncer
