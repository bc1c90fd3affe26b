// Both worlds, as paper maps with small things on them.
#pragma once

#include "app/look/kit.h"
#include "minigames/warrior_adventure/map_items.h"

namespace minigames::warrior_adventure {

/// From the upper left corner of the screen.
void DrawKingdom(engine::Painter& paint, float width);
void DrawTown(engine::Painter& paint, float width);

const MapItemLists& GetHomes();
const MapItemLists& GetBuildings();
const MapItemLists& GetBosses();
const MapItemLists& GetDecorations();

/// White, to be tinted.
void DrawFlag(engine::Painter& paint, engine::Size size);
void DrawCoin(engine::Painter& paint);
void DrawDust(engine::Painter& paint, float seconds);
void DrawCoinFountain(engine::Painter& paint, float seconds);

}  // namespace minigames::warrior_adventure
