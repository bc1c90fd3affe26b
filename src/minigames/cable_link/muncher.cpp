#include "minigames/cable_link/muncher.h"

#include "minigames/cable_link/cable_link_sounds.h"

namespace minigames::cable_link {
using namespace app::look;
using namespace palette;

namespace {

constexpr Color light = 0xFFBE72_rgb, fur = 0xFF9A45_rgb, rim = 0xC9602A_rgb;
constexpr Vector2 headMiddle{0, -170};
constexpr Size head{560, 330};

void Loudspeaker(Painter& paint, Vector2 at) {
  GroundShadow(paint, at + Vector2{0, 150}, {250, 34});
  paint.RoundBox(at, {210, 300}, 30, {0x8C9BE0_rgb, 0x6C7FD0_rgb, 0x4A5AA8_rgb, 8});
  for (auto [y, wide] : {std::pair{-78.f, 96.f}, {56.f, 158.f}}) {
    const Vector2 middle = at + Vector2{0, y};
    paint.Ellipse(middle, {wide, wide}, {0x4A5AA8_rgb, 0x35407E_rgb});
    paint.Ellipse(middle, Size{1, 1} * (wide * .74f), {0x5A5C8C_rgb, 0x3B3C6E_rgb});
    paint.Ellipse(middle, Size{1, 1} * (wide * .3f), {0xB4C1F5_rgb, 0x8C9BE0_rgb});
  }
}

void Tuft(Painter& paint, Vector2 root, float degrees, float length, Color color) {
  const float turn = degrees * engine::radian;
  const Vector2 way = Vector2{std::sin(turn), -std::cos(turn)} * length;
  const Painter::Knot knots[] = {
      {root, 46, color}, {root + way * .55f, 30, color}, {root + way, 5, color}};
  paint.Polyline(knots);
}

/// Calm hair lies down, shocked hair stands on end.
void DrawFur(Painter& paint, bool isShocked) {
  const float length = isShocked ? 108 : 46;
  for (const Color color : {rim, fur}) {
    const float lower = color == rim ? 7 : 0;
    for (float side : {-1.f, 1.f})
      for (int i = 0; i < 9; i++)
        Tuft(paint, {side * (mouth.width / 2 + 4), -110 + i * 62 + lower},
             side * (isShocked ? 62 + i * 8 : 140), length, color);
    for (int degrees = -84; degrees <= 84; degrees += 12) {
      const float turn = degrees * engine::radian;
      Tuft(paint,
           headMiddle + Vector2{head.width * .47f * std::sin(turn),
                                lower - head.height * .45f * std::cos(turn)},
           degrees * (isShocked ? 1 : 1.5f), length, color);
    }
  }
  paint.RoundBox({0, 110}, {mouth.width + 44, 640}, 120, fur);
  paint.Ellipse(headMiddle, head, fur);
  paint.SoftSpot(headMiddle + Vector2{0, -70}, {520, 200}, light, .2f);
  for (float side : {-1.f, 1.f})
    paint.SoftSpot({side * 190, -222}, {100, 64}, coral.Faded(.6f), .3f);
}

constexpr Vector2 throat{0, -mouthMiddle};
constexpr Color dark = 0x3A1A45_rgb, deep = 0x5B2757_rgb;

void DrawMouth(Painter& paint) {
  paint.Figure("muncher lips", {mouth.width + 20, 720}, [&] {
    paint.RoundBox(throat, {mouth.width + 18, mouth.height + 18}, 66, {0xE8794A_rgb, rim});
    paint.RoundBox(throat, mouth, 58, {dark, deep});
  });
  // A plain ground where cables swing: nothing behind it is drawn anew with them.
  paint.Gradient(throat, {mouth.width - 116, mouth.height}, {dark, deep});
  paint.Ellipse({0, 330}, {300, 190}, {0xB04A78_rgb, 0x8A325F_rgb});
  paint.Line({0, 262}, {0, 350}, 7, 0x8A325F_rgb);
  for (float side : {-1.f, 1.f})
    paint.RoundBox({side * 35, throat.y - mouth.height / 2 + 26}, {64, 60}, 16,
                   {white, cream, creamLip, 5});
}

/// Lights that dance in its mouth.
void DrawDisco(Painter& paint, float time) {
  const Color colors[] = {sun, aqua, coral, lilac};
  for (int i = 0; i < 4; i++)
    paint.SoftSpot({90 * std::sin(time * 3 + i * 1.6f), -40 + i * 90.f}, {330, 170},
                   colors[i].Faded(.75f));
}

void DrawNotes(Painter& paint, float time) {
  for (int i = 0; i < 6; i++) {
    const float part = std::fmod(time * .7f + i / 6.f, 1.f), side = i % 2 ? 1 : -1;
    const auto place = paint.Place({side * (250 + 190 * part), -180 - 150 * part},
                                   14 * std::sin(time * 6 + i), Hop(part));
    const Color color = i % 3 ? deepAqua : coral;
    paint.Ellipse({0, 0}, {38, 30}, color, -20);
    paint.Line({15, -4}, {15, -66}, 8, color);
    paint.Curve({15, -66}, {24, -46}, {38, -40}, 8, color);
  }
}

void DrawBolts(Painter& paint, float time) {
  const auto faded = paint.Tint(white.Faded(std::clamp(2 - time * 2, 0.f, 1.f)));
  for (float degrees : {-64.f, -38.f, 38.f, 64.f}) {
    const auto place = paint.Place({degrees * 1.8f, -130}, degrees);
    for (auto [thickness, color] : {std::pair{24.f, sun}, {10.f, white}})
      paint.Polyline(std::array<Painter::Knot, 4>{{{{0, -190}, thickness, color},
                                                   {{26, -240}, thickness, color},
                                                   {{-22, -256}, thickness, color},
                                                   {{6, -330}, thickness, color}}});
  }
}

}  // namespace

void DrawStudio(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 300}, {width, 600}, {0xCDF2EC_rgb, 0xADE4DF_rgb});
  for (int row = 0; row < 6; row++)
    for (int i = 0; i * 100 < width + 100; i++)
      paint.RoundBox({i * 100.f + 50, row * 100.f + 50}, {90, 90}, 16,
                     (i + row) % 2 ? white.Faded(.3f) : (0x7CCBC8_rgb).Faded(.3f));
  paint.Gradient({middle, 660}, {width, 130}, {0xF6C98F_rgb, 0xE0A565_rgb});
  paint.Gradient({middle, 598}, {width, 8}, white.Faded(.6f));
  for (float x : {middle - 630, middle + 430, middle + 670}) Loudspeaker(paint, {x, 490});
}

// ---------------------------------------------------------------- what it feels

void Muncher::Feel(Cable& cable) {
  cable.onJackConnect.Add(this, [this](CableJack&, CableConnector* last, CableConnector&) {
    if (!last) return;  // from the start
    tickled = engine::loop.time;
    audio->Play(*GetCableLinkSounds().plugIn);
  });
  for (auto* plug : {cable.jackLeft, cable.jackRight}) {
    plugs.push_back(plug);
    plug->draggable->onPointerDown.Add(this, [this](engine::Vector3) {
      tickled = engine::loop.time;
      audio->Play(*GetCableLinkSounds().pullOut);
    });
  }
}

void Muncher::Show(bool isRight) {
  mood = isRight ? Singing : Shocked;
  since = engine::loop.time;
  audio->Play(isRight ? *app::GetSounds().right : *app::GetSounds().wrong);
  if (!isRight) audio->Play(*GetCableLinkSounds().zap);
}

// ---------------------------------------------------------------- its face

/// At the plug that moves. Without one, each eye has a will of its own.
Vector2 Muncher::Look(float side) const {
  for (const auto* plug : plugs)
    if (plug->draggable->IsDragging()) {
      const Vector2 way = (plug->node.WorldPosition() - node.WorldPosition()).Flat();
      return {way.x * 5, 16 - way.y * 2};
    }
  const float turn = float(engine::loop.time) * 1.7f * side;
  return Vector2{std::sin(turn), std::cos(turn)} * 15;
}

void Muncher::DrawEye(Painter& paint, float side) const {
  const Vector2 at{side * 84, -258};
  if (mood == Singing) return paint.Arc(at + Vector2{0, 20}, 34, 13, 0, 160, ink);
  const float wide = mood == Shocked ? 112 : 98, lift = mood == Shocked ? 8 : side * 5;
  paint.Ellipse(at + Vector2{0, 5}, Size{1, 1} * wide, rim);
  paint.Ellipse(at, Size{1, 1} * wide, {white, 0xEAF0FA_rgb});
  const Vector2 brow = at + Vector2{0, -62 - lift};
  const Vector2 slant{30, mood == Shocked ? side * 13 : -7};
  paint.Line(brow - slant, brow + slant, 15, rim);
  if (mood == Shocked) return paint.Ellipse(at, {20, 20}, ink);
  paint.Ellipse(at + Look(side), {46, 46}, ink);
  paint.Ellipse(at + Look(side) + Vector2{-9, -10}, {14, 14}, white);
}

void Muncher::Draw(Painter& paint) {
  const float time = float(engine::loop.time - since), hiccup = float(engine::loop.time - tickled);
  const bool isShocked = mood == Shocked;
  {
    const float hop = mood == Singing ? 14 * std::abs(std::sin(time * 9))
                      : hiccup < .25f ? 16 * Hop(hiccup / .25f)
                                      : 0;
    const auto place = paint.Place({isShocked && time < .6f ? 7 * std::sin(time * 70) : 0, -hop});
    if (mood == Singing) DrawNotes(paint, time);
    paint.Figure(isShocked ? "muncher shocked" : "muncher", {1060, 1000},
                 [&] { DrawFur(paint, isShocked); });
    if (isShocked) DrawBolts(paint, time);
    for (float side : {-1.f, 1.f}) DrawEye(paint, side);
  }
  DrawMouth(paint);
  if (mood == Singing) DrawDisco(paint, time);
}

}  // namespace minigames::cable_link
