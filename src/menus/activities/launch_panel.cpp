// What the launch panel is made of, and how it comes and goes.
#include "app/look/widgets.h"
#include "app/views/view_handlers.h"
#include "engine/layout.h"
#include "menus/activities/multiplication_activity_launch_parameter_view.h"
#include "menus/activities/toy_shelf.h"

namespace menus::activities {
using namespace app::look;
using engine::Ease;
using engine::Node;
using engine::Widget;

namespace {

constexpr Size panelSize{916, 688};
constexpr Vector2 roomAt{-240, 170};
constexpr float roomScale = 1.4f, rowWidth = 458;
const ButtonStyle playButton{0xFFDB73_rgb, palette::sun, 0xE58A12_rgb, 0x7A4208_rgb,
                             "M30 18 L82 50 L30 82 Z"};

/// On the left a booth in the colour of the mini-game, on the right room to choose.
void DrawBooth(Painter& paint, Color color, bool isArched) {
  Panel(paint, panelSize, 52);
  const Size booth{408, 656};
  const Fill fill{Mix(palette::white, color, .6f), color, Mix(color, palette::ink, .22f), 6};
  paint.RoundBox({roomAt.x, -2}, booth, 40, fill);
  auto inside = paint.Inside([&] { paint.RoundBox({roomAt.x, -2}, booth, 40, palette::white); });
  for (int i = 0; i < 10; i++) {  // light behind the button
    auto turned = paint.Place({roomAt.x, 180}, i * 36.f);
    paint.Pie({0, 0}, 420, 18, palette::white.Faded(.2f));
  }
  paint.SoftSpot({roomAt.x, 180}, {400, 370}, palette::white.Faded(.6f));
  paint.Ellipse({roomAt.x, 182}, {222, 222},
                {palette::white, palette::cream, Mix(color, palette::ink, .25f), 6});
  auto window = paint.Place({roomAt.x, -roomAt.y}, 0, roomScale);
  DrawWindow(paint, isArched, 6,
             {palette::white, palette::white, Mix(color, palette::ink, .2f), 4});
}

void DrawPanel(Painter& paint, const Room& room) {
  if (!room.isInSight) return;
  constexpr float around = 40;  // for its shadow
  constexpr Size whole{panelSize.width + 2 * around, panelSize.height + 2 * around};
  auto corner = paint.Place({-whole.width / 2, -whole.height / 2});
  paint.Cached("launch panel of " + room.World().id, whole, [&] {
    auto middle = paint.Place({whole.width / 2, whole.height / 2});
    DrawBooth(paint, room.World().color, room.World().isArched);
  });
}

// ---------------------------------------------------------------- harder and harder

/// A hill with steps grows where nothing is to be chosen.
class Hill : public engine::Picture {
 public:
  const engine::Dropdown* mode = nullptr;
  const Room* room = nullptr;

  void LateUpdate() override {
    const bool shows = mode->Value() == int(core::ActivityGameplayMode::Crescendo);
    const float step = float(engine::loop.unscaledDelta) / (shows ? .7f : .12f);
    grown = std::clamp(grown + (shows ? step : -step), 0.f, 1.f);
  }

  void Draw(Painter& paint) override {
    if (grown == 0) return;
    const float part = EaseOut(std::min(1.f, grown * 4));
    auto whole = paint.Place({0, 0}, 0, .8f + .2f * part);
    auto fades = paint.Tint({1, 1, 1, part});
    {
      auto inside = paint.Inside([&] { paint.RoundBox({0, 0}, window, 40, palette::white); });
      DrawSky(paint);
      for (int i = steps - 1; i >= 0; i--) DrawStep(paint, i);
    }
    paint.Emoji("🏆", {Middle(steps - 1) - 2, Top(steps - 1) - 34}, 70);
    const int climbers[] = {0, 2, 3};
    for (int i = 0; i < 3; i++) {
      const int at = climbers[i];
      auto place = paint.Place({Middle(at) + 2, Top(at) - 35 - room->Hop(i * .12f)}, 0, .72f);
      CritterFigure(paint, (room->World().critter + i * 3 - 1) % critterCount + 1,
                    room->Hop() > 0 ? Face::Joy : Face::Up);
    }
  }

 private:
  static constexpr Size window{452, 494};
  static constexpr int steps = 6;
  static constexpr float wide = window.width / steps;

  static float Middle(int step) { return (step - (steps - 1) / 2.f) * wide; }
  /// Its upper edge, seen from the middle.
  float Top(int step) const {
    const float part = std::clamp(grown * 2.2f - step * .2f, 0.f, 1.f);
    return window.height / 2 - (58 + step * 56) * engine::Eased(Ease::OutBack, part);
  }

  static void DrawSky(Painter& paint) {
    paint.Gradient({0, 0}, window, {0x7CCBF6_rgb, 0xF2FBFF_rgb});
    for (Vector2 at : {Vector2{-130, -150}, {40, -196}}) {
      paint.RoundBox({at.x, at.y + 12}, {120, 30}, 15, palette::white);
      paint.Ellipse({at.x - 18, at.y}, {50, 44}, palette::white);
      paint.Ellipse({at.x + 20, at.y - 6}, {60, 56}, palette::white);
    }
    paint.Ellipse({-120, 250}, {420, 330}, {0xD2EEDC_rgb, 0xAEDCC2_rgb});
  }

  void DrawStep(Painter& paint, int step) const {
    const float high = step / (steps - 1.f), top = Top(step), x = Middle(step) + wide;
    const Color grass = Mix(0x8FDC8B_rgb, palette::white, high * high);
    paint.RoundBox({x, top + 300}, {wide * 3, 600}, 20,
                   {Mix(0xF2B98F_rgb, 0xC6B4F2_rgb, high), Mix(0xD98F6C_rgb, 0x9A86DB_rgb, high)});
    paint.RoundBox({x, top + 10}, {wide * 3, 24}, 12,
                   {grass, Mix(grass, 0x62BF7F_rgb, .6f - .45f * high),
                    Mix(0x3F9A64_rgb, 0xA99BE0_rgb, high), 4});
  }

  float grown = 0;
};

// ---------------------------------------------------------------- its parts

/// Invites a finger for a while.
class Beats : public engine::Component {
 public:
  const app::View* panel = nullptr;

  void LateUpdate() override {
    constexpr double every = 2.2, takes = .5, patience = 20;  // seconds
    if (!panel->Visible()) shown = engine::loop.unscaledTime;
    const double since = engine::loop.unscaledTime - shown, part = std::fmod(since, every) / takes;
    const bool beats = since > 1 && since < patience && part < 1;
    const float size = beats ? 1 + .06f * Hop(float(part)) : 1;
    node.scale = {size, size, 1};
  }

 private:
  double shown = 0;
};

/// What is chosen stands in the middle, and what the row is about above.
Node& AddRow(Node& rows, std::string name) { return AddWidget(rows, std::move(name), {}).node; }

engine::RangeSlider& AddRange(Node& rows, std::string key, std::string one) {
  Node& row = AddRow(rows, key);
  auto& slider = AddNumberBeads(row);
  auto& displayer = row.Add<RangeSliderValueDisplayer>();
  displayer.rangeSlider = &slider;
  displayer.localizedString = {"Menus", key};
  displayer.one = {"Menus", std::move(one)};
  displayer.text = &row.AddChild("Text", {0, 41}).Add<engine::Label>("", 38.f, palette::softInk);
  displayer.text->maxWidth = rowWidth;
  return slider;
}

Node& AddControls(MultiplicationActivityLaunchParameterView& view, Node& panel) {
  Widget& rows = AddWidget(panel, "Rows", {.5f, .5f}, {206, 322}, {rowWidth, 0});
  rows.pivot = {.5f, 1};
  auto& column = rows.node.Add<engine::Grid>();
  column.cell = {rowWidth, 123};
  column.gap = {0, 6};
  column.columns = 1;
  view.controlContainer = &rows.node;
  constexpr float besideClose = 362;
  view.modeDropdown =
      &AddToyShelf(AddRow(rows.node, "GameplayMode"), besideClose, {{"🎈"}, {"🏆"}, {"🐣"}});
  view.multiplierRangeSlider = &AddRange(rows.node, "TableRange", "OneTable");
  view.multiplicandRangeSlider = &AddRange(rows.node, "TimesRange", "OneTimes");
  view.speedDropdown =
      &AddToyShelf(AddRow(rows.node, "Speed"), rowWidth, {{"🦥"}, {"🐆"}, {"🐇"}, {"🐢"}});
  view.difficultyDropdown = &AddToyShelf(AddRow(rows.node, "Difficulty"), rowWidth,
                                         {{"🌶️"}, {"🌶️", 2}, {"🌶️", 3}});
  return rows.node;
}

void AddBooth(MultiplicationActivityLaunchParameterView& view, Node& panel) {
  Node& window = panel.AddChild("Room", roomAt);
  window.scale = {roomScale, roomScale, 1};
  view.room = &AddRoom(window, window);
  view.title = &panel.AddChild("Title", {roomAt.x, 0}).Add<engine::Label>("", 48.f);
  view.title->maxWidth = 372;
  Node& launch = panel.AddChild("Launch", {roomAt.x, -178});
  view.launchButton = &launch.Add<engine::Button>();
  launch.Add<ButtonFace>(playButton, 184.f);
  launch.Add<Beats>().panel = &view;
}

/// It grows out of its room in the house, and the toys hop onto their shelves.
void Grow(const MultiplicationActivityLaunchParameterView& view, Node& panel, Node& rows,
          float time) {
  const float part = std::min(1.f, time / .32f);
  const float size = engine::Mix(1 / roomScale, 1, engine::Eased(Ease::OutBack, part));
  const Vector2 from = view.node.World().Inverse().Apply(view.opensFrom).Flat();
  panel.position = (from - roomAt / roomScale) * (1 - EaseOut(part));
  panel.scale = {size, size, 1};
  for (size_t i = 0; i < rows.Children().size(); i++) {
    const float come = std::clamp((time - .08f - i * .05f) / .22f, 0.f, 1.f);
    const float high = come > 0 ? engine::Mix(.55f, 1, engine::Eased(Ease::OutBack, come)) : .001f;
    rows.Children()[i]->scale = {high, high, 1};
  }
}

void Animate(MultiplicationActivityLaunchParameterView& view, engine::Group& group, Node& panel,
             Node& rows) {
  auto& animator = view.node.Add<engine::Animator>();
  view.node.Add<app::ViewAnimator>().animator = &animator;
  const auto touchable = [&group](bool to) { return [&group, to] { group.isTouchable = to; }; };
  animator.Add(
      {.name = "Hidden", .moves = {{group.alpha, {{0, 0}}}}, .events = {{0, touchable(false)}}});
  animator.Add({.name = "Shown",
                .seconds = .6f,
                .truth = "visible",
                .moves = {{group.alpha, {{0, 0}, {.1f, 1}}}},
                .pose = [&](float time) { Grow(view, panel, rows, time); },
                .events = {{0, touchable(true)}}});
  animator.Add({.name = "Hiding",
                .seconds = .18f,
                .truth = "visible",
                .truthIs = false,
                .moves = {{group.alpha, {{0, 1}, {.18f, 0}}},
                          {panel.scale, {{0, {1, 1, 1}}, {.18f, {.8f, .8f, 1}, Ease::InQuad}}}},
                .events = {{0, touchable(false)}}});
}

}  // namespace

MultiplicationActivityLaunchParameterView& AddLaunchPanel(Node& canvas) {
  Node& node = AddFilling(canvas, "LaunchParameters").node;
  auto& group = node.Add<engine::Group>();
  auto& view = node.Add<MultiplicationActivityLaunchParameterView>();
  view.invisibleOnStart = true;
  node.Add<app::ViewOverlay>().overlay = &AddDim(node).Add<engine::Button>();

  Node& panel = node.AddChild("Panel");
  panel.Add<engine::TouchArea>().size = panelSize;
  panel.Add<engine::Drawing>([&view](Painter& paint) { DrawPanel(paint, *view.room); });
  AddBooth(view, panel);
  Node& close = panel.AddChild("Close", {394, 280});
  node.Add<app::ViewOverlay>().overlay = &close.Add<engine::Button>();
  close.Add<ButtonFace>(closeButton, 88.f);
  auto& hill = panel.AddChild("Hill", {206, -70}).Add<Hill>();
  Node& rows = AddControls(view, panel);
  hill.mode = view.modeDropdown;
  hill.room = view.room;
  Animate(view, group, panel, rows);
  return view;
}

}  // namespace menus::activities
