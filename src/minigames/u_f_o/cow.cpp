#include "minigames/u_f_o/cow.h"

namespace minigames::u_f_o {
using namespace app::look;
using namespace palette;

namespace {

struct Hide {
  Color light, body, rim, spots, muzzle, nostrils;
};
constexpr Hide earthly{0xFFFCF4_rgb, 0xF7E9DC_rgb, 0xC9AFB5_rgb,
                       0xB8705A_rgb, 0xFFC0BE_rgb, 0xD9828A_rgb};
constexpr Hide spacy{0xC9F7B0_rgb, 0x8FDC8A_rgb, 0x4FA873_rgb,
                     0x7E63CF_rgb, 0xE9FFD0_rgb, 0x6DBB78_rgb};

void Horns(Painter& paint, const Hide& hide, bool isFromSpace) {
  for (float side : {-1.f, 1.f}) {
    if (!isFromSpace) {
      paint.Curve({side * 36, -118}, {side * 54, -122}, {side * 52, -142}, 13, 0xE9C98F_rgb);
      continue;
    }
    paint.Curve({side * 26, -118}, {side * 28, -146}, {side * 48, -154}, 7, hide.rim);
    paint.Ellipse({side * 50, -155}, {22, 22}, {0xFFE98F_rgb, sun, 0xE58A12_rgb, 2});
  }
}

void Body(Painter& paint, const Hide& hide, bool isFromSpace) {
  const Fill fur{hide.light, hide.body, hide.rim, 4};
  for (float side : {-1.f, 1.f}) {
    paint.RoundBox({side * 36, -14}, {32, 34}, 10, fur);
    paint.RoundBox({side * 36, -4}, {34, 14}, 6, {0x7B5A68_rgb, 0x5B4257_rgb});
    paint.Ellipse({side * 84, -96}, {52, 30}, fur, side * 16);
    paint.Ellipse({side * 84, -95}, {32, 15}, hide.muzzle, side * 16);
  }
  Horns(paint, hide, isFromSpace);
  paint.Superellipse({0, -72}, {150, 116}, 2.6f, {hide.light, hide.body, hide.rim, 6});
}

/// They stay on the cow, unless something frightens it out of its spots.
void Spots(Painter& paint, Color color, float jumped) {
  constexpr struct {
    Vector2 at;
    Size size;
    float degrees;
    Vector2 way;
  } spots[] = {{{-38, -92}, {52, 58}, 20, {-52, -66}},
               {{50, -60}, {26, 36}, -16, {74, -26}},
               {{6, -120}, {30, 14}, 0, {0, -62}},
               {{-58, -46}, {20, 22}, 0, {-64, 8}}};
  for (auto& [at, size, degrees, way] : spots)
    paint.Ellipse(at + way * jumped, size, color, degrees + 50 * jumped);
}

void Eye(Painter& paint, float x, const Cow& cow, Color rim) {
  if (cow.mood == Cow::Happy) return paint.Arc({x, -84}, 13, 7, 0, 150, ink);
  const bool isShocked = cow.mood == Cow::Shocked;
  const Size white = isShocked ? Size{40, 46} : Size{32, 36};
  const float pupil = isShocked ? 12 : 20;
  const Vector2 at = Vector2{x, -90} + Vector2{cow.look.x, -cow.look.y} * 6;
  paint.Ellipse({x, -90}, {white.width + 6, white.height + 6}, rim);
  paint.Ellipse({x, -90}, white, palette::white);
  paint.Ellipse(at, {pupil, pupil * 1.1f}, ink);
  paint.Ellipse(at + Vector2{-4, -5}, Size{1, 1} * (pupil * .35f), palette::white);
}

}  // namespace

void Cow::Draw(Painter& paint) {
  const Hide& hide = isFromSpace ? spacy : earthly;
  const bool hasSpots = spots == 0;
  const auto draw = [&] {
    const auto feet = paint.Place({0, 80});
    Body(paint, hide, isFromSpace);
    if (hasSpots) Spots(paint, hide.spots, 0);
    paint.Ellipse({0, -48}, {96, 52}, {hide.muzzle, hide.muzzle, hide.nostrils, 3});
    for (float x : {-22.f, 22.f}) paint.Ellipse({x, -56}, {10, 13}, hide.nostrils);
  };
  {
    const auto middle = paint.Place({0, -80});
    paint.Figure(std::string(isFromSpace ? "space cow" : "cow") + (hasSpots ? "" : ", white"),
                 {230, 180}, draw);
  }
  if (!hasSpots) Spots(paint, hide.spots, spots);
  for (float x : {-33.f, 33.f}) Eye(paint, x, *this, hide.rim);
  const Vector2 mouth{chewing * 7, -38};
  if (mood == Watching) return paint.Arc(mouth - Vector2{0, 12}, 13, 5, 180, 120, ink);
  paint.Ellipse(mouth, mood == Happy ? Size{36, 24} : Size{26, 32}, ink);
  paint.Ellipse(mouth + Vector2{0, 6}, {18, 10}, coral);
}

}  // namespace minigames::u_f_o
