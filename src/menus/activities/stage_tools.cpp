#include "menus/activities/stage_tools.h"

#include "app/look/padlock.h"
#include "engine/layout.h"
#include "menus/activities/activity_stage_launcher.h"
#include "menus/activities/house.h"
#include "menus/activities/stage_launcher.h"

namespace menus::activities {
using namespace app::look;
using engine::Node;

namespace {

constexpr float fromTop = 66;  // as the title

/// A square button that is on or off.
class ToolFace : public engine::Picture {
 public:
  std::function<bool()> isOn;
  std::function<void(Painter&)> icon;

  void Draw(Painter& paint) override {
    const auto* button = node.Find<engine::Button>();
    const bool isOn = this->isOn();
    TouchRing(paint, 88, float(button->SinceTouch() / .25));
    paint.SoftBox({0, 12}, {84, 84}, 28, 14, palette::ink.Faded(.25f));
    paint.RoundBox({0, 7}, {88, 88}, 30, isOn ? 0xE58A12_rgb : 0x4A5AA8_rgb);
    auto face = paint.Place({0, 5 * std::max(EaseOut(button->Pressed()), isOn ? .6f : 0)});
    paint.RoundBox({0, 0}, {88, 88}, 30,
                   isOn ? Fill{0xFFDB73_rgb, palette::sun} : Fill{0x9DAFF0_rgb, 0x6C7FD0_rgb});
    icon(paint);
  }
};

ToolFace& AddTool(Node& buttons, std::string name, Vector2 anchor, float x,
                  std::function<void(Painter&)> icon) {
  Node& node = AddWidget(buttons, std::move(name), anchor, {x, -fromTop}, {88, 88}).node;
  node.Add<engine::Button>();
  auto& face = node.Add<ToolFace>();
  face.isTouchable = true;
  face.icon = std::move(icon);
  return face;
}

void OneTwoThree(Painter& paint) {
  for (float y : {-24.f, 0.f, 24.f}) {
    paint.Ellipse({-22, y}, {17, 17}, palette::ink);
    paint.Line({-3, y}, {25, y}, 9, palette::ink);
  }
}

ActivityStageOrderView& BuildOrderBadge(Node& parent) {
  Node& node = parent.AddChild("Order", {104, 88});
  auto& view = node.Add<ActivityStageOrderView>();
  node.Add<engine::Drawing>([](Painter& paint) {
    paint.SoftSpot({0, 10}, {104, 100}, palette::ink.Faded(.4f), .4f);
    paint.Ellipse({0, 0}, {84, 84}, {palette::white, palette::cream, palette::creamLip, 5});
    paint.Ellipse({0, 0}, {70, 70}, {0xFFDB73_rgb, palette::sun});
  });
  view.order = &node.AddChild("Text").Add<engine::Label>("", 56.f);
  node.scale = {.01f, .01f, 1};
  engine::Tween::Scale(node, 1, .3f).Eases(engine::Ease::OutBack);
  return view;
}

// ---------------------------------------------------------------- prepared stages

/// A box of toys in the colour of its stage.
StageView& BuildStageView(Node& parent) {
  static const engine::Sprite box{
      "toy box", {220, 170}, [](Painter& paint) {
        paint.SoftSpot({0, 74}, {230, 26}, palette::ink.Faded(.4f), .3f);
        paint.RoundBox({0, 22}, {204, 96}, 20, {palette::white, 0xDCD7E8_rgb, 0x9C95B4_rgb, 6});
        paint.RoundBox({0, -18}, {220, 26}, 12, {palette::white, 0xEDEAF4_rgb, 0x9C95B4_rgb, 5});
      }};
  static const engine::Sprite lock{"lock", {64, 64}, [](Painter& paint) {
                                     auto smaller = paint.Place({0, 2}, 0, .66f);
                                     Padlock(paint);
                                   }};
  static constexpr Color colors[] = {palette::aqua, palette::sun, palette::leaf, palette::lilac,
                                     palette::coral};
  Node& node = AddWidget(parent, "Stage", {}).node;
  node.Add<engine::TouchArea>();
  auto& view = node.Add<StageView>();
  node.AddChild("Toys", {0, 16}).Add<engine::Drawing>([](Painter& paint) {
    paint.Emoji("🪁", {-58, -50}, 74, -14);
    paint.Emoji("⚽", {60, -42}, 62);
    paint.Emoji("🧸", {2, -52}, 92);
  });
  view.icon = &node.AddChild("Icon", {0, 16}).Add<engine::SpriteRenderer>(&box);
  view.lockImage = &node.AddChild("Lock", {84, -26}).Add<engine::SpriteRenderer>(&lock);
  view.SetLockEnabled(true);
  view.SetColor(colors[parent.Children().size() % std::size(colors)]);
  view.name = &node.AddChild("Name", {0, -96}).Add<NamePlate>();
  return view;
}

StageViewer& AddStages(Node& house) {
  auto& floors = AddFloors(house, "Stages");
  Node& window = floors.node.FindAbove<engine::ScrollArea>()->node;
  auto& viewer = window.Add<StageViewer>();
  viewer.stageViewContainer = &floors.node;
  viewer.stageViewPrefab = BuildStageView;
  viewer.stageCollection = MakeLevelStages();
  auto& launcher = window.Add<StageLauncher>();
  launcher.viewer = &viewer;
  window.Switch(false);
  return viewer;
}

}  // namespace

void AddStageTools(MenuSet& menu, Node& house, MultiplicationActivityLauncher& launcher) {
  auto& list = AddTool(menu.buttons, "StageList", {0, 1}, 172, [](Painter& paint) {
    paint.Emoji("🧰", {0, 0}, 62);
  });
  auto& modes = list.node.Add<ModeViewController>();
  modes.activityViewer = &launcher.viewer->node;
  modes.stageViewer = &AddStages(house).node;
  list.isOn = [&modes] { return modes.stageMode; };

  const float right = menu.buttons.FindChild("Frame") ? -172 : -66;  // that corner may be taken
  auto& order = AddTool(menu.buttons, "OrderMode", {1, 1}, right, OneTwoThree);
  auto& toggle = order.node.Add<engine::Toggle>();
  order.isOn = [&toggle] { return toggle.Value(); };
  Node& play =
      AddWidget(menu.buttons, "LaunchStage", {1, 1}, {right - 106, -fromTop}, {88, 88}).node;
  play.Add<ButtonFace>(skipButton, 88.f);
  auto& stage = play.Home().AddChild("StageLauncher").Add<ActivityStageLauncher>();
  stage.launch = &play.Add<engine::Button>();
  stage.activityViewer = launcher.viewer;
  stage.activityOrderPrefab = BuildOrderBadge;
  stage.comebackScene = {play.Home().Name()};
  auto& switcher = play.Home().AddChild("Switcher").Add<ActivityLaunchModeSwitcher>();
  switcher.modeToggle = &toggle;
  switcher.multiplicationActivityLauncher = &launcher;
  switcher.activityStageLauncher = &stage;
}

}  // namespace menus::activities
