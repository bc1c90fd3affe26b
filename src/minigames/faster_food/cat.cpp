#include "minigames/faster_food/cat.h"

#include "minigames/faster_food/sushi_bar.h"

namespace minigames::faster_food {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

struct Coat {
  Color light, fur, rim, muzzle, iris, line;
};

constexpr Color red = 0xE8453C_rgb, redRim = 0xB32C2C_rgb, gold = 0xFFD35C_rgb;
constexpr Color pink = 0xFF9DB0_rgb;

constexpr Coat coats[Cat::guests] = {
    {white, 0xFFF6EA_rgb, 0xDCC9B8_rgb, white, 0x7CCB6B_rgb, ink},                  // lucky
    {0xFFC27A_rgb, 0xFFA64F_rgb, 0xD97A2B_rgb, 0xFFF1DC_rgb, 0x66BF6A_rgb, ink},    // cook
    {0xB5C6E2_rgb, 0x93A9CF_rgb, 0x6A80AB_rgb, 0xF0F5FF_rgb, 0xFFC94D_rgb, ink},    // wrestler
    {0x5D5A78_rgb, 0x45425F_rgb, 0x2C2A44_rgb, 0x8D8AA8_rgb, 0xF7E15A_rgb, white},  // ninja
    {0xFFF3DF_rgb, 0xF4DFC2_rgb, 0xC8A783_rgb, 0x9A7460_rgb, 0x6CC4F0_rgb, ink},    // granny
    {0xFFE3EA_rgb, 0xFFCBD8_rgb, 0xE09AAF_rgb, white, 0x9A7BE0_rgb, ink},           // dancer
    {0x6F7183_rgb, 0x4F5166_rgb, 0x33354A_rgb, white, 0x8EE08A_rgb, white},         // gentleman
    {0xC79A72_rgb, 0xAA7B55_rgb, 0x7D5536_rgb, 0xF7E6D2_rgb, 0xFFC94D_rgb, ink},    // samurai
    {0xDACBF7_rgb, 0xC2AEEB_rgb, 0x947EC6_rgb, white, 0x5FC2D8_rgb, ink},           // baby
    {0xFFE59B_rgb, 0xFFD36B_rgb, 0xD79F35_rgb, 0xFFF9E6_rgb, 0x4FAF9B_rgb, ink},    // fisher
};
enum Guest { Lucky, Cook, Wrestler, Ninja, Granny, Dancer, Gentleman, Samurai, Baby, Fisher };

void Stripes(Painter& paint, Color color) {
  for (float x : {-18.f, 0.f, 18.f})
    paint.RoundBox({x, x == 0 ? -80.f : -77.f}, {9, x == 0 ? 30.f : 22.f}, 4.5f, color, x * .6f);
  for (float side : {-1.f, 1.f})
    for (float y : {20.f, 38.f}) paint.RoundBox({side * 70, y}, {24, 8}, 4, color, side * 12);
}

void Ear(Painter& paint, int guest, float side, bool isDown) {
  const Coat& coat = coats[guest];
  const Color fur = guest == Granny              ? 0x8A6653_rgb
                    : guest == Lucky && side < 0 ? 0xFFA64F_rgb
                                                 : coat.light;
  const auto place = paint.Transform(engine::Matrix::Placed(
      {side * 48, isDown ? -66.f : -74.f},
      engine::Quaternion::Euler(0, 0, side * (isDown ? 70 : 8)), {side, 1, 1}));
  constexpr char shape[] = R"(<svg viewBox='0 0 64 76'>
    <path d='M3 72 C0 44 6 16 20 6 C24 3 28 4 31 8 C46 24 58 46 62 72 Z' fill='#fff'/></svg>)";
  paint.Svg(shape, {0, -13}, {64, 76}, coat.rim);
  paint.Svg(shape, {0, -10}, {58, 68}, fur);
  paint.Svg(shape, {0, -2}, {34, 44}, pink);
}

void Fur(Painter& paint, int guest) {
  const Coat& coat = coats[guest];
  paint.Superellipse({0, 0}, {162, 176}, 2.5f, {coat.light, coat.fur, coat.rim, 6});
  if (guest == Lucky) {
    const auto inside = paint.Inside([&] { paint.Superellipse({0, 0}, {160, 174}, 2.5f, white); });
    paint.Ellipse({-52, -70}, {84, 66}, 0xFFB562_rgb, -20);
    paint.Ellipse({72, 34}, {54, 76}, 0x6B5B5E_rgb, 12);
  }
  if (guest == Cook || guest == Samurai) Stripes(paint, Mix(coat.fur, coat.rim, .75f));
  if (guest == Granny) paint.Ellipse({0, -8}, {112, 72}, (0xA88069_rgb).Faded(.55f));
  if (guest == Gentleman) paint.Ellipse({0, 66}, {84, 60}, white);
  paint.Ellipse({-40, -62}, {34, 16}, white.Faded(guest == Ninja ? .18f : .4f), -28);
}

void Costume(Painter& paint, int guest, bool isSad) {
  const auto band = [&](Color color, Color rim) {
    paint.RoundBox({0, -56}, {146, 21}, 9, {color, color, rim, 4});
  };
  switch (guest) {
    case Lucky:
      paint.RoundBox({0, 44}, {124, 15}, 7, {red, red, redRim, 3});
      paint.Ellipse({0, 56}, {25, 25}, {0xFFE79A_rgb, gold, 0xC98E22_rgb, 3});
      paint.RoundBox({0, 59}, {13, 4}, 2, 0x8A5A12_rgb);
      break;
    case Cook:
      band(white, 0xC9D2E6_rgb);
      paint.Ellipse({0, -55}, {17, 17}, red);
      break;
    case Wrestler:
      paint.Ellipse({0, -80}, {78, 34}, {0x4A4663_rgb, 0x36334D_rgb});
      paint.RoundBox({0, -96}, {24, 26}, 10, 0x36334D_rgb);
      paint.RoundBox({0, -94}, {30, 9}, 4, white);
      paint.Ellipse({0, -109}, {44, 22}, {0x5A5676_rgb, 0x36334D_rgb});
      break;
    case Ninja:
      band(red, redRim);
      paint.RoundBox({0, -55}, {42, 17}, 5, {0xE6EBF7_rgb, 0xB4BED4_rgb});
      paint.RoundBox({80, -46}, {36, 12}, 5, red, 24);
      paint.RoundBox({78, -32}, {34, 12}, 5, redRim, 50);
      break;
    case Granny:
      for (float side : {-1.f, 1.f}) paint.Arc({side * 33, -18}, 25, 5, 0, 360, 0xD9483F_rgb);
      paint.RoundBox({0, -21}, {16, 5}, 2, 0xD9483F_rgb);
      break;
    case Dancer:
      for (int i = 0; i < 5; i++) {
        const float turn = i * 72 * engine::radian;
        paint.Ellipse({52 + 14 * std::sin(turn), -70 - 14 * std::cos(turn)}, {21, 21},
                      {0xFF7FA0_rgb, 0xF0557F_rgb});
      }
      paint.Ellipse({52, -70}, {14, 14}, gold);
      break;
    case Gentleman:
      for (float side : {-1.f, 1.f})
        paint.Ellipse({side * 19, 48}, {34, 25}, {0x53C7D6_rgb, aqua, deepAqua, 3}, side * 14);
      paint.Ellipse({0, 48}, {14, 16}, deepAqua);
      break;
    case Samurai:
      paint.RoundBox({4, -100}, {20, 38}, 9, {0x5A463F_rgb, 0x2E2322_rgb}, 20);
      paint.RoundBox({0, -88}, {26, 10}, 4, red);
      for (float side : {-1.f, 1.f})
        if (!isSad) paint.RoundBox({side * 33, -48}, {36, 10}, 5, 0x4A2F20_rgb, side * -16);
      break;
    case Baby:
      paint.Ellipse({0, 58}, {80, 46}, {white, cream, 0xC9BFE3_rgb, 3});
      paint.Ellipse({-3, 57}, {30, 16}, coral);
      paint.Ellipse({15, 57}, {12, 16}, coral);
      break;
    case Fisher:
      paint.Ellipse({0, -68}, {156, 34}, {0xE7BE74_rgb, 0xD2A04F_rgb, 0xA87730_rgb, 4});
      paint.Ellipse({0, -84}, {88, 54}, {0xF5D594_rgb, 0xE0B25E_rgb});
      paint.RoundBox({0, -72}, {88, 12}, 5, red);
      break;
  }
}

/// All but its eyes and its mouth.
void Body(Painter& paint, int guest, bool isSad) {
  const Coat& coat = coats[guest];
  for (float side : {-1.f, 1.f}) Ear(paint, guest, side, isSad);
  Fur(paint, guest);
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 56, 9}, {28, 18}, pink.Faded(.7f));
    for (float y : {4.f, 14.f})
      paint.RoundBox({side * 80, y}, {34, 3}, 1.5f, coat.line.Faded(.45f), side * (y - 9) * 1.6f);
  }
  Costume(paint, guest, isSad);
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 13, 15}, {36, 28}, coat.muzzle);
}

// The face: ellipses first, then the rest, since neighbours of a kind are drawn together.

void Eyes(Painter& paint, const Cat& cat) {
  const Coat& coat = coats[cat.guest];
  const Vector2 places[] = {{-33, -18}, {33, -18}};
  if (cat.mood == Mood::Happy) {
    for (const Vector2 at : places) paint.Arc({at.x, at.y + 8}, 14, 7, 0, 150, coat.line);
    return;
  }
  if (cat.isBlinking) {
    for (const Vector2 at : places) paint.Arc({at.x, at.y - 8}, 13, 6, 180, 110, coat.line);
    return;
  }
  const float wide = 1 + .14f * cat.mouth;
  for (const Vector2 at : places) {
    paint.Ellipse(at, Size{34, 36} * wide, coat.line == white ? coat.rim : coat.line);
    paint.Ellipse(at, Size{29, 31} * wide, coat.iris);
    const Vector2 pupil = at + cat.gaze;
    paint.Ellipse({pupil.x, pupil.y + 1}, Size{18, 24} * wide, ink);
    paint.Ellipse({pupil.x - 4, pupil.y - 6}, {9, 9}, white);
  }
  if (cat.mood != Mood::Sad) return;
  for (const Vector2 at : places) {  // lids that hang outwards
    const float side = at.x < 0 ? -1 : 1;
    paint.RoundBox({at.x + side * 3, at.y - 19}, {46, 17}, 6, coat.fur, side * 20);
    paint.RoundBox({at.x - side * 2, at.y - 27}, {28, 6}, 3, coat.line, side * 22);
  }
}

void Mouth(Painter& paint, const Cat& cat) {
  const Color line = cat.guest == Granny ? 0x55382C_rgb : ink;
  const float chews = cat.chewing * std::abs(std::sin(cat.chewing * 14));
  const float open = std::max({cat.mouth, .35f * chews, cat.mood == Mood::Happy ? .3f : 0});
  paint.Ellipse({0, 7}, {17, 12}, {pink, 0xF27B93_rgb});
  if (open > .05f) {
    paint.Ellipse({0, 20 + 12 * open}, {28 + 12 * open, 12 + 32 * open}, 0x8E2F43_rgb);
    paint.Ellipse({0, 25 + 22 * open}, {20 + 8 * open, 4 + 18 * open}, 0xFF8C9C_rgb);
  } else if (cat.mood == Mood::Sad) {
    paint.Arc({0, 32}, 11, 5, 0, 130, line);
  } else {
    for (float side : {-1.f, 1.f}) paint.Arc({side * 8, 14}, 8, 4.5f, 180, 150, line);
  }
}

/// Full of what it chews, or of far too much.
void Cheeks(Painter& paint, const Cat& cat) {
  const Coat& coat = coats[cat.guest];
  const float full = cat.isStuffed ? 1 : std::min(1.f, cat.chewing * 3);
  const Color color = cat.isStuffed ? 0x9CCB5A_rgb : pink.Faded(.7f);
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 54, 12}, Size{46, 42} * full, {coat.light, coat.fur, coat.rim, 3});
    paint.Ellipse({side * 56, 9}, Size{28, 18} * full, color);
  }
}

void Tears(Painter& paint, float seconds) {
  for (int i = 0; i < 2; i++) {
    const float time = std::fmod(seconds + i * .55f, 1.1f);
    const Vector2 at{i ? 40.f : -40.f, 4 + 70 * time * time};
    paint.Ellipse(at, Size{13, 18} * std::min(1.f, time * 5), {0xBFEBFF_rgb, 0x5FC0EE_rgb});
  }
}

}  // namespace

void Cat::Draw(Painter& paint) {
  // It sits on its stool behind the counter, and moves from there.
  const float size = guest == Baby ? .86f : 1, round = isStuffed ? .17f : 0;
  const auto seat = paint.Transform(
      engine::Matrix::Placed({0, 70}, engine::Quaternion::Euler(0, 0, lean),
                             {size * (1 - stretch + round), size * (1 + stretch), 1}));
  const auto place = paint.Place({0, -70});
  const bool isSad = mood == Mood::Sad;
  const std::string name = (isSad ? "sad cat " : "sushi cat ") + std::to_string(guest);
  paint.Figure(name, {230, 270}, [&] { Body(paint, guest, isSad); });
  if (chewing > 0 || isStuffed) Cheeks(paint, *this);
  Eyes(paint, *this);
  Mouth(paint, *this);
  if (isStuffed) {  // no more room
    const auto lips = paint.Place({0, 32}, 0, .56f);
    DrawSushi(paint);
  }
  if (isSad) Tears(paint, seconds);
}

void Cat::DrawPaws(Painter& paint) const {
  const Coat& coat = coats[guest];
  for (float side : {-1.f, 1.f}) {
    const float raised = side < 0 ? leftPaw : rightPaw;
    const Vector2 at{side * (44 + 42 * raised), 66 - 78 * raised};
    if (raised > .2f) {
      paint.Line({side * 64, 48}, {at.x, at.y + 4}, 38, coat.rim);
      paint.Line({side * 64, 46}, at, 32, coat.fur);
    }
    const auto place = paint.Place(at);
    paint.Figure("sushi paw " + std::to_string(guest), {52, 48}, [&] {
      paint.Ellipse({0, 0}, {44, 36}, {coat.light, coat.fur, coat.rim, 4});
      for (float toe : {-7.f, 7.f}) paint.RoundBox({toe, 6}, {3.5f, 11}, 1.7f, coat.rim);
    });
  }
}

}  // namespace minigames::faster_food
