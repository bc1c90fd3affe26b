#include "menus/activities/house.h"

#include "app/look/widgets.h"
#include "engine/random.h"

namespace menus::activities {
using namespace app::look;
using engine::Canvas;
using engine::Node;

namespace {

constexpr Size cell{300, 256};
constexpr float roofHeight = 122;  // from the upper edge of the screen
constexpr int fewestFloors = 2;    // that reach the ground
constexpr float attic = roofHeight + 16, below = 64;
constexpr Color wall = 0xFFE9C6_rgb, wallRim = 0xD9A870_rgb;

// ---------------------------------------------------------------- the front

/// One floor, with the beam on which the names hang.
void Floor(Painter& paint, Size size, float width) {
  const float middle = size.width / 2, tall = size.height;
  for (float side : {-1.f, 1.f})
    paint.SoftBox({middle + side * (width / 2 - 10), tall / 2}, {20, tall + 80}, 4, 18,
                  palette::ink.Faded(.25f));
  paint.RoundBox({middle, tall / 2}, {width, tall + 40}, 0, 0xF3CFA0_rgb);
  paint.RoundBox({middle, tall / 2}, {width - 20, tall + 40}, 0, wall);
  paint.SoftBox({middle, tall - 16}, {width - 30, 16}, 4, 10, wallRim.Faded(.5f));
  paint.RoundBox({middle, tall - 30}, {width + 12, 20}, 8,
                 {0xF6CFA2_rgb, 0xE3AC78_rgb, 0xB97F4F_rgb, 5});
}

/// What it stands on.
void Foot(Painter& paint, float whole, float width) {
  paint.SoftBox({whole / 2, 30}, {width + 20, 20}, 10, 12, palette::ink.Faded(.4f));
  paint.RoundBox({whole / 2, 0}, {width, 40}, 0, 0xF3CFA0_rgb);
  paint.RoundBox({whole / 2, 0}, {width - 20, 40}, 0, wall);
  paint.RoundBox({whole / 2, 22}, {width + 16, 26}, 9,
                 {0xC9B8E8_rgb, 0xA08CCB_rgb, 0x7764A6_rgb, 6});
}

/// Where no game has moved in yet.
void Shutters(Painter& paint) {
  auto place = paint.Place({cell.width / 2, 106});
  for (float x : {-64.f, 64.f}) {
    paint.RoundBox({x, -4}, {92, 118}, 44, {palette::white, 0xF6EBDB_rgb, 0xD9C3A4_rgb, 5});
    paint.RoundBox({x, -4}, {74, 100}, 36, {0x9EDAF5_rgb, 0xE4F6FF_rgb});
    paint.Line({x, -52}, {x, 44}, 6, palette::white);
    paint.Line({x - 36, 0}, {x + 36, 0}, 6, palette::white);
    for (int i = -1; i <= 1; i++) paint.Emoji(i ? "🌷" : "🌼", {x + i * 27.f, 52}, 36);
    paint.RoundBox({x, 72}, {98, 22}, 9, {0xFF8B7E_rgb, palette::coral, 0xCB4A45_rgb, 4});
  }
}

/// Behind the rooms, as large as their grid needs it.
class HouseFront : public engine::Picture {
 public:
  void Draw(Painter& paint) override {
    const auto* area = node.FindAbove<engine::ScrollArea>();
    const Size window = area->node.Find<engine::Widget>()->GetSize();
    const int count = int(node.Parent()->Children().size()) - 1;  // all but this one
    const int across = std::max(1, int(window.width / cell.width));
    const int rows = std::max(fewestFloors, (count + across - 1) / across);
    const float width = across * cell.width + 30, whole = width + 50;
    for (int row = -1; row <= rows; row++) {  // above lies an attic, for whoever pulls it down
      const float y = attic + row * cell.height, top = area->Offset();
      if (y > top + window.height || y + cell.height < top) continue;
      auto corner = paint.Place({-whole / 2, y});
      if (row == rows) {
        paint.Cached("house foot", {whole, 60}, [&] { Foot(paint, whole, width); });
        continue;
      }
      const Size floor{whole, cell.height};
      paint.Cached("house floor", floor, [&] { Floor(paint, floor, width); });
      for (int i = 0; i < across; i++) {
        if (row >= 0 && row * across + i < count) continue;
        auto place = paint.Place({(whole - across * cell.width) / 2 + i * cell.width, 0});
        paint.Cached("shutters", {cell.width, 200}, [&] { Shutters(paint); });
      }
    }
  }
};

void Tiles(Painter& paint, Size size) {
  paint.Gradient({size.width / 2, roofHeight + 4}, {size.width, 40},
                 {palette::ink.Faded(.34f), palette::ink.Faded(0)});
  paint.RoundBox({size.width / 2, 40}, {size.width + 60, 148}, 0, 0xE85F55_rgb);
  constexpr float tile = 64;
  constexpr Color colors[] = {0xFF9184_rgb, 0xFF7B6D_rgb, 0xF4685C_rgb};
  for (int row = 2; row >= 0; row--)
    for (float x = row % 2 ? 0 : -tile / 2; x < size.width + tile; x += tile)
      paint.RoundBox({x, row * 42.f - 6}, {tile - 2, 108}, 28,
                     {colors[row], Mix(colors[row], colors[2], .4f), 0xD4524A_rgb, 5});
}

}  // namespace

engine::Grid& AddFloors(Node& house, std::string name) {
  engine::Widget& window = AddFilling(house, std::move(name));
  auto& floors = engine::AddScrollArea<engine::Grid>(window);
  window.node.Find<engine::Group>()->clips = false;  // the roof hides what is above
  floors.cell = cell;
  floors.before = attic;
  floors.after = below;
  floors.node.AddChild("Front").Add<HouseFront>();
  return floors;
}

void AddRoof(Node& canvas) {
  Node& roof = AddTopStrip(canvas, "Roof", roofHeight);
  roof.Add<engine::TouchArea>();
  roof.Add<engine::Drawing>([](Painter& paint, Size size) {
    auto corner = paint.Place({-size.width / 2, -size.height / 2});
    const Size whole{size.width, roofHeight + 30};  // with its shadow
    paint.Cached("roof", whole, [&] { Tiles(paint, whole); });
  });
}

NamePlate::NamePlate(std::string text) : Label(std::move(text), 36) { maxWidth = 276; }

void NamePlate::Draw(Painter& paint) {
  if (room && !room->isInSight) return;
  const float width = std::min(maxWidth, paint.TextWidth(text, height));
  paint.RoundBox({0, 0}, {width + 20, 46}, 17,
                 {palette::white, palette::cream, palette::creamLip, 5});
  Label::Draw(paint);
}

// ---------------------------------------------------------------- who lives there

void HouseLife::Start() {
  touched = engine::loop.unscaledTime;
  next = touched + 2;
}

void HouseLife::LateUpdate() {
  constexpr double attention = 30, pause = 1.7;  // seconds
  const double now = engine::loop.unscaledTime;
  if (engine::IsInUse()) touched = now;
  auto seen = ShowRooms();
  if (now < next || now > touched + attention || seen.empty() || panel->Visible()) return;
  next = now + pause;
  engine::random.Element(seen)->Wake();
}

/// Gives those that can be seen.
std::vector<Room*> HouseLife::ShowRooms() {
  if (rooms.empty()) rooms = node.FindAllBelow<Room>();
  const float top = node.Find<engine::ScrollArea>()->Offset() + roofHeight;
  const float low = top + Canvas::GetSize().height - roofHeight;
  std::vector<Room*> seen;
  for (size_t i = 0; i < rooms.size(); i++) {
    const float y = -rooms[i]->node.Find<engine::Widget>()->AnchoredPosition().y;
    rooms[i]->isInSight = i < prepared && y + cell.height / 2 > top && y - cell.height / 2 < low;
    if (rooms[i]->isInSight) seen.push_back(rooms[i]);
  }
  // Pictures that nobody looks at are forgotten after a while: scrolling brings them back.
  if (!rooms.empty() && (std::exchange(lastTop, top) != top || prepared < rooms.size()))
    rooms[prepared++ % rooms.size()]->isInSight = true;
  return seen;
}

}  // namespace menus::activities
