// The host: a turtle whose shell is an old television.
#pragma once

#include "engine/widgets.h"

namespace minigames::bingo {
using engine::operator""_rgb;

inline constexpr engine::Color skinLight = 0xC9E88E_rgb, skin = 0x86C560_rgb,
                               skinRim = 0x4C8A45_rgb;

/// All of her that looks out of her shell, around the point between her feet.
class Turtle : public engine::Picture {
 public:
  enum class Mood { Calm, Glad, Sorry };
  void React(bool isRight) { mood = isRight ? Mood::Glad : Mood::Sorry; }
  void Draw(engine::Painter& paint) override;

 private:
  void DrawHead(engine::Painter& paint) const;
  void DrawEye(engine::Painter& paint, float side) const;

  Mood mood = Mood::Calm;
};

/// Her shell, and where its screen is.
inline constexpr engine::Size shellSize{284, 236};
inline constexpr engine::Vector2 shellPlace{0, 150}, screenPlace{0, 156};
void DrawOldShell(engine::Painter& paint, engine::Size size);
void DrawFancyShell(engine::Painter& paint, engine::Size size);

/// Balls tumble on it.
struct Screen : engine::Picture {
  void Draw(engine::Painter& paint) override;
};

inline constexpr float ballSize = 122;
/// Each in the next colour.
void DrawBall(engine::Painter& paint, size_t color, float diameter);

}  // namespace minigames::bingo
