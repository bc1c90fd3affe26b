// Pictures of stories, told in a line each: where it happens, who is there and what they have.
//
//   {"ThePond", CritterTales, Scenery::Pond, {{Pip, Face::Joy}}, {{Thing::Held, "🍓", 3}}}
//
// They fill a window of any shape: what stands side by side in a wide one stands behind each other
// in a high one.
#pragma once

#include "app/look/critters.h"
#include "engine/picture.h"

namespace core::stories {
using app::look::Face;
using engine::Painter;
using engine::Size;

enum class Scenery {
  Meadow,
  Pond,  // shows everybody again, upside down
  Beach,
  Snow,
  Valley,
  Village,
  Night,
  Windows,  // a house with a hundred of them, at night
  Room,
  Party
};

enum class Pose { Stands, Leaps, Lies };

struct Actor {
  Actor(app::look::Critters who, Face face = Face::Ahead, Pose pose = Pose::Stands)
      : who(who), face(face), pose(pose) {}
  /// A neighbour's number, or an animal: "🐐".
  Actor(const char* other, Face face = Face::Ahead, Pose pose = Pose::Stands)
      : other(other), face(face), pose(pose) {}
  int who = 0;
  std::string other;
  Face face;
  Pose pose;
};

/// See story_things.h for their names. On a tray there are tiles, too: "tile" has the colour of its
/// corner of the floor.
struct Thing {
  enum Place {
    Beside,   // in the middle, or right of one who is alone
    Behind,   // the same, but large
    Under,    // the first one, who is on top of it
    Held,     // over the head of the first one
    Above,    // in the air
    Row,      // side by side at the back
    Hanging,  // on a line
    Tray      // in rows
  };
  Place place;
  std::string name;
  int count = 1, columns = 4;
};

/// As a sprite it is an icon among others.
struct StoryArt : engine::Sprite {
  StoryArt(std::string id, Scenery scenery, std::vector<Actor> actors, std::vector<Thing> things);
  StoryArt(const StoryArt&) = delete;
  /// Without its scenery it makes a riddle. While the window changes it is drawn anew.
  void Draw(Painter& paint, Size window, bool hasScenery, bool isResting = true) const;

 private:
  void DrawAll(Painter& paint, Size window, bool hasScenery) const;

  Scenery scenery;
  std::vector<Actor> actors;
  std::vector<Thing> things;
};

}  // namespace core::stories
