// Both worlds, as paper maps with small things on them.
#pragma once

#include "app/look/widgets.h"
#include "minigames/warrior_adventure/map_items.h"

namespace minigames::warrior_adventure {

app::look::Place::DrawPlace GroundOf(WorldType world);

const MapItemLists& GetHomes();
const MapItemLists& GetBuildings();
const MapItemLists& GetBosses();
/// The dragon, once the fork has found it.
const engine::Sprite& GetPricked();
const MapItemLists& GetDecorations();

/// White, to be tinted.
void DrawFlag(engine::Painter& paint, engine::Size size);
void DrawCoin(engine::Painter& paint);
void DrawDust(engine::Painter& paint, float seconds);
void DrawCoinFountain(engine::Painter& paint, float seconds);

}  // namespace minigames::warrior_adventure
