#include "minigames/identify_suspect/line_up.h"

namespace minigames::identify_suspect {
using namespace app::look;
using namespace palette;
using engine::Mix;

// ---------------------------------------------------------------- the station

void DrawStation(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 300}, {width, 600}, {0xF6D27E_rgb, 0xFFE9B4_rgb});
  for (int i = 0; i < 5; i++) {
    const float y = 176.f + i * 82;
    paint.Gradient({middle, y}, {width, i % 2 ? 3.f : 7.f}, (0xB97B35_rgb).Faded(.55f));
    for (float side : {-1.f, 1.f})
      paint.Text(std::to_string(180 - i * 20), {middle + side * (middle - 52), y - 22}, 40,
                 (0xB97B35_rgb).Faded(.7f));
  }
  paint.Gradient({middle, 655}, {width, 140}, {0x8C6BB1_rgb, 0x6A4C93_rgb});
  paint.Gradient({middle, 588}, {width, 14}, {white, 0xE9DDF5_rgb});
  for (int i = -10; i <= 10; i++)
    paint.Line({middle + i * 100, 600}, {middle + i * 150, 730}, 3, (0x4F3676_rgb).Faded(.4f));
  for (float side : {-1.f, 1.f}) {  // who looks for them
    const auto paper = paint.Place({middle + side * (middle - 40), 470}, side * 5);
    paint.RoundBox({0, 0}, {150, 180}, 8, {white, cream, creamLip, 4});
    paint.Emoji("🍪", {0, 10}, 96);
    paint.Text("?", {0, -58}, 48, coral);
  }
}

void DrawSpotlight(Painter& paint) {
  const Painter::Knot beam[] = {{{0, -560}, 60, white.Faded(.15f)},
                                {{0, 0}, 210, white.Faded(.55f)}};
  paint.Polyline(beam);
  paint.Ellipse({0, 8}, {220, 50}, white.Faded(.7f));
}

void DrawNumberBoard(Painter& paint) {
  paint.SoftBox({0, 8}, {164, 92}, 14, 10, ink.Faded(.3f));
  paint.RoundBox({0, 0}, {168, 92}, 14, {white, cream, creamLip, 5});
}

// ---------------------------------------------------------------- a raccoon

namespace {

constexpr Color furLight = 0xC9CEDD_rgb, fur = 0x9AA3BC_rgb, furRim = 0x6A7390_rgb;
constexpr Color mask = 0x4A4F6B_rgb;

struct Disguise {
  Color light, cloth, rim;
};
constexpr Disguise disguises[] = {{0xE8C38C_rgb, 0xCB9A5B_rgb, 0x94683A_rgb},
                                  {0x7FD0C2_rgb, 0x45A79B_rgb, 0x2C7870_rgb},
                                  {0xF09AB0_rgb, 0xD4688A_rgb, 0x9C4264_rgb}};

void Hat(Painter& paint, int disguise) {
  const auto& [light, cloth, rim] = disguises[disguise];
  if (disguise == 0) {
    paint.RoundBox({0, -74}, {104, 58}, 24, {light, cloth});
    paint.RoundBox({0, -56}, {104, 16}, 4, rim);
    paint.Ellipse({0, -46}, {186, 30}, {light, cloth, rim, 5});
  } else if (disguise == 1) {
    paint.RoundBox({0, -66}, {136, 62}, 31, {light, cloth});
    paint.Ellipse({0, -100}, {34, 34}, white);
    paint.RoundBox({0, -44}, {150, 26}, 13, {white, 0xE3ECF7_rgb, rim, 3});
  } else {
    paint.RoundBox({0, -92}, {94, 98}, 10, {light, cloth});
    paint.RoundBox({0, -58}, {94, 18}, 3, sun);
    paint.Ellipse({0, -46}, {160, 28}, {light, cloth, rim, 5});
  }
}

void Moustache(Painter& paint, int disguise, float tilt) {
  const auto turned = paint.Place({0, 26}, tilt);
  const float curl = disguise == 1 ? -16 : disguise == 2 ? 12 : 3;
  for (float side : {-1.f, 1.f}) {
    const Painter::Knot half[] = {{{0, 0}, 17, 0x5E3A2A_rgb},
                                  {{side * 26, 6}, 18, 0x5E3A2A_rgb},
                                  {{side * 50, 4 + curl}, 5, 0x5E3A2A_rgb}};
    paint.Polyline(half);
  }
}

void Eyes(Painter& paint, Raccoon::Mood mood, Vector2 look) {
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 30, -8};
    paint.Ellipse(eye, {58, 48}, mask, side * 12);
    if (mood == Raccoon::Relieved) {
      paint.Arc(eye + Vector2{0, 5}, 13, 6, 0, 150, white);
      continue;
    }
    const float pupil = mood == Raccoon::Caught ? 10 : 17;
    paint.Ellipse(eye, {32, 34}, white);
    paint.Ellipse(eye + look, {pupil, pupil * 1.1f}, ink);
    if (mood == Raccoon::Hurt) paint.Ellipse(eye + Vector2{side * 6, 26}, {10, 15}, 0x7FD0F2_rgb);
  }
}

}  // namespace

void Raccoon::Draw(Painter& paint) {
  const float time = float(engine::loop.time - since), all = float(engine::loop.time) + disguise;
  const auto& [light, cloth, rim] = disguises[disguise];
  Vector2 at{0, 0};
  if (mood == Escaping) at = {220 * std::max(0.f, time - .9f), -16 * std::abs(std::sin(time * 8))};
  if (mood == Relieved) at.y = -14 * Hop(std::fmod(time, .6f) / .6f);
  const auto place = paint.Place(at, mood == Escaping ? 5 * std::sin(time * 8) : 0);
  GroundShadow(paint, {0, 2 - at.y}, {190, 36});
  // Its tail gives it away.
  for (int i = 0; i < 5; i++)
    paint.Ellipse({84.f + i * 13, -44.f - i * 22}, {46, 36}, i % 2 ? mask : fur, -50);
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 34, -6}, {54, 26}, {mask, ink});
  paint.RoundBox({0, -108}, {166, 200}, 48, {light, cloth, rim, 6});
  if (mood == Caught) {  // the coat opens
    paint.RoundBox({0, -104}, {112, 176}, 34, {furLight, fur});
    for (int i = 0; i < 5; i++) {
      const float fall = std::clamp(time * 1.6f - i * .14f, 0.f, 1.f);
      const float y = -150 + i * 22.f + (142 - i * 22) * fall * fall;
      paint.Emoji("🍪", {(i - 2) * (18 + 40 * fall), y}, 54, i * 40 + 120 * fall);
    }
  } else {
    paint.Line({0, -192}, {0, -20}, 4, rim);
    for (float y : {-150.f, -60.f}) paint.Ellipse({14, y}, {13, 13}, rim);
  }
  const float raised = mood == Caught ? 1 : 0;
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * (84 + 16 * raised), -108 - 96 * raised}, {40, 40}, {mask, ink});

  const auto head = paint.Place({0, -244 + 3 * std::sin(all * 2.4f)}, mood == Hurt ? 8.f : 0);
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 56, -44}, {46, 46}, {furLight, fur, furRim, 4});
    paint.Ellipse({side * 56, -44}, {24, 24}, 0xF2B4B8_rgb);
  }
  paint.Superellipse({0, 0}, {152, 122}, 2.4f, {furLight, fur, furRim, 5});
  paint.Ellipse({0, 26}, {92, 58}, {white, 0xEFF2F8_rgb});
  const float aside = std::sin(all * 1.3f) > 0 ? 8 : -8;
  Eyes(paint, mood,
       mood == Waiting    ? Vector2{aside, 2}
       : mood == Escaping ? Vector2{-9, 0}
                          : Vector2{0, 3});
  paint.Ellipse({0, 10}, {26, 20}, ink);
  if (mood == Caught || mood == Hurt)
    paint.Ellipse({0, 44}, {24, 18}, ink);
  else
    paint.Arc({0, 34}, 13, 5, 180, 120, ink);
  Moustache(paint, disguise, mood == Caught ? 32 : 0);
  const auto lifted = paint.Place({0, mood == Caught ? -34 * std::min(1.f, time * 5) : 0},
                                  mood == Caught ? -14.f : 0);
  Hat(paint, disguise);
}

}  // namespace minigames::identify_suspect
