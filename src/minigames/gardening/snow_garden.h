// A vegetable bed in deep snow, and a snowman who has planted no carrots yet. That shows in his
// face.
#pragma once

#include "app/look/widgets.h"

namespace minigames::gardening {

void DrawWinter(engine::Painter& paint, float width);

// In the middle of their cell.
void DrawCarrotLeaves(engine::Painter& paint);
void DrawCarrot(engine::Painter& paint);  // out of the ground
void DrawFrozenLeaves(engine::Painter& paint);
extern const std::vector<const engine::Sprite*> winterObstacles;

/// Around the middle of his foot.
struct SnowmanPicture : engine::Picture {
  enum Mood { Waiting, Glad, Sad };
  Mood mood = Waiting;
  float nose = 0;  // how far it is there
  float jump = 0;
  float lean = 0;  // degrees
  void Draw(engine::Painter& paint) override;
};

/// His family looks over the edge of the bed, around the middle of that edge.
struct SnowFamilyPicture : engine::Picture {
  float noses = 0;  // so many have one
  bool isSad = false;
  void Draw(engine::Painter& paint) override;
};

}  // namespace minigames::gardening
