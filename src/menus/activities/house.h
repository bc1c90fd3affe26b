// The house of games: its front with the floors, and the roof under which they scroll.
#pragma once

#include "app/views/view.h"
#include "engine/scroll_area.h"
#include "menus/activities/room.h"

namespace menus::activities {

/// Floors that scroll below the roof, for whatever stands in their cells.
engine::Grid& AddFloors(engine::Node& house, std::string name);

/// In front of what scrolls. It keeps touches from it.
void AddRoof(engine::Node& canvas);

/// What a room or a box is called, on a plate that hangs at its floor.
class NamePlate : public engine::Label {
 public:
  const Room* room = nullptr;  // whose name it is
  explicit NamePlate(std::string text = "");
  void Draw(engine::Painter& paint) override;
};

/// Sits beside the scroll area. Only rooms that can be seen are drawn; the others get their
/// pictures one after another, so that none is late when it comes into sight. Now and then one of
/// them comes to life, until nobody has touched the house for a while.
class HouseLife : public engine::Component {
 public:
  const app::View* panel = nullptr;  // while it shows, the house keeps still

  void Start() override;
  void LateUpdate() override;

 private:
  std::vector<Room*> ShowRooms();

  std::vector<Room*> rooms;
  size_t prepared = 0;
  float lastTop = 0;
  double touched = 0, next = 0;
};

}  // namespace menus::activities
