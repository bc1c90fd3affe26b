// What the training screens are drawn with: jars of coloured water in which brains swim, the locks
// in front of them, and the workshop around them. Each function draws one thing around the origin
// of the current place. What stands in rows is drawn layer by layer, all backs, then all waters and
// so on: neighbours of one kind go to the graphics card together.
#pragma once

#include "app/look/kit.h"

namespace menus::training {
using namespace app::look;

/// Each table has its own colour, from the water's surface to its ground.
struct Water {
  Color light, main, deep;
};
const Water& WaterOf(int table);

enum class BrainMood { Asleep, Calm, Happy };
/// 110 wide and 92 high.
void BrainFigure(Painter& paint, BrainMood mood);

// ---- a vessel with water

struct Vessel {
  Size size;
  float radius;
  float brain;  // the size of what swims in it
};
/// How high the water stands, from 0 to 1, how high its waves are, and where they are.
struct Waves {
  float level = 0, height = 0, phase = 0;
};
void WaterIn(Painter& paint, const Vessel& vessel, const Waves& waves, const Water& water);
/// The light on its surface.
void Surface(Painter& paint, const Vessel& vessel, const Waves& waves, const Water& water);
/// Half under water, where it takes on some of its colour, or on the ground of an empty vessel.
void SwimmingBrain(Painter& paint, const Vessel& vessel, const Waves& waves, const Water& water,
                   BrainMood mood);
/// So many a second rise to the surface.
void Bubbles(Painter& paint, const Vessel& vessel, const Waves& waves, float perSecond,
             float seconds);

// ---- a jar, around the middle of its water

constexpr Size jar{132, 152};
constexpr float jarFoot = jar.height / 2, jarTop = 186 - jarFoot;
constexpr Vessel jarInside{{jar.width - 12, jar.height - 12}, 42, .8f};
/// With its shadow. It never moves: draw it into the scenery.
void JarBack(Painter& paint);
/// Nothing in a locked one can be made out: `fog` from 0 to 1.
void JarFront(Painter& paint, float fog);
void JarLid(Painter& paint, const Water& water);
/// Behind a jar that is full.
void Glow(Painter& paint);
/// On its lid: one for each level. Those with an edge stand out from gold.
void Stars(Painter& paint, int level, bool hasEdge = false);

// ---- a ball of glass for a challenge

constexpr float ball = 112;
constexpr Vessel ballInside{{ball - 14, ball - 14}, ball / 2 - 7, .6f};
/// Its upper colour reaches down to a part of its height.
void BallBack(Painter& paint, Color upper, Color lower, float ratio);

// ---- signs

void Infinity(Painter& paint, float width, Color color);
void Tick(Painter& paint, float diameter);
/// Light on something new.
void Twinkle(Painter& paint, float width, Color color);

/// What a number stands on below a jar.
constexpr Size plate{104, 70};
constexpr Fill lockedPlate{0xDDE1F2_rgb, 0xC6CCE8_rgb, 0x99A2CC_rgb, 6};
constexpr Fill plainPlate{palette::white, palette::cream, 0xCDB48F_rgb, 6};
constexpr Fill goldenPlate{0xFFE58A_rgb, palette::sun, 0xD9790F_rgb, 6};
inline Fill PlateOf(const Water& water) { return {water.light, water.main, water.deep, 6}; }
void PlateShadow(Painter& paint);
inline void Plate(Painter& paint, const Fill& fill) { paint.RoundBox({0, 0}, plate, 24, fill); }

// ---- the workshop

/// A wooden frame.
void Tray(Painter& paint, Size size);
/// One with two boards, which are so far below its middle.
constexpr float shelvesHeight = 584, boards[] = {-62, 222};
void Shelves(Painter& paint, float width);
/// Draws something of this size around its middle, with its shadow, once only.
void CachedAround(Painter& paint, const std::string& name, Size size,
                  const std::function<void()>& draw);
/// Sweets in all colours, for all tables. It stands on the origin; its button and its best score
/// are so far above that.
constexpr Size machine{176, 480};
constexpr float machineButton = 186, machineScore = 78;
void SweetsMachine(Painter& paint);
void Workshop(Painter& paint, float width);

}  // namespace menus::training
