// A table's ten rows, each a tube on its side. Those that are asked next have water in them.
#include "app/look/bars.h"
#include "app/look/calculation.h"
#include "engine/layout.h"
#include "menus/table_sheet/table_sheet_view_controller.h"
#include "menus/training/pictures.h"
#include "minigames/framework/round_set.h"

namespace menus::table_sheet {
using namespace training;
using engine::Node;

namespace {

constexpr Size tube{342, 86}, tray{748, 532};

/// With water of the table's colour, or empty.
void DrawTube(Painter& paint, const Water* water) {
  constexpr Size inside{tube.width - 14, tube.height - 14};
  paint.SoftBox({0, 10}, {tube.width - 8, tube.height - 6}, 42, 14, palette::ink.Faded(.22f));
  paint.RoundBox({0, 0}, tube, 43, {palette::white, 0xE6F3FA_rgb, 0x9DB9D6_rgb, 6});
  paint.RoundBox({0, 0}, inside, 36,
                 water ? Fill(water->light, water->main) : Fill(0xD5E9F5_rgb, 0xF1F9FD_rgb));
  paint.RoundBox({104, 0}, {112, 58}, 28, {palette::white, palette::cream});
  paint.RoundBox({-34, -28}, {210, 5}, 2.5f, palette::white.Faded(.75f));
}

/// Along the tube's rim, one after the other.
void DrawTwinkles(Painter& paint, float seconds, int row) {
  constexpr Vector2 places[] = {{-148, -30}, {158, 26}, {-20, -41}, {-120, 39}, {150, -33}};
  for (int i = 0; i < 5; i++) {
    const float part = std::fmod(seconds * .5f + i * .2f + row * .37f, 1.f) * 3;
    if (part > 1) continue;
    auto place = paint.Place(places[i], part * 60, Hop(part));
    Twinkle(paint, 36, 0xFFB020_rgb);
  }
}

/// Then all tubes are a part of the place.
bool Rests(const TableSheetOperationView& rows) {
  return std::ranges::all_of(rows.views, [](auto* row) { return row->node.scale.x == 1; });
}

TableSheetOperationItemView& AddRow(Node& sheet, int number,
                                    const TableSheetViewController& controller,
                                    const Liveliness& liveliness) {
  const Vector2 place{number > 5 ? 176.f : -176.f, 132.f - (number - 1) % 5 * 96};
  Node& node = sheet.AddChild("Row" + std::to_string(number), place);
  auto& row = node.Add<TableSheetOperationItemView>();
  AddLayer(node, Backs, [&row, &controller](Painter& paint) {
    if (Rests(*controller.operationView)) return;
    const int table = row.Selected() ? controller.settings->table : 0;
    CachedAround(paint, "tube " + std::to_string(table), tube,
                 [&] { DrawTube(paint, table ? &WaterOf(table) : nullptr); });
  });
  auto add = [&](float x, int layer, float align) {
    auto& label = node.AddChild("Text", {x, 2}).Add<app::look::Calculation>("", 53.f);
    label.size = {120, 60};
    label.align.x = align;
    label.order = layer;
    return &label;
  };
  row.textTable = add(-154, Plates, 1);  // both meet, as in one line
  row.textOperation = add(-24, Numbers, 0);
  row.textResult = add(104, Numbers, .5f);
  row.fxSelected = &node.Add<engine::ParticleEffect>(
      [number, &liveliness](Painter& paint, float) {
        DrawTwinkles(paint, liveliness.time, number);
      },
      0.f, true);
  row.fxSelected->order = InFront;
  return row;
}

/// Says which table it is. A brain looks over its edge.
Node& AddHead(Node& sheet, const TableSheetViewController& controller) {
  Node& head = sheet.AddChild("Head", {0, 238});
  AddLayer(head, InFront, [&controller](Painter& paint) {
    {
      auto behind = paint.Place({0, -66}, 0, 1.06f);
      BrainFigure(paint, BrainMood::Calm);
    }
    {
      auto larger = paint.Place({0, 0}, 0, 1.36f);
      PlateShadow(paint);
      Plate(paint, PlateOf(WaterOf(controller.settings->table)));
    }
    for (float side : {-1.f, 1.f})
      paint.RoundBox({side * 48, -44}, {29, 22}, 11, {0xFFC6D3_rgb, 0xF78FAE_rgb, 0xD5668C_rgb, 3});
  });
  return head;
}

/// Where that brain lives, if there is room for it: beside the tray, half as large again.
struct EmptyJar : engine::Picture {
  const TableSheetViewController* controller = nullptr;
  const Liveliness* liveliness = nullptr;

  static float Room() { return (engine::Canvas::GetSize().width - tray.width) / 2; }
  static Vector2 Place() { return {(Room() - engine::Canvas::GetSize().width) / 2, 206}; }
  void Draw(Painter& paint) override {
    if (Room() < 240) return;
    auto place = paint.Place(Place(), 0, 1.5f);
    const Water& water = WaterOf(controller->settings->table);
    const Waves waves{.62f, 3, liveliness->time * 2};
    WaterIn(paint, jarInside, waves, water);
    Surface(paint, jarInside, waves, water);
    Bubbles(paint, jarInside, waves, 7, liveliness->time);
    JarFront(paint, 0);
  }
};

/// Narrow screens have none beside the timer otherwise.
struct LeavesRoomForTimer : engine::Component {
  void LateUpdate() override {
    constexpr float timer = 202;
    node.position.x = std::min(0.f, engine::Canvas::GetSize().width / 2 - timer - tray.width / 2);
  }
};

/// Somebody lives on the timer's button, and rests when all else does.
struct RestsWithAll : engine::Component {
  const Liveliness& liveliness;
  explicit RestsWithAll(const Liveliness& liveliness) : liveliness(liveliness) {}
  void Update() override { node.Need<engine::Animator>().speed = liveliness.delta > 0; }
};

/// With the tubes while they stand still. That picture is made before it is needed.
void DrawPlace(Painter& paint, const Node& sheet, const TableSheetViewController& controller) {
  const auto& rows = controller.operationView->views;
  const int table = controller.settings->table;
  auto draw = [&](const std::string& name, bool hasTubes) {
    Furnished(paint, name, [&] {
      if (EmptyJar::Room() >= 240) {
        auto place = paint.Place(EmptyJar::Place(), 0, 1.5f);
        JarBack(paint);
      }
      auto middle = paint.Place({sheet.position.x, 0});
      {
        auto lower = paint.Place({0, 60});
        Tray(paint, tray);
      }
      for (auto* row : rows) {
        auto place = paint.Place({row->node.position.x, -row->node.position.y});
        if (hasTubes) DrawTube(paint, row->Selected() ? &WaterOf(table) : nullptr);
      }
    });
  };
  std::string name = "tray " + std::to_string(table);
  for (auto* row : rows) name += row->Selected() ? '+' : '-';
  draw(name, true);
  if (!Rests(*controller.operationView)) draw("tray", false);
}

}  // namespace

void BuildScTableSheet(engine::Scene& scene) {
  Node& background = AddCanvas(scene, "Background", -100);
  auto& liveliness = scene.AddChild("Liveliness").Add<Liveliness>();
  auto& controller = scene.AddChild("Controller").Add<TableSheetViewController>();
  *controller.settings = {.table = 7};
  auto& rows = scene.AddChild("Rows").Add<TableSheetOperationView>();
  controller.operationView = &rows;

  Node& panels = AddCanvas(scene, "Panels", 0);
  auto& jar = panels.AddChild("Jar").Add<EmptyJar>();
  jar.controller = &controller;
  jar.liveliness = &liveliness;
  Node& sheet = panels.AddChild("Sheet");
  sheet.Add<LeavesRoomForTimer>();
  background.Add<engine::Drawing>([&](Painter& paint) { DrawPlace(paint, sheet, controller); });
  Node& head = AddHead(sheet, controller);
  rows.textTargetTable = &head.AddChild("Text", {0, 4}).Add<app::look::Calculation>("", 80.f);
  rows.textTargetTable->maxWidth = 122;
  rows.textTargetTable->order = InFront;
  rows.targetTableAnimator = &AddPop(head);
  for (int i = 1; i <= 10; i++) rows.views.push_back(&AddRow(sheet, i, controller, liveliness));

  Node& buttons = engine::AddSafeArea(AddCanvas(scene, "Buttons", 1)).node;
  controller.timerView = &minigames::framework::AddTimer(scene, buttons);
  controller.timerView->animator->node.Add<RestsWithAll>(liveliness);
  auto& leave = app::look::AddLeaveButton(scene, buttons);
  leave.settings->sceneToLoad = {"ScTrainingMode"};
  leave.settings->ancestorContextContractOrSceneName = "Profile";
  auto& animation = scene.AddChild("Animation").Add<TableSheetAnimation>();
  animation.operationView = &rows;
  animation.timerButtonTransform = &controller.timerView->node;
  animation.backButtonAnimator = &AddPop(leave.node, true);
  scene.container.Bind<app::ISceneLoaderAnimation>(animation);
  controller.animation = &animation;
}

}  // namespace menus::table_sheet
