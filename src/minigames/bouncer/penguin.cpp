#include "minigames/bouncer/penguin.h"

#include "engine/loop.h"

namespace minigames::bouncer {
using namespace app::look;
using namespace palette;

namespace {

constexpr Color coatLight = 0x5B6BB0_rgb, coat = 0x3A4686_rgb, coatRim = 0x262F63_rgb;
constexpr Color beak = 0xFFA63D_rgb, beakRim = 0xD97A1C_rgb;

struct HelmetColors {
  Color shell, stripe;
};
constexpr HelmetColors helmets[] = {
    {coral, white}, {sun, coral},        {0x4ED6A8_rgb, white}, {0xFF8FC7_rgb, 0x8C4BD9_rgb},
    {aqua, sun},    {0xB79BFF_rgb, sun}, {0xFF9A4A_rgb, white}};

void Eyes(Painter& paint, Penguin::Mood mood) {
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 21, -30};
    if (mood == Penguin::Glad || mood == Penguin::Dancing) {
      paint.Arc(eye + Vector2{0, 5}, 9, 6, 0, 160, ink);
    } else if (mood == Penguin::Dizzy) {
      for (float tilt : {-45.f, 45.f}) paint.RoundBox(eye, {22, 6}, 3, ink, tilt);
    } else {
      const bool isUpset = mood == Penguin::Upset;
      paint.Ellipse(eye, isUpset ? Size{18, 22} : Size{13, 17}, ink);
      paint.Ellipse(eye + Vector2{3, -4}, {5, 6}, white);
      if (isUpset) paint.RoundBox(eye + Vector2{0, -16}, {18, 5}, 2.5f, ink, side * 20);
    }
    paint.Ellipse({side * 38, -15}, {16, 10}, (0xFF9EAE_rgb).Faded(.8f));
  }
}

void Body(Painter& paint, Penguin::Mood mood) {
  paint.Superellipse({0, 4}, {136, 160}, 2.5f, {coatLight, coat, coatRim, 5});
  paint.Superellipse({0, 36}, {112, 88}, 2.6f, {white, 0xE6ECFA_rgb});
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 21, -28}, {50, 48}, white);
  Eyes(paint, mood);
  const Size open = mood == Penguin::Waiting ? Size{26, 15} : Size{26, 22};
  paint.Ellipse({0, -13}, open, {beak, beak, beakRim, 3});
}

}  // namespace

void DrawHelmet(Painter& paint, int look) {
  constexpr char shell[] = R"(<svg viewBox='0 0 120 70'>
    <path d='M3 66 C3 20 30 3 60 3 C90 3 117 20 117 66 Q60 50 3 66 Z' fill='#fff'/></svg>)";
  const auto& [color, stripe] = helmets[look % std::size(helmets)];
  paint.Svg(shell, {0, 4}, {120, 70}, engine::Mix(color, ink, .35f));
  paint.Svg(shell, {0, 0}, {120, 70}, color);
  paint.Curve({0, -28}, {2, -6}, {0, 20}, 18, stripe);
  paint.Ellipse({-30, -12}, {24, 12}, white.Faded(.55f), -35);
}

void Penguin::Update() {
  const float x = node.WorldPosition().x, step = std::abs(x - std::exchange(lastX, x));
  walked += step;
  haste += ((step > 0 ? 1 : 0) - haste) * std::min(1.f, float(engine::loop.delta) * 12);
}

void Penguin::Draw(Painter& paint) {
  const float time = float(engine::loop.time) + look * .7f;
  const bool isFlying = mood == Glad || mood == Upset;
  const float waddle = std::sin(walked * 7), beat = std::sin(time * 12);
  if (!isFlying && mood != Dizzy) GroundShadow(paint, {0, 86}, {124, 26});
  const float hop = mood == Dancing ? 26 * std::abs(beat) : 7 * haste * std::abs(waddle);
  const float turn = isFlying          ? 90 + 4 * std::sin(time * 30)
                     : mood == Dancing ? 12 * beat
                                       : 7 * haste * waddle;
  const auto turned = paint.Place({0, -hop}, turn);
  for (float side : {-1.f, 1.f}) {
    const float kick = isFlying ? 12 * std::sin(time * 26 + side) : 0;
    paint.Ellipse({side * 26, 82 + kick}, {44, 20}, {beak, beak, beakRim, 4});
    const float flap = isFlying || mood == Dancing
                           ? 150
                           : 24 + 5 * std::sin(time * 3) + 20 * haste * waddle * side;
    const auto shoulder = paint.Place({side * 56, 0}, -side * flap);
    paint.Ellipse({0, 28}, {26, 70}, {coatLight, coat, coatRim, 3});
  }
  paint.Figure("penguin " + std::to_string(mood * 10 + look), {150, 240}, [&] {
    Body(paint, mood);
    const auto head = paint.Place({0, -76});
    if (mood != Dizzy) DrawHelmet(paint, look);
  });
}

void DrawPuffs(Painter& paint, float seconds) {
  constexpr Color colors[] = {0xC9F59A_rgb, 0xEAF7B0_rgb, 0xA9E8A0_rgb};
  constexpr float life = .5f, speed = 600;
  for (int i = 0; i < 12; i++) {
    const float age = std::fmod(seconds + i * life / 12, life), part = age / life;
    if (age < seconds)
      paint.SoftSpot({-70 - speed * age, -30 * part}, Size{50, 46} * (.7f + part),
                     colors[i % 3].Faded(.8f * (1 - part)), .45f);
  }
}

}  // namespace minigames::bouncer
