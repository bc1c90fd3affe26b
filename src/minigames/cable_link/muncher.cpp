#include "minigames/cable_link/muncher.h"

namespace minigames::cable_link {
using namespace app::look;
using namespace palette;

namespace {

constexpr Color light = 0xFFB765_rgb, fur = 0xFF9640_rgb, rim = 0xC9602A_rgb;
constexpr Vector2 headMiddle{0, -170};
constexpr Size head{560, 330};

void Loudspeaker(Painter& paint, Vector2 at) {
  GroundShadow(paint, at + Vector2{0, 150}, {250, 34});
  paint.RoundBox(at, {210, 300}, 30, {0x6C7FD0_rgb, 0x4A5AA8_rgb, 0x35407E_rgb, 8});
  for (auto [y, wide] : {std::pair{-78.f, 96.f}, {56.f, 158.f}}) {
    const Vector2 middle = at + Vector2{0, y};
    paint.Ellipse(middle, {wide, wide}, {0x35407E_rgb, ink});
    paint.Ellipse(middle, Size{1, 1} * (wide * .74f), {0x5A5C8C_rgb, 0x3B3C6E_rgb});
    paint.Ellipse(middle, Size{1, 1} * (wide * .3f), {0x9DAFF0_rgb, 0x6C7FD0_rgb});
  }
}

/// A tuft of hair that gets thin.
void Tuft(Painter& paint, Vector2 root, float degrees, float length, Color color) {
  const float turn = degrees * engine::radian;
  const Vector2 tip = root + Vector2{std::sin(turn), -std::cos(turn)} * length;
  const Painter::Knot knots[] = {
      {root, 46, color}, {Mix(root, tip, .55f), 30, color}, {tip, 5, color}};
  paint.Polyline(knots);
}

/// All of it but the face. Calm hair lies down, shocked hair stands on end.
void DrawFur(Painter& paint, bool isShocked) {
  const float length = isShocked ? 108 : 46;
  for (float layer : {1.f, 0.f}) {
    const Color color = layer ? rim : fur;
    for (float side : {-1.f, 1.f})
      for (int i = 0; i < 9; i++)
        Tuft(paint, {side * (mouth.width / 2 + 4), -110 + i * 62 + layer * 6},
             side * (isShocked ? 62 + i * 8 : 140), length, color);
    for (int degrees = -84; degrees <= 84; degrees += 12) {
      const float turn = degrees * engine::radian;
      const Vector2 root = headMiddle + Vector2{head.width * .48f * std::sin(turn),
                                                -head.height * .46f * std::cos(turn) + layer * 6};
      Tuft(paint, root, degrees * (isShocked ? 1 : 1.5f), length, color);
    }
  }
  paint.RoundBox({0, 110}, {mouth.width + 44, 640}, 120, {fur, fur});
  paint.Ellipse(headMiddle, head, {light, fur});
}

void DrawMouth(Painter& paint) {
  const Vector2 middle{0, -mouthMiddle};
  paint.RoundBox(middle, {mouth.width + 16, mouth.height + 16}, 66, {0xE8794A_rgb, 0xC9602A_rgb});
  paint.RoundBox(middle, mouth, 58, {0x3A1A45_rgb, 0x5B2757_rgb});
  paint.Ellipse({0, 330}, {300, 190}, {0xC2527E_rgb, 0x9C3B69_rgb});
  paint.Line({0, 262}, {0, 350}, 7, 0x9C3B69_rgb);
  for (float side : {-1.f, 1.f})
    paint.RoundBox({side * 35, middle.y - mouth.height / 2 + 26}, {64, 60}, 16,
                   {white, cream, creamLip, 5});
}

}  // namespace

void DrawStudio(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 300}, {width, 600}, {0xC8F0EA_rgb, 0xA5E0DC_rgb});
  for (int row = 0; row < 6; row++)
    for (int i = 0; i * 100 < width + 100; i++)
      paint.RoundBox({i * 100.f + 50, row * 100.f + 50}, {90, 90}, 16,
                     (i + row) % 2 ? Fill(white.Faded(.3f)) : Fill((0x7CCBC8_rgb).Faded(.35f)));
  paint.Gradient({middle, 660}, {width, 130}, {0xF6C98F_rgb, 0xE0A565_rgb});
  paint.Gradient({middle, 598}, {width, 8}, white.Faded(.6f));
  for (float x : {middle - 570, middle + 410, middle + 660}) Loudspeaker(paint, {x, 490});
}

// ---------------------------------------------------------------- its face

/// At the plug that moves. Without one, each eye has a will of its own.
Vector2 Muncher::Look(float side) const {
  for (const auto* cable : machine->Cables())
    for (const auto* jack : {cable->jackLeft, cable->jackRight})
      if (jack->draggable->IsDragging()) {
        const Vector2 way = (jack->node.WorldPosition() - node.WorldPosition()).Flat();
        return Vector2{way.x * 5, 22 - way.y * 2};
      }
  const float turn = float(engine::loop.time) * 1.7f * side;
  return Vector2{std::sin(turn), std::cos(turn)} * 15;
}

void Muncher::DrawEye(Painter& paint, float side) const {
  const Vector2 at{side * 84, -264};
  if (mood == Singing) return paint.Arc(at + Vector2{0, 20}, 34, 13, 0, 160, ink);
  const float wide = mood == Shocked ? 112 : 98;
  paint.Ellipse(at + Vector2{0, 5}, Size{1, 1} * wide, rim);
  paint.Ellipse(at, Size{1, 1} * wide, {white, 0xEAF0FA_rgb});
  if (mood == Shocked) return paint.Ellipse(at, {18, 18}, ink);
  paint.Ellipse(at + Look(side), {46, 46}, ink);
  paint.Ellipse(at + Look(side) + Vector2{-9, -10}, {14, 14}, white);
}

void Muncher::Draw(Painter& paint) {
  const float time = float(engine::loop.time - since), hiccup = float(engine::loop.time - tickled);
  const float hop = mood == Singing ? 14 * std::abs(std::sin(time * 9))
                    : hiccup < .25f ? 16 * Hop(hiccup / .25f)
                                    : 0;
  const bool isShocked = mood == Shocked;
  {
    const auto place = paint.Place({isShocked && time < .6f ? 7 * std::sin(time * 70) : 0, -hop});
    paint.Figure(isShocked ? "muncher shocked" : "muncher", {1060, 1000},
                 [&] { DrawFur(paint, isShocked); });
    for (float side : {-1.f, 1.f}) DrawEye(paint, side);
  }
  paint.Figure("muncher mouth", {mouth.width + 20, 720}, [&] { DrawMouth(paint); });
}

}  // namespace minigames::cable_link
