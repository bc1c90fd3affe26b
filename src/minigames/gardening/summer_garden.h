// A garden in the hottest hour of summer, and the mole who waters it.
#pragma once

#include "app/look/widgets.h"

namespace minigames::gardening {

void DrawSummer(engine::Painter& paint, float width);

// In the middle of their cell.
void DrawBud(engine::Painter& paint);
void DrawBlossom(engine::Painter& paint);  // on top of the bud
void DrawWiltedBud(engine::Painter& paint);
void DrawDivingBud(engine::Painter& paint);
extern const std::vector<const engine::Sprite*> summerObstacles;

/// Around the middle of its foot.
void DrawTank(engine::Painter& paint, float height);
void DrawDrop(engine::Painter& paint);

/// He stands at his pump, around the middle of his feet.
struct MolePicture : engine::Picture {
  enum Mood { Calm, Glad, Sad, Flooded };
  Mood mood = Calm;
  float pull = 0;  // of the pump, up to 1
  float jump = 0;  // how high he is
  void Draw(engine::Painter& paint) override;

 private:
  void DrawHead(engine::Painter& paint, float height) const;
};

}  // namespace minigames::gardening
