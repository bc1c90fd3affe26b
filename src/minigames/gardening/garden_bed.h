// Lays out a garden's board, seen at an angle. What grows there is told by who makes it.
#pragma once

#include "minigames/gardening/gardening_board.h"

namespace minigames::gardening {

struct GardenLook {
  using Draw = void (*)(engine::Painter& paint);

  float width = 0;  // of the board, in units of what is drawn
  engine::Fill soil = engine::Color(), frame = engine::Color();
  engine::Color line, fineLine;
  // Around the middle of a cell of GardeningBoardItem::drawnCell.
  Draw plant = nullptr, dry = nullptr, wet = nullptr, fruit = nullptr;
  std::vector<const engine::Sprite*> obstacles;
  std::shared_ptr<app::AudioEvent> grow;
};

/// So much higher than wide is what lies on the ground.
inline constexpr float slant = .8f;

GardeningBoard& AddBoard(engine::Node& parent, engine::Vector2 middle, const GardenLook& look);

}  // namespace minigames::gardening
