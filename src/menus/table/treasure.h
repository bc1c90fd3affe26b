// What the treasure is made of. Each function draws one thing around the origin of the current
// place, in the light and with the colours of all other screens.
#pragma once

#include "app/look/kit.h"

namespace menus::table {
using engine::Color;
using engine::Painter;
using engine::Size;
using engine::Vector2;
using engine::operator""_rgb;

/// Rises a little above what it lies on.
constexpr float gemDepth = 5;

/// A plain stone at level 0, then gems: each has a cut of its own, for eyes that tell no colours
/// apart.
struct GemStyle {
  Color light, face, lip;
  Color text;   // of a number on it
  Color spark;  // of all that flies off it
};
const GemStyle& StyleOfGem(int level);

void Gem(Painter& paint, int level, Size size);
/// The same cut in plain white, for a flash.
void GemFlash(Painter& paint, int level, Size size);
/// Shines out from behind a gem that waits for a finger.
void GemGlow(Painter& paint, Size size);
/// The lower part of a gem, on the bed where it grows.
void GrowingGem(Painter& paint, int level, Size size, float part);

/// Light on a sharp edge, from 0 to 1.
void Glint(Painter& paint, float part);
/// A star, awake and happy.
void Meteorite(Painter& paint, float size);

/// A tray lined with velvet: a bed for each gem.
void Tray(Painter& paint, Size size, int columns, int rows);
constexpr float trayRim = 13;
/// The bed of a star that isn't there yet rattles, with `part` from 0 to 1.
void KnockedBed(Painter& paint, float part);

/// Who keeps the treasure, in the chest that all brains fly into. The origin is the chest's rim.
enum class KeeperMood { Calm, Amazed, Cheering };
void Keeper(Painter& paint, KeeperMood mood, bool blinks = false);
void Chest(Painter& paint);

/// A place as large as the screen and a little more, from its upper left corner.
void StarryNight(Painter& paint, float width);

}  // namespace menus::table
