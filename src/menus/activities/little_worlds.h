// Each mini-game lives in a little world: a place, its own icon as the thing that it is known for,
// and a critter.
#pragma once

#include "app/look/critters.h"
#include "core/activities/activity.h"

namespace menus::activities {

/// Something that stands at `foot`, seen from the middle of its world.
struct Standing {
  engine::Vector2 foot;
  float height, degrees = 0;
};

struct LittleWorld {
  struct Prop {
    const char* icon;  // an emoji
    Standing at;
    engine::Color body{0, 0, 0, 0};  // for a head that needs one
  };

  std::string id;  // that of the mini-game
  void (*place)(engine::Painter& paint, engine::Color color) = nullptr;
  Standing thing;  // the mini-game's icon
  int critter = app::look::Pip;
  Standing host;                 // the critter, of no height where a prop plays its part
  std::vector<Prop> props = {};  // behind both

  // ---- what the mini-game brings along
  const engine::Sprite* icon = nullptr;
  engine::Color color = {};
  bool isArched = false;  // its window

  static constexpr engine::Size size{272, 196};
};

/// Where that mini-game lives. One that nobody has drawn a world for gets a plain room.
LittleWorld LittleWorldOf(const core::Activity& activity);

/// The shape of its window, larger by `grown` on all sides.
void DrawWindow(engine::Painter& paint, bool isArched, float grown, engine::Fill fill);

/// The place as one picture around the origin, without anything in it.
void DrawPlace(engine::Painter& paint, const LittleWorld& world);
void DrawProps(engine::Painter& paint, const LittleWorld& world);
void DrawThing(engine::Painter& paint, const LittleWorld& world, float hop, float degrees);
/// All of it without light: what stands there is a riddle, but somebody looks out.
void DrawNight(engine::Painter& paint, const LittleWorld& world, app::look::Face face, float hop);

}  // namespace menus::activities
