// The table of all facts: stars fall onto it, and gems grow from them.
#include "app/look/rewards.h"
#include "menus/common/in_steps.h"
#include "menus/hub/clouds.h"
#include "menus/table/multiplication_table_debugger.h"
#include "menus/table/multiplication_table_return_button.h"
#include "menus/table/table_scenery.h"
#include "menus/table/table_sounds.h"
#include "menus/table/treasure_keeper.h"
#include "minigames/framework/reward_flight.h"

namespace menus::table {
using engine::AddCanvas;
using engine::AddWidget;
using engine::Node;
using engine::Scene;
using engine::Widget;
using namespace app::look;

namespace {

enum Order {
  Hub = -200,
  Behind = -100,
  Table = 0,
  Blocker = 50,
  Stars = 60,
  Bars = 70,
  PopUps = 200
};

/// The tray in the middle, as wide as it may be, and a column at each side.
class TableScreenLayout : public engine::Layout {
 public:
  Widget *tray = nullptr, *left = nullptr, *right = nullptr;

  void Arrange() override {
    const float room = node.Need<Widget>().GetSize().width;
    // Even numbers keep the gems on whole pixels.
    const float cell = 2 * std::floor(std::min(100.f, 70 + (room - 960) * .057f) / 2);
    tray->sizeDelta = {10 * cell, 660};
    const float side = (room - 10 * cell) / 2 - trayRim;
    for (auto* column : {left, right}) {
      column->sizeDelta = {side, 720};
      column->SetAnchoredPosition({(column == left ? -1 : 1) * (room - side) / 2, 0});
    }
  }
};

/// Comes and goes with the sky, or only goes with it.
struct FadesWithSky : engine::Component {
  const MultiplicationTableAnimation* animation = nullptr;
  bool comes = true;
  void LateUpdate() override {
    const bool fades = comes || animation->IsLeaving();
    node.Need<engine::Group>().alpha = fades ? animation->background->tint.alpha : 1;
  }
};

/// The hub's clouds stand behind the sky while that comes or goes.
struct ShowsClouds : engine::Component {
  const MultiplicationTableAnimation* animation = nullptr;
  Node* clouds = nullptr;
  void LateUpdate() override { clouds->Switch(animation->background->tint.alpha < 1); }
};

NightSky& AddSky(Scene& scene, MultiplicationTableAnimation& animation,
                 const common::IdleClock& clock) {
  const auto& way = scene.AddChild("Way").Add<MultiplicationTableBackgroundShake>();
  Node& drift = common::AddInSteps(scene.root, "Drift", way.node);
  drift.Add<engine::Group>().order = Behind;
  auto& sky = drift.AddChild("Sky").Add<NightSky>();
  animation.background = &sky;
  auto& behind = animation.node.Add<ShowsClouds>();
  behind.animation = &animation;
  behind.clouds = &hub::AddClosedHub(scene, Hub);
  animation.fxBg = &drift.AddChild("Twinkle").Add<engine::ParticleEffect>(
      [&clock](Painter& paint, float) { Twinkle(paint, clock.Seconds()); }, 0.f, true);
  return sky;
}

MultiplicationFactTableView& AddTable(Node& shake) {
  Node& tray = AddWidget(shake, "Tray", {.5f, .5f}, {0, 4}, {}).node;
  auto& picture = tray.Add<TrayPicture>();
  Node& container = engine::AddFilling(tray, "Facts").node;
  auto& layout = container.Add<DynamicGridLayout>();
  layout.columns = layout.rows = MultiplicationFactTableView::size;
  container.Add<engine::TouchArea>();
  auto& view = container.Add<MultiplicationFactTableView>();
  view.scoreBoardAppearSFX = GetTableSounds().scoreBoardAppearSFX;
  view.fxEmpty = &tray.AddChild("Empty").Add<engine::ParticleEffect>(
      [](Painter& paint, float seconds) { KnockedBed(paint, seconds / .45f); }, .45f);
  picture.view = &view;
  return view;
}

void AddSweeps(Node& parent, MultiplicationTableAnimation& animation) {
  for (bool horizontal : {true, false}) {
    auto& fx = parent.AddChild("Sweep").Add<engine::ParticleEffect>(
        [&animation, horizontal](Painter& paint, float seconds) {
          Sweep(paint, seconds, animation.fxColor, horizontal);
        },
        .55f);
    fx.order = 3;  // in front of all gems
    (horizontal ? animation.fxLineCompleteHorizontal : animation.fxLineCompleteVertical) = &fx;
  }
}

/// Returns the chest, which brains fly into.
Node& AddKeeper(Widget& column, const MultiplicationFactTableViewController& controller) {
  auto& keeper = AddWidget(column.node, "Keeper", {.5f, 0}, {0, 14}, {}).node.Add<TreasureKeeper>();
  keeper.controller = &controller;
  Node& chest = keeper.node.AddChild("Chest");
  keeper.column = chest.Add<TreasureChest>().column = &column;
  return chest;
}

Node& AddStars(Scene& scene, MultiplicationFactTableViewController& controller) {
  Node& node = scene.AddChild("Stars");
  node.Add<engine::Group>().order = Stars;
  auto& flights = node.Add<MultiplicationTableProgressionViewController>();
  flights.viewController = &controller;
  flights.meteoriteParent = &node.AddChild("Meteorites");
  flights.textParent = &node.AddChild("Texts");
  flights.textParent->Add<engine::Group>().order = 1;
  controller.starSpawner = &node.Add<MultiplicationTableStarSpawner>();
  controller.starSpawner->progressionViewController = &flights;
  controller.starSpawner->meteoriteAppearSFX = GetTableSounds().meteoriteAppearSFX;
  controller.starSpawner->meteoriteCrashSFX = GetTableSounds().meteoriteCrashSFX;
  return node;
}

/// Returns the canvas that they fly on.
Node& AddBrains(Scene& scene, MultiplicationFactTableViewController& controller, Node& chest) {
  auto& flight = minigames::framework::AddRewardFlight(
      scene, "Brains", [](Painter& paint) { Brain(paint, true, true); }, .5f);
  flight.target = &chest.Parent()->AddChild("Rim", {0, 100});
  flight.shakeTarget = &chest;
  flight.spawnRange = {.35f, .25f};
  flight.moveDelay = .45f;
  flight.speed = 13;
  controller.brainSpawner = &flight.node.Add<MultiplicationTableBrainSpawner>();
  controller.brainSpawner->spawner = &flight;
  return *flight.parent;
}

Node& AddReturnButton(Scene& scene, MultiplicationTableLineCompleteNotice& notice) {
  Node& canvas = AddCanvas(scene, "Bars", Bars);
  Node& node =
      AddWidget(engine::AddSafeArea(canvas).node, "Leave", {0, 1}, {66, -66}, {88, 88}).node;
  node.Add<engine::Button>();
  node.Add<ButtonFace>(leaveButton, 88.f);
  node.Add<MultiplicationTableReturnButton>().completeNotice = &notice;
  return canvas;
}

}  // namespace

void BuildScMultiplicationTable(engine::Scene& scene) {
  auto& clock = scene.AddChild("Clock").Add<common::IdleClock>();
  auto& animation = scene.AddChild("Animation").Add<MultiplicationTableAnimation>();
  scene.container.Bind(clock);
  scene.container.Bind(animation);
  auto& sky = AddSky(scene, animation, clock);

  Node& all = engine::AddSafeArea(AddCanvas(scene, "Table", Table)).node;
  Node& table = engine::AddFilling(all, "All").node;
  animation.canvasGroup = &table.Add<engine::Group>();
  auto& layout = table.Add<TableScreenLayout>();
  layout.left = &AddWidget(table, "Left", {});
  layout.right = &AddWidget(table, "Right", {});
  animation.shakeParent = &table.AddChild("Shake");
  auto& view = AddTable(*animation.shakeParent);
  sky.tray = animation.shakeParent->FindBelow<TrayPicture>();
  layout.tray = &sky.tray->node.Need<Widget>();
  AddSweeps(table, animation);
  animation.imageBlockTouch = &AddCanvas(scene, "BlockTouch", Blocker);
  animation.imageBlockTouch->Add<engine::TouchArea>();

  auto& controller = scene.AddChild("Controller").Add<MultiplicationFactTableViewController>();
  scene.container.Bind(controller);
  scene.AddChild("Debugger").Add<app::DebuggerInstaller>(BuildTableDebugger);
  controller.view = &view;
  controller.completeNotice = &AddLineCompleteNotice(AddCanvas(scene, "PopUps", PopUps));
  controller.levelUpSFX = GetTableSounds().levelUpSFX;
  controller.lineCompleteSFX = GetTableSounds().lineCompleteSFX;
  controller.progressView = &AddProgressionLevelView(layout.right->node);
  auto& growth =
      controller.progressView->node.Add<MultiplicationTableProgressionLevelViewController>();
  growth.controller = &controller;
  growth.view = controller.progressView;

  Node& stars = AddStars(scene, controller);
  Node& brains = AddBrains(scene, controller, AddKeeper(*layout.left, controller));
  Node& bars = AddReturnButton(scene, *controller.completeNotice);
  Node &left = layout.left->node, &right = layout.right->node, &twinkle = animation.fxBg->node;
  for (Node* node : {&left, &right, &twinkle}) node->Add<engine::Group>();
  for (Node* node : {&left, &right, &twinkle, &stars, &brains, &bars}) {
    auto& fades = node->Add<FadesWithSky>();
    fades.animation = &animation;
    fades.comes = node != &left && node != &right;  // those come with the table
  }
}

}  // namespace menus::table
