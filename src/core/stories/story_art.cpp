#include "core/stories/story_art.h"

#include "core/stories/story_cards.h"
#include "core/stories/story_scenery.h"
#include "core/stories/story_things.h"

namespace core::stories {
using namespace app::look;
using namespace palette;

namespace {

/// Where everybody stands in a window.
struct Stage {
  Stage(Size window, int places, Scenery scenery)
      : window(window), places(places), isHigh(window.height > window.width * 1.1f) {
    const float room = std::sqrt(window.width * window.height), count = std::max(places, 2);
    unit = std::min(room / (places == 1 ? 225 : 260),
                    window.width / (isHigh ? 66 * count + 66 : 96 * count));
    if (scenery == Scenery::Windows) unit *= .62f;
    near = window.height / 2 - 12 - 10 * unit;
    far = near - (isHigh && scenery != Scenery::Windows ? window.height * .27f : 12 * unit);
    if (scenery != Scenery::Pond) return;
    unit = std::min(unit, window.height / 300);
    near = far = window.height * .02f;
  }
  /// Every second one stands further back.
  Vector2 Foot(int place) const {
    if (places == 1) return {0, near};
    const float step = std::min((window.width * .95f - 104 * unit) / (places - 1), 134 * unit);
    return {(place - (places - 1) / 2.f) * step, place % 2 ? far : near};
  }

  Size window;
  int places;
  bool isHigh;
  float unit;  // by which things are larger than they are made
  float near, far;
};

void Shadow(Painter& paint, Vector2 foot, float width) {
  paint.SoftSpot(foot, {width, width * .2f}, ink.Faded(.34f), .3f);
}

void Draw(Painter& paint, const Actor& actor, Vector2 foot, float unit, bool isOnGround = true,
          bool isAlone = false) {
  const bool isNumber = !actor.other.empty() && std::isdigit(actor.other[0]);
  if (isNumber && actor.other.size() > 1) unit *= isAlone ? .92f : .7f;
  if (isOnGround) Shadow(paint, foot, 116 * unit);
  const bool lies = actor.pose == Pose::Lies;
  const float height = actor.pose == Pose::Leaps ? 82 : !lies ? 50 : isNumber ? 27 : 43;
  auto place = paint.Place({foot.x, foot.y - height * unit}, lies ? -82 : 0, unit);
  if (actor.who) return Critter(paint, actor.who, actor.face);
  isNumber ? Number(paint, actor.other, actor.face) : DrawThing(paint, actor.other, {0, -4}, 110);
}

/// How high up one is on top of a thing, in parts of its height.
float SeatOn(const std::string& name) {
  if (name == "🛴") return .14f;
  if (name == "🛋️") return .24f;
  if (name == "🎩") return .74f;
  return name == "🚌" ? .57f : .46f;
}

/// Several lean away from each other.
void DrawInAir(Painter& paint, const Thing& thing, Vector2 middle, float size, float apart) {
  for (int i = 0; i < thing.count; i++) {
    const float part = thing.count > 1 ? i / (thing.count - 1.f) * 2 - 1 : 0;
    DrawThing(paint, thing.name,
              middle + Vector2{part * apart * (thing.count - 1) / 2, .16f * size * part * part},
              size, part * 8);
  }
}

void DrawRow(Painter& paint, const Thing& thing, const Stage& stage) {
  const float apart = stage.window.width * .94f / thing.count;
  const float size = std::min(apart * 1.25f, stage.isHigh ? 200 : 100 * stage.unit);
  const float foot = stage.far - 14 * stage.unit;
  for (int i = 0; i < thing.count; i++) {
    const float x = (i - (thing.count - 1) / 2.f) * apart;
    Shadow(paint, {x, foot}, size * .9f);
    DrawThing(paint, thing.name, {x, foot - size * .47f}, size);
  }
}

void DrawLine(Painter& paint, const Thing& thing, const Stage& stage) {
  const float width = stage.window.width, y = -stage.window.height / 2 + (stage.isHigh ? 60 : 22);
  const float apart = width * .92f / thing.count, size = std::min(100 * stage.unit, apart * 1.35f);
  paint.Curve({-width / 2, y - 8}, {0, y + 16}, {width / 2, y - 8}, 4, 0x8A6A5A_rgb);
  for (int i = 0; i < thing.count; i++) {
    const float x = (i - (thing.count - 1) / 2.f) * apart;
    DrawThing(paint, thing.name, {x, y + size * .5f}, size, i % 2 ? 5 : -5);
    paint.RoundBox({x, y + 4}, {8, 20}, 3, {0xFFD9A0_rgb, 0xE9AE6B_rgb});
  }
}

void DrawTray(Painter& paint, const Thing& thing, const Stage& stage, bool isRiddle) {
  const int rows = (thing.count + thing.columns - 1) / thing.columns;
  const Size room{stage.window.width * (stage.isHigh ? .8f : .44f),
                  stage.window.height * (stage.isHigh ? .4f : .74f)};
  const float cell = std::min(room.width / thing.columns, room.height / rows);
  const Vector2 middle{0, stage.window.height * (stage.isHigh ? -.2f : -.05f)};
  const Size tray{cell * thing.columns + 14, cell * rows + 14};
  if (!isRiddle) {
    paint.SoftBox(middle + Vector2{0, 8}, tray, 18, 12, ink.Faded(.25f));
    paint.RoundBox(middle, tray, 18, {white, 0xFFF1DC_rgb, 0xD9B48C_rgb, 6});
  }
  for (int i = 0; i < thing.count; i++) {
    const int column = i % thing.columns, row = i / thing.columns;
    const Vector2 at = middle + Vector2{(column - (thing.columns - 1) / 2.f) * cell,
                                        (row - (rows - 1) / 2.f) * cell};
    const Coat& coat = CoatOf(1 + 2 * std::max(column, row) % critterCount);
    if (thing.name == "tile")
      paint.RoundBox(at, Size{1, 1} * (cell * .9f), cell * .16f,
                     {coat.light, coat.body, coat.rim, 3});
    else
      DrawThing(paint, thing.name, at, cell * .86f);
  }
}

}  // namespace

StoryArt::StoryArt(std::string id, Scenery scenery, std::vector<Actor> actors,
                   std::vector<Thing> things)
    : Sprite{std::move(id), {110, 110}, {}},
      scenery(scenery),
      actors(std::move(actors)),
      things(std::move(things)) {
  draw = [this](Painter& paint) {
    constexpr float square = 300;
    auto small = paint.Place({0, 0}, 0, size.width / square);
    Draw(paint, {square, square}, true);
  };
}

void StoryArt::Draw(Painter& paint, Size window, bool hasScenery, bool isResting) const {
  const auto draw = [&] {
    if (!hasScenery) return DrawAll(paint, window, false);
    auto inside = paint.Inside([&] { paint.RoundBox({0, 0}, window, 26, white); });
    DrawAll(paint, window, true);
  };
  if (!isResting) return draw();
  const std::string shape =
      std::to_string(int(window.width)) + "x" + std::to_string(int(window.height));
  auto corner = paint.Place({window.width / -2, window.height / -2});
  paint.Cached("story " + name + shape + (hasScenery ? "" : "?"), window, [&] {
    auto middle = paint.Place({window.width / 2, window.height / 2});
    draw();
  });
}

void StoryArt::DrawAll(Painter& paint, Size window, bool hasScenery) const {
  const auto standsAmong = [](const Thing& thing) {
    return thing.place == Thing::Beside || thing.place == Thing::Behind;
  };
  const int among = int(std::ranges::count_if(things, standsAmong));
  const bool isCrowd = actors.size() > 4;
  const bool hasTray = std::ranges::count(things, Thing::Tray, &Thing::place);
  int places = isCrowd ? 3 : int(actors.size()) + among;
  if (hasTray) places = window.height > window.width ? 3 : 4;
  const Stage stage(window, places, scenery);
  const float unit = stage.unit, top = -window.height / 2;
  const bool isWallFree = !hasTray && among == 0 && stage.isHigh;
  if (hasScenery) DrawScenery(paint, scenery, window, stage.far - 26 * unit, isWallFree);

  const bool isBelowFlags = stage.isHigh && scenery == Scenery::Party;
  const auto drawThingAmong = [&](const Thing& thing, Vector2 foot) {
    const bool hasRoom = stage.isHigh && places > 2;
    float size = (thing.place == Thing::Behind ? hasRoom ? 200 : 172 : hasRoom ? 160 : 116) * unit;
    if (thing.count > 1) size *= .6f;
    for (int i = 0; i < thing.count; i++) {
      const float x = foot.x + (i - (thing.count - 1) / 2.f) * size * .8f;
      Shadow(paint, {x, foot.y}, size);
      DrawThing(paint, thing.name, {x, foot.y - size * .46f}, size);
    }
  };
  const auto drawActor = [&](size_t index, Vector2 foot) {
    if (index > 0) return stories::Draw(paint, actors[index], foot, unit);
    float scale = unit;
    const auto under = std::ranges::find(things, Thing::Under, &Thing::place);
    const bool sits = under != things.end();
    if (sits) {
      const bool isAlone = places == 1;
      const float seat = SeatOn(under->name);
      float size = std::min((isAlone ? 200 : 138) * unit, window.width * (isAlone ? .8f : .56f));
      const float fits = std::min(1.f, (window.height - 34) / (size * seat + 116 * unit));
      size *= fits;
      scale *= fits;
      Shadow(paint, foot, size);
      DrawThing(paint, under->name, foot + Vector2{0, -size * .42f}, size);
      foot.y -= size * seat;
    }
    const Actor& actor = actors[0];
    stories::Draw(paint, actor, foot, scale, !sits, places == 1);
    const float head = actor.pose == Pose::Lies ? 92 : actor.who == Pip ? 116 : 136;
    for (auto& thing : things)
      if (thing.place == Thing::Held)
        DrawInAir(paint, thing, foot + Vector2{0, -head * scale}, 46 * scale, 44 * scale);
  };
  const auto drawCrowd = [&] {
    const int side = int(std::ceil(std::sqrt(float(actors.size()))));
    const float across = window.width * .88f / side;
    const float down = std::min(across * 1.15f, window.height * .74f / side);
    const float size = std::min(across / 104, down / 84);
    for (int i = 0; i < int(actors.size()); i++)
      stories::Draw(
          paint, actors[i],
          {(i % side - (side - 1) / 2.f) * across, stage.near - (side - 1 - i / side) * down},
          size);
  };
  const auto drawAll = [&] {
    for (auto& thing : things) {
      if (thing.place == Thing::Row) DrawRow(paint, thing, stage);
      if (thing.place == Thing::Hanging) DrawLine(paint, thing, stage);
      if (thing.place == Thing::Tray) DrawTray(paint, thing, stage, !hasScenery);
      if (thing.place == Thing::Above)
        DrawInAir(paint, thing,
                  {0, top + (isBelowFlags   ? 84
                             : stage.isHigh ? 56
                                            : 42) *
                                unit},
                  62 * unit, std::min(74 * unit, window.width * .84f / thing.count));
    }
    if (isCrowd) return drawCrowd();
    const int before = among > 0 ? 1 : int(actors.size());
    for (int depth : {1, 0})  // those at odd places stand behind
      for (int place = depth; place < int(actors.size()) + among; place += 2) {
        Vector2 foot = stage.Foot(place);
        if (hasTray) foot = {(place ? 1 : -1) * (window.width / 2 - 56 * unit), stage.near};
        if (place < before) drawActor(place, foot);
        if (place >= before + among) drawActor(place - among, foot);
        if (place < before || place >= before + among) continue;
        auto thing = std::ranges::find_if(things, standsAmong);
        for (int i = before; i < place; i++)
          thing = std::find_if(thing + 1, things.end(), standsAmong);
        drawThingAmong(*thing, foot);
      }
  };

  if (scenery == Scenery::Pond && hasScenery) {
    const float shore = stage.near + 2, bottom = window.height / 2;
    paint.Gradient({0, (shore + bottom) / 2}, {window.width, bottom - shore},
                   {0x8BDDF0_rgb, 0x3E9FCB_rgb});
    {
      auto under = paint.Transform(engine::Matrix::Placed({0, 2 * shore}, {}, {1, -1, 1}));
      auto pale = paint.Tint({.86f, .95f, 1, .6f});
      drawAll();
    }
    for (int i = 0; i < 9; i++)
      paint.RoundBox({(i * 71 % 100 / 50.f - 1) * window.width * .44f,
                      shore + 22 + i * .1f * (bottom - shore)},
                     {46, 5}, 2.5f, white.Faded(.5f));
    paint.RoundBox({0, shore}, {window.width, 9}, 0, {0xD9F5C0_rgb, 0x8ED695_rgb});
  }
  drawAll();
}

}  // namespace core::stories
