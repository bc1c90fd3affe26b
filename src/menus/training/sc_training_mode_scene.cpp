// The training menu: shelves with a jar for each table, and a machine full of sweets for all.
#include "app/audio/screen_sounds.h"
#include "app/debugger/debugger.h"
#include "engine/canvas.h"
#include "menus/rating/rating_request_triggers.h"
#include "menus/training/training_mode_view_controller.h"
#include "menus/training/training_parts.h"
#include "minigames/framework/flying_item_manager.h"
#include "modes/training/training_mode_debugger.h"

namespace menus::training {
using engine::Node;
using engine::Widget;

namespace {

enum Order { Behind = -100, Menu = 0, Bars = 100, Curtain = 1000 };

/// All that never moves on its own.
void DrawFurniture(Painter& paint, const ShelvesLayout& layout) {
  auto at = [&](const Widget& widget, float y = 0) {
    return paint.Place({widget.AnchoredPosition().x, -widget.AnchoredPosition().y + y});
  };
  {
    auto middle = at(*layout.shelves);
    Shelves(paint, layout.shelves->GetSize().width);
  }
  for (auto* table : layout.tables) {
    {
      auto middle = at(*table, -jarFoot);
      JarBack(paint);
    }
    auto below = at(*table, 30);
    PlateShadow(paint);
  }
  auto foot = at(*layout.machine);
  SweetsMachine(paint);
}

/// The furniture is a part of the place while it stands still.
void AddScenery(Node& background, const Node& frame, const ShelvesLayout& layout) {
  background.Add<engine::Drawing>([&](Painter& paint) {
    Furnished(paint, "training", [&] { DrawFurniture(paint, layout); });
    if (frame.position.y != 0) Furnished(paint, "workshop", [] {});
  });
  AddLayer(layout.shelves->node, Furniture, [&](Painter& paint) {
    if (frame.position.y == 0) return;
    // No higher than it has to be: what is above stays as it is.
    const Size size{engine::Canvas::GetSize().width, shelvesHeight + 20};
    auto middle = paint.Place({-layout.Middle().x, 0});
    CachedAround(paint, "furniture", size, [&] {
      auto screen = paint.Place({0, layout.Middle().y});
      DrawFurniture(paint, layout);
    });
  });
}

/// The shelves come from below and leave there.
engine::Animator& Animate(Node& frame) {
  auto& animator = frame.Add<engine::Animator>();
  auto rise = [&frame](float part) {
    frame.position.y = -engine::Canvas::GetSize().height * (1 - part);
  };
  animator.Add({.name = "Below", .pose = [=](float) { rise(0); }});
  animator.Add({.name = "Shown", .seconds = .35f, .trigger = "show", .pose = [=](float time) {
                  rise(engine::Eased(engine::Ease::OutCubic, time / .35f));
                }});
  animator.Add({.name = "Hidden", .seconds = .25f, .trigger = "hide", .pose = [=](float time) {
                  rise(1 - engine::Eased(engine::Ease::InQuad, time / .25f));
                }});
  return animator;
}

app::look::TitleBarView& AddTitle(Node& bars) {
  auto& title = AddTitleBar(bars, {"MultiplicationLocalization", "training.title"});
  title.showOnStart = false;
  title.text->maxWidth = 232;
  return title;
}

/// To the hub, where all other menus are.
app::SceneContextMonoLoader& AddWayBack(engine::Scene& scene, Node& bars) {
  auto& back = AddLeaveButton(scene, bars);
  back.settings->sceneToLoad = {"ScHub"};
  back.settings->ancestorContextContractOrSceneName = "Profile";
  return back;
}

}  // namespace

void BuildScTrainingMode(engine::Scene& scene) {
  scene.container.Install<minigames::framework::FlyingItemManagerInstaller>();
  scene.container.Bind(scene.AddChild("Liveliness").Add<Liveliness>());
  Node& background = AddCanvas(scene, "Background", Behind);
  Node& safe = engine::AddSafeArea(AddCanvas(scene, "Menu", Menu)).node;
  Node& frame = engine::AddFilling(safe, "Frame").node;
  auto& layout = frame.Add<ShelvesLayout>();
  auto& view = scene.AddChild("TrainingModeView").Add<TrainingModeView>();
  layout.shelves = &frame.AddChild("Shelves").Add<Widget>();
  AddScenery(background, frame, layout);
  layout.machine = &AddMachine(frame, view);
  for (int table = 1; table <= 10; table++) {
    view.tableButtons.push_back(&AddTable(frame, table));
    layout.tables.push_back(view.tableButtons.back()->node.Find<Widget>());
  }
  auto& panel = AddPanel(frame, layout);

  Node& bars = engine::AddSafeArea(AddCanvas(scene, "Bars", Bars)).node;
  auto& animation = scene.AddChild("Animation").Add<TrainingModeLoaderAnimation>();
  scene.container.Bind<app::ISceneLoaderAnimation>(animation);
  animation.view = &view;
  animation.titleBarView = &AddTitle(bars);
  animation.brainProgressBarView = &rewards::AddBrainProgressBar(bars, true);
  animation.back = &AddWayBack(scene, bars);
  animation.backButtonAnimator = &AddPop(animation.back->node);
  animation.challengePanelView = &panel;
  animation.frameAnimator = &Animate(frame);
  animation.curtain = &AddCanvas(scene, "Curtain", Curtain).AddChild("Area");
  animation.curtain->Add<engine::TouchArea>();

  auto& feedback = scene.AddChild("Feedback").Add<TrainingModeFeedbackController>();
  panel.feedbackController = &feedback;
  feedback.brainSpawner = &AddHubBrainSpawner(scene, *animation.brainProgressBarView);
  animation.flight = feedback.brainSpawner->spawner->parent->Find<engine::Group>();
  feedback.brainSpawner->trainingModeSpawnOrigin = &panel.node;
  feedback.rewardViewController = &feedback.node.Add<rewards::RewardViewController>();
  feedback.rewardViewController->flyTargetMappings = {{"", &animation.back->node}};

  scene.AddChild("Debugger")
      .Add<app::DebuggerInstaller>(modes::training::BuildTrainingModeDebugger);
  scene.AddChild("Rating").Add<rating::TrainingChallengeRatingRequestTrigger>().enable = true;

  auto& controller = scene.AddChild("Controller").Add<TrainingModeViewController>();
  controller.animation = &animation;
  controller.view = &view;
  controller.challengePanelViewController = &panel;
  controller.challengeInfiniteModeButton = panel.infiniteModeButton;
  controller.music = app::GetMusic().training;
  controller.musicMenuFadeInSnapshot = app::GetFades().musicMenuFadeInSnapshot;
}

}  // namespace menus::training
