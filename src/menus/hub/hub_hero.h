// The host of the islands. It looks over the challenge button, follows with its eyes what flies,
// and nods off when nobody plays.
#pragma once

#include "engine/picture.h"
#include "menus/hub/look.h"

namespace menus::hub {

class HubHero : public engine::Picture {
 public:
  enum class Mood { Calm, Joy };

  engine::Vector2 look;  // from -1 to 1, right and up
  float open = 1;        // its eyes
  bool isAsleep = false;
  float squash = 0;  // how far it is pushed down
  Mood mood = Mood::Calm;
  bool isAmazed = false;                 // by what flies
  bool holdsButton = false;              // else its arms hang
  std::optional<engine::Vector2> stare;  // where it looks, whatever else there is

  HubHero() { size = {330, 290}; }
  void Draw(Painter& paint) override;
};

/// What lies on the edge of the button.
void HeroPaw(Painter& paint, float side);

}  // namespace menus::hub
