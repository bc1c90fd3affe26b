// A rock above the clouds at dawn, the orangutan who exercises on it, and its lanterns.
#pragma once

#include "app/look/widgets.h"

namespace minigames::pointy_fingers {
using engine::operator""_rgb;

void DrawDawn(engine::Painter& paint, float width);
/// In front of the sun, from the upper left corner.
void DrawPeaks(engine::Painter& paint, float width);
void DrawSun(engine::Painter& paint);
void DrawRain(engine::Painter& paint, float seconds);

// Each side has a colour: that of the arm and of its numbers. The left one is first.
inline constexpr engine::Color sides[] = {0xFF7A6B_rgb, 0x2FA8C9_rgb};
inline constexpr float lanternRadius = 42;
extern const engine::Sprite lanterns[2][2];  // by side; the second one glows

/// Around the middle between its shoulders.
void DrawBody(engine::Painter& paint);
/// Neutral, happy, sad.
extern const engine::Sprite heads[3];

/// Hangs down from its shoulder, as long as `armLength`, and trails behind when it swings.
inline constexpr float armLength = 222;
class ArmPicture : public engine::Picture {
 public:
  explicit ArmPicture(int side) : side(side) {}
  void LateUpdate() override;
  void Draw(engine::Painter& paint) override;

 private:
  const int side;
  float angle = 0, lag = 0;
};

/// What the sign says about an answer: wrong, right.
extern const engine::Sprite signFaces[2];

}  // namespace minigames::pointy_fingers
