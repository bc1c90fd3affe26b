// A panda's bathroom: a roll of paper, and cubs that wait for their share.
#pragma once

#include "app/look/widgets.h"

namespace minigames::toilet_paper {

void DrawBathroom(engine::Painter& paint, float width);

inline constexpr engine::Size sheetSize{212, 92};
struct SheetPicture : engine::Picture {
  bool isFirst = false;                // the end of the roll is folded
  const engine::Node* roll = nullptr;  // what lies behind it isn't seen
  void Draw(engine::Painter& paint) override;
};

struct RollPicture : engine::Picture {
  float unrolled = 0;  // from 0 to 1
  float turn = 0;      // degrees
  void Draw(engine::Painter& paint) override;
};

/// Points at the sheet that counts.
void DrawPointers(engine::Painter& paint);
/// On its throne.
void DrawPanda(engine::Painter& paint);
/// From its shoulder.
void DrawPandaArm(engine::Painter& paint);

/// On its potty, around the middle of its belly.
struct Cub : engine::Picture {
  enum Mood { Glad, Nervous, Crying, Mummy };
  Mood mood = Glad;
  void Draw(engine::Painter& paint) override;
};
void DrawPaperLeft(engine::Painter& paint);

}  // namespace minigames::toilet_paper
