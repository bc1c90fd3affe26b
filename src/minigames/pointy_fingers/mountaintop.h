// A rock above the clouds at dawn, the orangutan who exercises on it, and its lanterns.
#pragma once

#include "app/look/widgets.h"

namespace minigames::pointy_fingers {
using engine::operator""_rgb;

inline constexpr engine::Vector2 sunPlace{-83, -240};  // from the screen's middle, upwards
void DrawDawn(engine::Painter& paint, float width);
// What is left of it when the sun rises.
void DrawSun(engine::Painter& paint);
void DrawPeaks(engine::Painter& paint, float width);
void DrawRain(engine::Painter& paint, float seconds);
/// Around the middle of its top. There is room for two numbers on it.
void DrawRock(engine::Painter& paint);

/// Each side has a colour: that of the hand and of its numbers. The left one is first.
inline constexpr engine::Color sides[] = {0xDE5246_rgb, 0x2C7AB6_rgb};

struct Lantern : engine::Picture {
  static constexpr float radius = 42;
  const int side;
  bool glows = false;
  explicit Lantern(int side) : side(side) {}
  void Draw(engine::Painter& paint) override;
};

/// Hangs down from its shoulder. The elbow trails behind when it swings.
class LongArm : public engine::Picture {
 public:
  static constexpr float length = 222;
  explicit LongArm(int side) : side(side) {}
  void LateUpdate() override;
  void Draw(engine::Painter& paint) override;

 private:
  const int side;
  float angle = 0, lag = 0;
};

enum class Mood { Neutral, Happy, Sad };
struct Head : engine::Picture {
  Mood mood = Mood::Neutral;
  void Draw(engine::Painter& paint) override;
};
/// Around the middle between its shoulders.
void DrawBody(engine::Painter& paint);

/// Signs for moods that no font has.
struct SignFace : engine::Picture {
  Mood mood = Mood::Neutral;  // shows nothing
  void Draw(engine::Painter& paint) override;
};

}  // namespace minigames::pointy_fingers
