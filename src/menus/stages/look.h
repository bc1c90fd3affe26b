// What the screens of a run are drawn with: the sky above the clouds, the balloon with its pilot,
// and who flies along. Each function draws around the origin.
#pragma once

#include "app/look/critters.h"
#include "app/look/widgets.h"

namespace menus::stages {
using app::look::AddDrawing;
using app::look::Color;
using app::look::Painter;
using app::look::Size;
using app::look::Vector2;
using app::look::WideButton;
using engine::operator""_rgb;

namespace colors {
inline constexpr Color lightLilac = 0xC6BCFA_rgb, lilac = 0x9C8DF0_rgb, deepLilac = 0x6757CC_rgb,
                       lilacLip = 0x4E3FA8_rgb;
inline constexpr Color lightDrop = 0xBDEE86_rgb, drop = 0x8FD14F_rgb, dropRim = 0x5EA52B_rgb;
}  // namespace colors

/// Canvases of a run stand in front of any mini-game.
constexpr int transitionOrder = 300;

/// From -1 to 1 and back in so many seconds, for whatever floats.
float Wave(double seconds, float shift = 0);

// ---------------------------------------------------------------- places

/// The sky above the clouds, which can rise over a mini-game: so far it reaches beyond the screen,
/// with a rim of clouds. Nobody touches what it hides.
constexpr float skyRim = 170;
struct Sky : engine::Picture {
  Sky() { isTouchable = true; }
  void Draw(Painter& paint) override;
  bool Covers(Vector2 point) const override;
};
/// One cloud that drifts by.
void PassingCloud(Painter& paint);
/// Light that turns behind whoever has won.
void Sunburst(Painter& paint, float radius, Color color);

// ---------------------------------------------------------------- those who feel

enum class Feeling { Calm, Laughing, Surprised, Brave, Sorry };

/// The drop as a pilot: 190 wide and 150 high, around the middle of its body.
struct Pilot : engine::Picture {
  Feeling feeling = Feeling::Calm;
  Vector2 look;    // where its eyes are, from -1 to 1; up is negative
  float arms = 0;  // from hanging to raised, 0 to 1
  bool hasGoggles = false, hasPlaster = false;
  float goggles = 0;   // from the forehead, 0, down to the eyes, 1
  bool blinks = true;  // now and then
  void Draw(Painter& paint) override;
};

/// A life: 160 wide and 150 high. Its knot, where the string begins, is 84 below.
struct HeartBalloon : engine::Picture {
  Feeling feeling = Feeling::Calm;
  void Draw(Painter& paint) override;
};

/// A step that was played, 56 wide.
void Droplet(Painter& paint, bool isRight);
/// One of four who are glad with the hero, as large.
void Friend(Painter& paint, int which);
extern const app::look::Coat coats[4];  // of the friends
/// The same in a balloon of its own, 110 wide and 200 high.
void TinyBalloon(Painter& paint, int which);

// ---------------------------------------------------------------- things

void Basket(Painter& paint);
/// Where the hero stands after a run.
void Podium(Painter& paint, Size size, bool isWon);

}  // namespace menus::stages
