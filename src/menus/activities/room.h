// A room of the house of games. Who lives in it answers a touch, and moves now and then by itself.
#pragma once

#include "engine/widgets.h"
#include "menus/activities/little_worlds.h"

namespace menus::activities {

class Room : public engine::Component, public engine::IPointerDown {
 public:
  engine::Node *day = nullptr, *night = nullptr;  // what its window shows; one of them is on
  bool isInSight = false;                         // others draw nothing

  const LittleWorld& World() const { return world; }
  void MoveIn(const core::Activity& activity) { world = LittleWorldOf(activity); }

  void Wake(bool withSparks = false);
  bool IsAwake() const;
  /// How high its inhabitants jump just now.
  float Hop(float after = 0) const;
  /// By how many degrees things swing.
  float Swing() const;
  app::look::Face Face() const;
  /// How long sparks have been flying; below 0 if none do.
  float Sparks() const { return hasSparks ? Since() : -1; }

  void OnPointerDown(const engine::PointerEvent&) override { Wake(); }

 private:
  float Since() const { return float(engine::loop.unscaledTime - woken); }

  LittleWorld world;
  double woken = -1e9;
  bool hasSparks = false;
};

/// With its window below `face`, where somebody is to move in.
Room& AddRoom(engine::Node& node, engine::Node& face);

}  // namespace menus::activities
