#include "menus/activities/activity_view.h"

#include "engine/random.h"
#include "menus/activities/house.h"

namespace menus::activities {
using namespace app::look;
using engine::Node;

void ActivityView::SetColor(engine::Color to) {
  const float red = to.red - 1, green = to.green - 1, blue = to.blue - 1, alpha = to.alpha - 1;
  if (red * red + green * green + blue * blue + alpha * alpha < 9.9999994e-11f) {
    auto part = [] { return engine::random.Float(0, 1); };
    to.red = part(), to.green = part(), to.blue = part(), to.alpha = 1;
  }
  for (auto* picture : colored) picture->tint = to;
}

void ActivityView::SetDisabled(bool to) {
  for (auto* node : disabled) node->Switch(to);
  for (auto* node : enabled) node->Switch(!to);
}

// ---------------------------------------------------------------- its look

namespace {

constexpr float down = 118;  // from the middle of a window to its plate

/// White, to be tinted. The world hides its middle: only the border and the corners are drawn.
void WindowFrame(Painter& paint, bool isArched) {
  constexpr Size whole{LittleWorld::size.width + 16, LittleWorld::size.height + 24};
  constexpr float border = 16, foot = 32, w = whole.width, h = whole.height;
  const float corner = isArched ? 64 : 24;
  std::vector<Painter::Corner> corners;
  const auto add = [&](float left, float top, float right, float low) {
    for (Vector2 at :
         {Vector2{left, top}, {right, top}, {right, low}, {left, top}, {right, low}, {left, low}})
      corners.push_back({{at.x - w / 2, at.y - h / 2}, {at.x / w, at.y / h}});
  };
  add(0, 0, corner, corner);
  add(corner, 0, w - corner, border);
  add(w - corner, 0, w, corner);
  add(0, corner, border, h - foot);
  add(w - border, corner, w, h - foot);
  add(0, h - foot, w, h);
  const auto draw = [&] {
    auto middle = paint.Place({w / 2, h / 2});
    DrawWindow(paint, isArched, 6, {palette::white, palette::white, 0xB9B4C9_rgb, 4});
  };
  paint.Triangles(isArched ? "arched frame" : "round frame", whole, draw, corners);
}

/// A finger pushes it in.
struct Sinks : engine::Component {
  const engine::Button* button = nullptr;
  void LateUpdate() override {
    const float size = 1 - .05f * EaseOut(button->Pressed());
    node.scale = {size, size, 1};
  }
};

}  // namespace

ActivityView& BuildActivityView(Node& parent) {
  Node& node = AddWidget(parent, "Room", {}).node;
  node.Add<engine::TouchArea>();
  auto& view = node.Add<ActivityView>();
  view.button = &node.Add<engine::Button>();
  Node& face = node.AddChild("Face", {0, 22});
  face.Add<Sinks>().button = view.button;
  view.selected = &face.AddChild("Selected");
  auto& frame = face.AddChild("Frame");
  view.room = &AddRoom(node, face);
  const Room& room = *view.room;
  view.selected->Add<engine::Drawing>([&room](Painter& paint) {
    if (!room.isInSight) return;
    const bool isArched = room.World().isArched;
    DrawWindow(paint, isArched, 17, {0xFFB41F_rgb, palette::sun, 0xE58A12_rgb, 4});
    DrawWindow(paint, isArched, 12, palette::white);
  });
  view.selected->Switch(false);
  view.colored = {&frame.Add<engine::Drawing>([&room](Painter& paint) {
    if (room.isInSight) WindowFrame(paint, room.World().isArched);
  })};
  auto& name = view.room->day->AddChild("Name", {0, -down}).Add<NamePlate>();
  auto& riddle = view.room->night->AddChild("Riddle", {0, -down}).Add<NamePlate>("?");
  name.room = riddle.room = &room;
  view.name = &name;
  view.enabled = {view.room->day};
  view.disabled = {view.room->night};
  return view;
}

}  // namespace menus::activities
