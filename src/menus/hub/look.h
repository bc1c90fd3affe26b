// The islands above the clouds, and what stands on them. Each function draws one thing around the
// origin; things on an island stand on it.
#pragma once

#include "app/look/widgets.h"

namespace menus::hub {
using app::look::Color;
using app::look::Painter;
using app::look::Size;
using app::look::Vector2;
using engine::operator""_rgb;

// ---------------------------------------------------------------- sky.cpp

/// The place, from the upper left corner of the screen.
void Sky(Painter& paint, float width);
/// Draws one row of the clouds that close over the place, from the left edge of the screen: its
/// round end lies before `width`.
void CloudCurtain(Painter& paint, int row, float width);
constexpr int curtainRows = 6;
constexpr float curtainRowHeight = 280;
/// What lies in front of everything, from its upper edge down.
void CloudBank(Painter& paint, float width);
constexpr float cloudBankHeight = 460;
void Whale(Painter& paint, float tail);

// ---------------------------------------------------------------- islands.cpp

void HeroIsland(Painter& paint);
void GameMachine(Painter& paint);       // its glass is empty,
void GameMachineGlass(Painter& paint);  // and this lies over what is in it
void StoryBook(Painter& paint);
void NumberBoard(Painter& paint);
void Target(Painter& paint);
/// Hides what the child doesn't have yet.
void LockCloud(Painter& paint);
void NoticePoint(Painter& paint);

}  // namespace menus::hub
