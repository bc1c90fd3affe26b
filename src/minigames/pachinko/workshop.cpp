#include "minigames/pachinko/workshop.h"

#include "engine/painter.h"

namespace minigames::pachinko {
using namespace app::look;
using namespace palette;

namespace {

constexpr float headSize = 115;

void DrawHead(Painter& paint, const Coat& coat, Face face) {
  for (float side : {-1.f, 1.f})
    paint.RoundBox({side * 52, 0}, {15, 38}, 7, {0xC3CCF2_rgb, 0x7F8FDB_rgb});
  paint.Ellipse({0, 0}, {headSize - 6, headSize}, {coat.light, coat.body});
  paint.Arc({0, 0}, headSize / 2 - 5, 6, 180, 150, coat.rim);
  paint.Ellipse({0, -42}, {18, 12}, coat.rim);
  const Vector2 look = face == Face::Left    ? Vector2{-6, 1}
                       : face == Face::Right ? Vector2{6, 1}
                       : face == Face::Up    ? Vector2{0, -6}
                                             : Vector2{0, 1};
  for (float side : {-1.f, 1.f}) {
    auto eye = paint.Place({side * 23, -7});
    if (face == Face::Joy) {
      paint.Arc({0, 8}, 15, 9, 0, 150, ink);
      continue;
    }
    paint.Ellipse({0, 0}, {40, 44}, white);
    paint.Ellipse(look, {23, 26}, ink);
    paint.Ellipse(look + Vector2{-4, -6}, {9, 9}, white);
    if (face == Face::Oops) paint.Line({side * -14, -30}, {side * 14, -20}, 8, coat.rim);
  }
  if (face == Face::Oops) return paint.Arc({0, 42}, 12, 7, 0, 120, ink);
  if (face != Face::Joy && face != Face::Call) return paint.Arc({0, 16}, 13, 7, 180, 130, ink);
  paint.Ellipse({0, 31}, {32, 26}, ink);
  paint.Ellipse({0, 37}, {18, 11}, coral);
}

void Gear(Painter& paint, Vector2 middle, float radius, Color color) {
  auto place = paint.Place(middle);
  const int teeth = radius / 9;
  for (int i = 0; i < teeth; i++) {
    auto turned = paint.Place({0, 0}, i * 360.f / teeth);
    paint.RoundBox({0, -radius}, {radius * .24f, radius * .34f}, 6, color);
  }
  paint.Arc({0, 0}, radius * .72f, radius * .46f, 0, 360, color);
  for (float turn : {0.f, 60.f, 120.f}) {
    auto turned = paint.Place({0, 0}, turn);
    paint.RoundBox({0, 0}, {radius * .13f, radius}, 4, color);
  }
  paint.Ellipse({0, 0}, {radius * .4f, radius * .4f}, color);
}

}  // namespace

// ---------------------------------------------------------------- the place

void DrawWall(Painter& paint, Size whole, Fill colors) {
  const float middle = whole.width / 2;
  paint.Gradient({middle, whole.height / 2}, whole, colors);
  const auto pale = [&](float y, float part) {
    return Mix(Mix(colors.top, colors.bottom, y / whole.height), white, part);
  };
  Gear(paint, {middle - 250, 250}, 120, pale(250, .3f));
  Gear(paint, {middle - 96, 372}, 72, pale(372, .36f));
  Gear(paint, {middle + 236, 178}, 84, pale(178, .3f));
  Gear(paint, {middle + 300, 440}, 134, pale(440, .3f));
  paint.Gradient({middle, whole.height - 14}, {whole.width, 28}, {0x5C6CBE_rgb, 0x3F4C93_rgb});
  for (float x = 20; x < whole.width; x += 44)
    paint.Ellipse({x, whole.height - 12}, {18, 18}, 0x93A1DE_rgb);
}

void DrawShelf(Painter& paint, float side) {
  constexpr auto& size = shelfSize;
  const float edge = side > 0 ? 0 : size.width;  // at the board
  paint.Gradient({size.width / 2, size.height / 2}, size, {0x8C9AE2_rgb, 0x5C6CBE_rgb});
  const float middle = edge + side * 206;
  struct Compartment {
    const char* thing = nullptr;
    int head = 0;
    Face face = Face::Ahead;
  };
  // The timer stands before the lower part of the right one, a button before the top of the left.
  static const std::vector<Compartment> left{
      {.head = Flip, .face = Face::Right}, {"🔋"}, {.head = Nib}, {"🔩"}};
  static const std::vector<Compartment> right{{"🔧"}, {.head = Bram, .face = Face::Joy}, {"💡"}};
  float y = side > 0 ? 190 : 430;
  for (const auto& [thing, head, face] : side > 0 ? right : left) {
    paint.RoundBox({middle, y}, {270, 206}, 34, {0x3F4C93_rgb, 0x5362AF_rgb});
    paint.RoundBox({middle, y + 104}, {298, 26}, 13, {0xC3CCF2_rgb, 0x93A1DE_rgb, 0x4C5CAE_rgb, 6});
    auto inside = paint.Place({middle, y + 12}, 0, 1.36f);
    thing ? paint.Emoji(thing, {0, 0}, 103) : DrawHead(paint, CoatOf(head), face);
    y += 270;
  }
  paint.Gradient({edge + side * 14, size.height / 2}, {28, size.height},
                 {0xC3CCF2_rgb, 0x93A1DE_rgb});
  for (float y = 60; y < size.height; y += 120)
    paint.Ellipse({edge + side * 14, y}, {13, 13}, 0x6474BD_rgb);
}

void DrawPlatform(Painter& paint, Size size, bool isDrawn) {
  paint.SoftBox({0, 10}, size, 13, 14, ink.Faded(.2f));
  paint.RoundBox({0, 0}, size, 13,
                 isDrawn ? Fill{0xFF9C86_rgb, coral, 0xC94A45_rgb, 7}
                         : Fill{0x93A1DE_rgb, 0x7585D0_rgb, 0x4C5CAE_rgb, 7});
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * (size.width / 2 - 15), 0}, {11, 11},
                  isDrawn ? 0xFFE0D6_rgb : 0xD9DFFA_rgb);
}

// ---------------------------------------------------------------- heads and robots

void Head::Draw(Painter& paint) {
  paint.Figure("robot head " + std::to_string(int(face)), {124, 124},
               [&] { DrawHead(paint, CoatOf(Pip), face); });
}

void DrawMagnet(Painter& paint) {
  paint.Line({0, -400}, {0, -84}, 12, 0x7585D0_rgb);
  paint.Arc({0, -22}, 67, 26, 0, 150, coral);
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * 64, -8}, {28, 26}, {0xC3CCF2_rgb, 0x7F8FDB_rgb});
}

void DrawNeck(Painter& paint, const Coat& coat) {
  paint.RoundBox({0, -robotSize.height}, {robotSize.width - 20, 64}, 30, coat.rim);
  paint.RoundBox({0, -robotSize.height + 4}, {robotSize.width - 50, 44}, 22,
                 Mix(coat.rim, ink, .5f));
}

void DrawRobot(Painter& paint, const Coat& coat) {
  const auto [width, height] = robotSize;
  for (float side : {-1.f, 1.f})
    paint.RoundBox({side * 112, -18}, {130, 44}, 20, {0x5A5C8C_rgb, 0x3F4C93_rgb});
  paint.RoundBox({0, -height / 2 - 14}, {width, height - 28}, 50,
                 {coat.light, coat.body, coat.rim, 10});
  paint.RoundBox({0, -height / 2 - 10}, {width - 20, height - 70}, 36, {white, cream});
}

void DrawRaisedArms(Painter& paint, const Coat& coat) {
  for (float side : {-1.f, 1.f}) {
    paint.Line({side * 186, -200}, {side * 178, -350}, 34, {coat.light, coat.body});
    paint.Ellipse({side * 177, -368}, {62, 62}, {white, 0xC3CCF2_rgb, 0x7F8FDB_rgb, 5});
  }
}

void DrawFlames(Painter& paint, float seconds) {
  for (float side : {-1.f, 1.f}) {
    const float length = 150 + 30 * std::sin(seconds * 40 + side);
    paint.SoftSpot({side * 112, length * .5f}, {130, length * 1.5f}, coral.Faded(.8f), .2f);
    paint.SoftSpot({side * 112, length * .3f}, {76, length}, 0xFFE48F_rgb, .4f);
  }
}

}  // namespace minigames::pachinko
