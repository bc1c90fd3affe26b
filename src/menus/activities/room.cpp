#include "menus/activities/room.h"

namespace menus::activities {
using namespace app::look;

namespace {

constexpr float awake = 1.2f;  // seconds

}  // namespace

void Room::Wake(bool withSparks) {
  woken = engine::loop.unscaledTime;
  hasSparks = withSparks;
}

bool Room::IsAwake() const { return Since() < awake; }

float Room::Hop(float after) const {
  constexpr float seconds = .36f;
  const float part = (Since() - after) / seconds;
  if (part <= 0 || part >= 2) return 0;
  return part < 1 ? 26 * app::look::Hop(part) : 12 * app::look::Hop(part - 1);
}

float Room::Swing() const {
  return IsAwake() ? 16 * std::sin(Since() * 17) * (1 - Since() / awake) : 0;
}

Face Room::Face() const { return IsAwake() ? Face::Joy : Face::Ahead; }

// ---------------------------------------------------------------- what its window shows

namespace {

/// What stands still is one picture.
void Still(Painter& paint, const std::string& name, const std::function<void()>& draw) {
  const Size& size = LittleWorld::size;
  const auto drawAround = [&] {
    auto middle = paint.Place({size.width / 2, size.height / 2});
    draw();
  };
  auto corner = paint.Place({-size.width / 2, -size.height / 2});
  paint.Triangles(name, size, drawAround, {});  // ready before anybody sees it
  paint.Cached(name, size, drawAround);
}

void FlyingSparks(Painter& paint, float seconds) {
  const float part = seconds / .7f;
  if (part < 0 || part >= 1) return;
  const float reach = 60 * EaseOut(part);
  Sparks(paint, 18, 96 + reach, 124 + reach, 18 * (1 - part),
         {palette::sun, palette::coral, palette::white, palette::aqua, palette::lilac});
}

void DrawDay(Painter& paint, const Room& room) {
  const LittleWorld& world = room.World();
  const auto& [thing, thingHeight, thingTurn] = world.thing;
  const auto& [host, hostHeight, hostTurn] = world.host;
  DrawPlace(paint, world);
  DrawProps(paint, world);
  const float hop = room.Hop();
  GroundShadow(paint, {thing.x, thing.y - 3}, {thingHeight * .9f - hop, 16});
  if (hostHeight > 0) GroundShadow(paint, {host.x, host.y - 1}, {hostHeight - hop, 16});
  DrawThing(paint, world, room.Hop(.08f) * .6f, room.Swing());
  if (hostHeight > 0) {
    auto place = paint.Place({host.x, host.y - hostHeight / 2 - hop}, hostTurn, hostHeight / 100);
    CritterFigure(paint, world.critter, room.Face());
  }
  FlyingSparks(paint, room.Sparks());
}

}  // namespace

Room& AddRoom(engine::Node& node, engine::Node& face) {
  auto& room = node.Add<Room>();
  room.day = &face.AddChild("Day");
  room.day->Add<engine::Drawing>([&room](Painter& paint) {
    if (!room.isInSight) return;
    if (room.IsAwake()) return DrawDay(paint, room);
    Still(paint, "day " + room.World().id, [&] { DrawDay(paint, room); });
  });
  room.night = &face.AddChild("Night");
  room.night->Add<engine::Drawing>([&room](Painter& paint) {
    if (!room.isInSight) return;
    const float hop = room.Hop() * .6f;
    if (hop > 0) return DrawNight(paint, room.World(), Face::Up, hop);
    Still(paint, "night " + room.World().id,
          [&] { DrawNight(paint, room.World(), Face::Ahead, 0); });
  });
  room.night->Switch(false);
  return room;
}

}  // namespace menus::activities
