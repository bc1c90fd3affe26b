// A hen house on the moon. What shows often is drawn once.
#pragma once

#include "app/look/widgets.h"

namespace minigames::space_chicken {
using engine::operator""_rgb;

void DrawStars(engine::Painter& paint, float width);
/// Around the middle of the screen.
void DrawMoon(engine::Painter& paint);
/// Its doors are the origin: the board comes out to the right.
void DrawHangar(engine::Painter& paint);

constexpr float caseWidth = 64;  // of the place for a rocket

/// As high as its places, and long enough for all columns. It ends at the handle.
struct BoardPicture : engine::Picture {
  int places = 1;
  /// Many of them are smaller.
  float CaseScale() const { return std::min(.84f, 292 / caseWidth / places); }
  void Draw(engine::Painter& paint) override;
};
void DrawHandle(engine::Painter& paint);
void DrawArrows(engine::Painter& paint);

struct RocketPicture : engine::Picture {
  bool isFlying = false;
  void Draw(engine::Painter& paint) override;
};

/// It stands on the lower edge of its square.
struct ChickenPicture : engine::Picture {
  enum Pose { Standing, Walking, Puzzled, Floating };
  Pose pose = Standing;
  void Draw(engine::Painter& paint) override;
};

void DrawFormulaPanel(engine::Painter& paint);
void DrawFinal(engine::Painter& paint);

}  // namespace minigames::space_chicken
