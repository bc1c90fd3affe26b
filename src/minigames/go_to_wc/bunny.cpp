#include "minigames/go_to_wc/bunny.h"

namespace minigames::go_to_wc {
using namespace app::look;
using namespace palette;
using Mood = WCPlayer::Mood;

namespace {

constexpr Color light = 0xFFB6D2_rgb, body = 0xF587B2_rgb, rim = 0xC65889_rgb;
constexpr Fill fur{light, body, rim, 4};

void Eye(Painter& paint, float side, Mood mood) {
  auto place = paint.Place({side * 20, -9});
  if (mood == Mood::Relieved) return paint.Arc({0, 6}, 11, 6, 0, 150, ink);
  if (mood == Mood::Fallen) {  // squeezed shut
    for (float lid : {-1.f, 1.f}) paint.Line({side * 11, lid * 10}, {side * -9, 0}, 6, ink);
    return;
  }
  paint.Ellipse({0, 0}, {30, 33}, white);
  paint.Ellipse({side * -3, 3}, {17, 19}, ink);
  paint.Ellipse({side * -3 - 3, -2}, {7, 7}, white);
  paint.Line({-side * 9, -21}, {side * 13, -13}, 6, rim);
}

void Face(Painter& paint, Mood mood) {
  for (float side : {-1.f, 1.f}) {
    paint.SoftSpot({side * 35, 13}, {26, 18}, coral.Faded(mood == Mood::Fallen ? 1 : .6f));
    Eye(paint, side, mood);
  }
  if (mood == Mood::Relieved) {
    paint.Ellipse({0, 18}, {30, 22}, ink);
    paint.Ellipse({0, 24}, {17, 9}, coral);
  } else {
    paint.Ellipse({0, 20}, {15, 13}, ink);
  }
  for (float x : {-4.2f, 4.2f})
    paint.RoundBox({x, mood == Mood::Relieved ? 11.f : 15.f}, {8, 8}, 3, white);
}

}  // namespace

void BunnySide::Draw(Painter& paint) {
  const float time = engine::loop.time;
  const Mood mood = walker->GetMood();
  const bool runs = walker->IsMoving() && mood == Mood::Urgent;
  const bool dances = !runs && mood == Mood::Urgent;  // from one foot to the other
  const float swing = runs ? std::sin(time * 22) : dances ? std::sin(time * 16) : 0;
  const float lift = runs ? 10 * std::abs(swing) : 0;

  for (float side : {-1.f, 1.f}) {
    const float up = std::max(0.f, side * swing) * (runs ? 20 : 9);
    const float x = dances ? side * 9 : side * 20;
    paint.Ellipse({x, -8 - up}, {30, 17}, {body, body, rim, 3});
  }
  auto place = paint.Place({dances ? 3 * swing : 0, -54 - lift}, swing * (runs ? 6 : 4));
  for (float side : {-1.f, 1.f}) {
    const float flap = side * (runs ? 16 + 12 * std::cos(time * 22) : 10 + 3 * swing);
    auto ear = paint.Place({side * 19, -34}, flap);
    paint.Ellipse({0, -28}, {26, 66}, fur);
    if (hasFace) paint.Ellipse({0, -27}, {12, 44}, 0xFFD9E7_rgb);
  }
  if (runs || mood == Mood::Fallen)  // its arms fly
    for (float side : {-1.f, 1.f})
      paint.Line({side * 38, 6}, {side * 60, -10 - side * 16 * swing}, 15, body);
  paint.RoundBox({0, 0}, {96, 88}, 42, {light, body, rim, 6});
  if (dances)  // holds on to itself
    for (float side : {-1.f, 1.f})
      paint.Curve({side * 44, 4}, {side * 50, 26}, {side * 30, 30}, 14, {body});
  if (hasFace) return Face(paint, mood);
  paint.Ellipse({-29, -27}, {18, 10}, white.Faded(.6f), -32);
  paint.Ellipse({4 * swing, 22}, {34, 32}, {white, 0xFFF0F6_rgb, 0xE9B9CD_rgb, 4});
}

}  // namespace minigames::go_to_wc
