#include "app/look/critters.h"

#include <cmath>

#include "app/look/faces.h"

namespace app::look {
using namespace palette;

namespace {

constexpr int faceCount = int(Face::Oops) + 1;
constexpr Coat coats[critterCount] = {
    {0xFFE48F_rgb, 0xFFC83D_rgb, 0xE2931A_rgb}, {0xFFC591_rgb, 0xFF9F52_rgb, 0xD9712A_rgb},
    {0xFFA597_rgb, 0xFF7566_rgb, 0xCB4A45_rgb}, {0xFFB6D2_rgb, 0xF587B2_rgb, 0xC65889_rgb},
    {0xD3BFFA_rgb, 0xAB8DEC_rgb, 0x7C5FC4_rgb}, {0xA9B9F4_rgb, 0x7589DB_rgb, 0x4C5CAE_rgb},
    {0xA5DEF9_rgb, 0x5DBCEA_rgb, 0x2F8DC0_rgb}, {0x93E6E2_rgb, 0x3CC4CC_rgb, 0x1B91A0_rgb},
    {0xBDEE86_rgb, 0x8FD14F_rgb, 0x5EA52B_rgb}};

// ---------------------------------------------------------------- faces, in a square of 100

void Eye(Painter& paint, Vector2 at, float size, Face face) {
  auto place = paint.Place(at, 0, size);
  if (face == Face::Joy) return paint.Arc({0, 6}, 10, 6, 0, 150, ink);
  if (face == Face::Blink) return paint.Arc({0, -6}, 10, 5.5f, 180, 130, ink);
  const Vector2 look = face == Face::Left    ? Vector2{-5, 1}
                       : face == Face::Right ? Vector2{5, 1}
                       : face == Face::Up    ? Vector2{0, -5}
                       : face == Face::Oops  ? Vector2{0, 4}
                                             : Vector2{0, 1};
  paint.Ellipse({0, 0}, {30, 33}, white);
  paint.Ellipse(look, {18, 20}, ink);
  paint.Ellipse({look.x - 3.5f, look.y - 5}, {7, 7}, white);
  if (face != Face::Oops) return;
  if (at.x == 0) return paint.Arc({0, -4}, 17, 5, 0, 90, ink);
  const float side = at.x < 0 ? -1 : 1;
  paint.Line({-side * 9, -20}, {side * 13, -11}, 6, ink);
}

void Mouth(Painter& paint, Vector2 at, Face face) {
  auto place = paint.Place(at);
  if (face == Face::Joy || face == Face::Call) {
    const Size size = face == Face::Joy ? Size{28, 20} : Size{20, 22};
    paint.Ellipse({0, 1}, size, ink);
    return paint.Ellipse({0, 1 + size.height * .27f}, {size.width * .58f, 8}, coral);
  }
  if (face == Face::Oops) return paint.Arc({0, 9}, 10, 5, 0, 110, ink);
  paint.Arc({0, -7}, 10, 5, 180, 128, ink);
}

void Features(Painter& paint, int value, Face face) {
  const Coat& coat = CoatOf(value);
  for (float side : {-1.f, 1.f})
    paint.SoftSpot({side * 35, 15}, {24, 17}, (0xFF6F61_rgb).Faded(value == 3 ? .0f : .55f));
  switch (value) {
    case 1:
      Eye(paint, {0, -11}, 1.4f, face);
      return Mouth(paint, {0, face == Face::Joy ? 21.f : 27.f}, face);
    case 3:
      for (float x : {-27.f, 27.f}) Eye(paint, {x, -4}, .84f, face);
      Eye(paint, {0, -17}, .84f, face);
      return Mouth(paint, {0, 24}, face);
    case 4:
    case 5:  // the twins
      for (float x : {-21.f, 21.f}) Eye(paint, {x, -9}, 1, face);
      Mouth(paint, {0, 21}, face);
      if (face != Face::Call && face != Face::Oops)
        for (float x : {-4.2f, 4.2f})
          paint.RoundBox({x, face == Face::Joy ? 19.f : 27.f}, {8, 9}, 3, white);
      return;
    case 6:
      for (float x : {-21.f, 21.f}) {
        Eye(paint, {x, -7}, 1, face);
        paint.Arc({x, -7}, 20, 4, 0, 360, 0xFFF0C2_rgb);
      }
      paint.Arc({0, -7}, 5, 4, 0, 130, 0xFFF0C2_rgb);
      return Mouth(paint, {0, 24}, face);
    case 7:
      for (float x : {-24.f, 24.f}) Eye(paint, {x, -8}, 1.08f, face);
      for (float x : {-37.f, -30.f, 30.f, 37.f})
        paint.Ellipse({x, std::abs(x) > 33 ? 21.f : 17.f}, {4.5f, 4.5f}, coat.rim);
      return Mouth(paint, {0, 23}, face);
    case 8:
      for (float x : {-24.f, 24.f}) Eye(paint, {x, -13}, .92f, face);
      paint.Ellipse({0, 7}, {29, 20}, {coat.light, coat.light, coat.rim, 2});
      for (float x : {-6.f, 6.f}) paint.Ellipse({x, 7}, {5, 8}, coat.rim);
      return Mouth(paint, {0, 27}, face);
    case 9:
      for (float x : {-20.f, 20.f}) {
        Eye(paint, {x, -5}, .94f, face);
        paint.Line({x * .55f, -27}, {x * 1.5f, -24 + (face == Face::Oops ? 6.f : 0)}, 9, white);
      }
      return Mouth(paint, {0, 23}, face);
    default:
      for (float x : {-20.f, 20.f}) Eye(paint, {x, -7}, 1, face);
      return Mouth(paint, {0, 22}, face);
  }
}

void Ears(Painter& paint, int value) {
  const auto& [light, body, rim] = CoatOf(value);
  const Fill fur{light, body, rim, 3};
  for (float side : {-1.f, 1.f}) {
    if (value == 1) paint.Curve({side * 8, -40}, {side * 10, -56}, {side * 24, -56}, 6, rim);
    if (value == 1) paint.Ellipse({side * 25, -57}, {14, 14}, {light, body, rim, 2});
    if (value == 2)
      paint.Ellipse({side * 37, -44}, {16, 34}, {white, cream, 0xE3C9A4_rgb, 2}, side * 26);
    if (value == 4) {
      paint.Ellipse({side * 19, -58}, {24, 54}, fur, side * 10);
      paint.Ellipse({side * 19, -57}, {11, 36}, 0xFFD9E7_rgb, side * 10);
    }
    if (value == 5) {
      paint.Ellipse({side * 36, -40}, {24, 54}, fur, side * 72);
      paint.Ellipse({side * 38, -40}, {10, 34}, 0xEADFFF_rgb, side * 72);
    }
    if (value == 6) paint.Ellipse({side * 32, -38}, {32, 32}, fur);
    if (value == 6) paint.Ellipse({side * 32, -37}, {16, 16}, 0xD3DCFC_rgb);
    if (value == 8) paint.Ellipse({side * 30, -42}, {24, 26}, fur, side * 35);
  }
  if (value == 3)
    for (float x : {-16.f, 0.f, 16.f})
      paint.Ellipse({x, -46 - (x == 0 ? 5.f : 0)}, {15, 22}, fur, x);
  if (value == 7) {
    paint.Ellipse({-12, -46}, {11, 24}, fur, -32);
    paint.Ellipse({12, -46}, {11, 24}, fur, 32);
    paint.Ellipse({0, -53}, {21, 38}, {0xFFE08A_rgb, 0xFF9A3D_rgb});
    paint.Ellipse({0, -47}, {10, 19}, 0xFFF6CF_rgb);
  }
  if (value == 9) {
    paint.Ellipse({5, -58}, {16, 16}, light);
    paint.Ellipse({0, -44}, {34, 32}, light);
  }
}

/// A body that fills a square of 72, and its face.
void PackedCritter(Painter& paint, int value, Face face) {
  const auto& [light, body, rim] = CoatOf(value);
  {
    // Low enough for the mouth above.
    const bool isHigh = value == Flip || value == Wick;
    const Size part{value == Flop ? .54f : .72f, isHigh ? .42f : .62f};
    auto onTop = paint.Transform(engine::Matrix::Placed({0, value == Flip   ? -17.f
                                                            : value == Wick ? -15.f
                                                                            : -7.f},
                                                        {}, {part.width, part.height, 1}));
    Ears(paint, value);
  }
  paint.RoundBox({0, 0}, {72, 72}, 25, rim);
  paint.RoundBox({0, -2}, {70, 67}, 25, {light, body});
  paint.Ellipse({-21, -25}, {15, 8}, white.Faded(.7f), -30);
  auto smaller = paint.Place({0, 1}, 0, .75f);
  Features(paint, value, face);
}

}  // namespace

const Coat& CoatOf(int value) { return coats[value - 1]; }

void CritterEye(Painter& paint, Vector2 at, float size, Face face) { Eye(paint, at, size, face); }
void CritterMouth(Painter& paint, Vector2 at, Face face) { Mouth(paint, at, face); }

// On the picture that has all faces, they keep apart.
constexpr float gap = 2;
constexpr Size drawn{Crowd::cell + 2 * gap, Crowd::cell + Crowd::ears + 2 * gap};
constexpr Size whole{drawn.width * faceCount, drawn.height};

void Crowd::Add(Face face, Vector2 middle) {
  const Vector2 corner = middle - Vector2{cell / 2, cell / 2 + ears};
  const auto at = [&](float x, float y) {
    const Vector2 inside{x * cell, y * (cell + ears)};
    const Vector2 place{int(face) * drawn.width + gap + inside.x, gap + inside.y};
    return Painter::Corner{corner + inside, {place.x / whole.width, place.y / whole.height}};
  };
  for (auto corner : {at(0, 0), at(1, 0), at(1, 1), at(0, 0), at(1, 1), at(0, 1)})
    corners.push_back(corner);
}

void Crowd::Draw(Painter& paint) const {
  const auto drawAll = [&] {
    for (int face = 0; face < faceCount; face++) {
      auto place = paint.Place({drawn.width * (face + .5f), drawn.height - gap - cell / 2});
      PackedCritter(paint, value, Face(face));
    }
  };
  paint.Triangles("crowd of " + std::to_string(value), whole, drawAll, corners);
}

namespace {

/// A hat whose lower edge is at `at`.
void Dome(Painter& paint, Vector2 at, Size size, Fill fill) {
  auto inside = paint.Inside([&] {
    paint.RoundBox({at.x, at.y - size.height}, {200, size.height * 2}, 0, white);
  });
  paint.Ellipse(at, {size.width, size.height * 2}, fill);
}

void Costume(Painter& paint, int value) {
  switch (value) {
    case Oona:
      Dome(paint, {0, -33}, {60, 33}, {0xA9F0EE_rgb, aqua});
      paint.RoundBox({0, -54}, {13, 25}, 6, 0xC9F7F5_rgb);
      return paint.RoundBox({0, -33}, {74, 11}, 5.5f, {0x8CE6E6_rgb, aqua, deepAqua, 3});
    case Tumble:
      paint.RoundBox({31, -29}, {27, 12}, 5, {0xFFF3DC_rgb, 0xFFE2B8_rgb, 0xB94A45_rgb, 2}, 36);
      return paint.RoundBox({31, -29}, {9, 8}, 2, 0xF2C58C_rgb, 36);
    case Flip:
    case Flop:
      for (float side : {-1.f, 1.f})
        paint.Ellipse({side * 11, 42}, {20, 15}, {0xFFDB73_rgb, sun, 0xE58A12_rgb, 2}, side * 16);
      return paint.Ellipse({0, 42}, {11, 12}, 0xE58A12_rgb);
    case Nib:
      paint.Line({28, -50}, {52, -24}, 9, 0xFFC233_rgb);
      paint.Line({25, -53}, {28, -50}, 9, 0xFF9FB0_rgb);
      return paint.Line({53, -23}, {56, -19}, 5, ink);
    case Bram:
      Dome(paint, {0, -33}, {78, 35}, {0xFFA597_rgb, coral});
      for (float x : {-24.f, -8.f, 8.f, 24.f})
        paint.Line({x * .7f, -58 + std::abs(x) * .3f}, {x, -36}, 5, white.Faded(.4f));
      paint.RoundBox({0, -34}, {86, 15}, 7.5f, {cream, 0xFFE9CF_rgb, 0xD8B78F_rgb, 3});
      return paint.Ellipse({0, -68}, {24, 24}, {white, cream, 0xE3C9A4_rgb, 2});
    case Moss:
      for (int i = 0; i < 5; i++)
        paint.Ellipse(
            Vector2{20, -52} + Vector2{8.5f * std::sin(i * 1.257f), -8.5f * std::cos(i * 1.257f)},
            {11, 11}, white);
      return paint.Ellipse({20, -52}, {10, 10}, sun);
    default:
      return;
  }
}

}  // namespace

void Critter(Painter& paint, int value, Face face) {
  auto size = paint.Place({0, value == Pip ? 10.f : 0}, 0, value == Pip ? .8f : 1);
  const auto& [light, body, rim] = CoatOf(value);
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * (value == Tumble ? 27 : 20), 46}, {26, 13}, {body, body, rim, 2});
  Ears(paint, value);
  paint.RoundBox({0, 0}, {96, 84}, 41, {light, body, rim, 6});
  if (value == Tumble) paint.Ellipse({0, 47}, {26, 13}, {body, body, rim, 2});
  paint.Ellipse({-29, -27}, {18, 10}, white.Faded(.7f), -32);
  Features(paint, value, face);
  Costume(paint, value);
}

void Number(Painter& paint, const std::string& digits, Face face) {
  static constexpr Coat zero{white, 0xFFF3DC_rgb, 0xC9A77C_rgb};
  const auto coatOf = [](char digit) { return digit == '0' ? zero : CoatOf(digit - '0'); };
  constexpr float size = 132, rim = .1f;
  const float whole = Painter::TextWidth(digits, size);
  for (float side : {-1.f, 1.f}) {
    const Coat coat = coatOf(side < 0 ? digits.front() : digits.back());
    paint.Ellipse({side * std::min(20.f, whole * .3f), 46}, {27, 13},
                  {coat.body, coat.body, coat.rim, 2});
  }
  float x = -whole / 2;
  for (char digit : digits) {
    const Coat coat = coatOf(digit);
    const std::string text(1, digit);
    const float width = Painter::TextWidth(text, size);
    paint.Text(text, {x + width / 2, -1}, size, coat.rim, rim);
    paint.Text(text, {x + width / 2, -7}, size, coat.body, rim);
    x += width;
  }
  const float apart = digits.size() > 1 ? whole / 4 : 15;
  for (float side : {-1.f, 1.f}) {
    const Coat coat = coatOf(side < 0 ? digits.front() : digits.back());
    const bool isShut = face == Face::Joy || face == Face::Blink;
    if (isShut) paint.Ellipse({side * apart, -46}, {32, 33}, {coat.light, coat.body});
    Eye(paint, {side * apart, -46}, .96f, face);
  }
}

void CritterFigure(Painter& paint, int value, Face face) {
  constexpr float up = 18;  // ears reach further than feet
  auto middle = paint.Place({0, -up});
  paint.Figure("critter " + std::to_string(value) + " " + std::to_string(int(face)), {120, 150},
               [&] {
                 auto back = paint.Place({0, up});
                 Critter(paint, value, face);
               });
}

void CritterEyes(Painter& paint, int value, Face face) {
  if (value == Pip) return Eye(paint, {0, -2}, 1.2f, face);
  for (float x : {-22.f, 22.f}) Eye(paint, {x, -7}, .96f, face);
  if (value == Tumble) Eye(paint, {0, -20}, .8f, face);
}

}  // namespace app::look
