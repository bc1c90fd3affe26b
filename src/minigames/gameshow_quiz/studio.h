// The television studio: a stage full of lights, the desk with its buttons, and who watches.
#pragma once

#include "app/look/kit.h"
#include "engine/canvas.h"

namespace minigames::gameshow_quiz {
using engine::operator""_rgb;

inline constexpr engine::Color paleGold = 0xFFE08A_rgb, gold = 0xFFB930_rgb,
                               darkGold = 0xD07A1A_rgb;

/// A point of the screen, from the middle of its upper edge, as a canvas counts.
constexpr engine::Vector2 FromTop(float x, float y) { return {x, engine::Canvas::height / 2 - y}; }

/// Where the host and his desk stand: the timer needs the room on their right.
struct StagePlace {
  float middle;    // from the middle of the screen
  float deskSize;  // there is more of it on a wide screen
  explicit StagePlace(float width);
};

/// From the upper left corner of the screen, as all places.
void DrawStudio(engine::Painter& paint, float width);
/// From its lamp downwards.
void DrawBeam(engine::Painter& paint);
extern const engine::Sprite glitter;

inline constexpr engine::Size buttonSize{160, 132};
inline constexpr float buttonDistance = 172;
struct Desk : engine::Picture {
  void Draw(engine::Painter& paint) override;
};
/// Before it was tapped, and after that. Those that nobody tapped are idle in the end.
extern const engine::Sprite openButton, rightButton, wrongButton, idleButton;

/// The heads of those who sit before the stage, from behind. They stand for the whole screen,
/// around the middle of its lower edge.
struct Audience : engine::Picture {
  float cheer = 0, duck = 0;  // from 0 to 1: they hop with their arms in the air, or hide
  void Draw(engine::Painter& paint) override;
};

/// All over the screen, around its middle.
void DrawMoney(engine::Painter& paint, float seconds);

}  // namespace minigames::gameshow_quiz
