// What the stadium and everybody in it look like.
#pragma once

#include "app/look/kit.h"
#include "engine/picture.h"

namespace minigames::kick_football {

// From their upper left corner. They are wider than any screen: the camera shakes.
inline constexpr float stadiumWidth = 1840;
void DrawStands(engine::Painter& paint);
void DrawPitch(engine::Painter& paint);
/// Around the middle of its line.
void DrawGoal(engine::Painter& paint, engine::Size size);

/// All kinds of people beside each other, from the upper left corner.
inline constexpr int spectatorKinds = 5;
inline constexpr engine::Size spectatorSize{144, 208};
void DrawSpectators(engine::Painter& paint);
/// Cameras that flash up here and there in the crowd.
void DrawFlashes(engine::Painter& paint, float seconds, int aSecond);

/// The keeper, from his feet. He has eight arms, and gloves for four.
struct OctopusPicture : engine::Picture {
  enum Face { Ready, Brave, Glad, Oops } face = Ready;
  engine::Vector2 upper, lower;  // the gloves on the right
  void Draw(engine::Painter& paint) override;
};

void DrawBall(engine::Painter& paint);
void DrawArrow(engine::Painter& paint);
/// In the screen's glass.
void DrawCracks(engine::Painter& paint);

}  // namespace minigames::kick_football
