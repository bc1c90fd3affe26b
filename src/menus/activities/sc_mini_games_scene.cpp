// The menu of all mini-games: a house in which each has a room.
#include "app/audio/audio_event_player.h"
#include "app/audio/screen_sounds.h"
#include "app/build_env.h"
#include "app/look/frame_corner.h"
#include "app/look/menu_set.h"
#include "menus/activities/house.h"
#include "menus/activities/mini_game_loader_animation.h"
#include "menus/activities/stage_tools.h"

namespace menus::activities {
using namespace app::look;
using engine::Ease;
using engine::Node;

namespace {

ActivityViewer& AddViewer(Node& house) {
  auto& floors = AddFloors(house, "Games");
  Node& window = floors.node.FindAbove<engine::ScrollArea>()->node;
  auto& viewer = window.Add<ActivityViewer>();
  viewer.activityViewContainer = &floors.node;
  viewer.activityViewPrefab = BuildActivityView;
  return viewer;
}

MultiplicationActivityLauncher& AddLauncher(engine::Scene& scene, ActivityViewer& viewer) {
  auto& launcher = scene.AddChild("Launcher").Add<MultiplicationActivityLauncher>();
  launcher.viewer = &viewer;
  launcher.parameterView = &AddLaunchPanel(AddCanvas(scene, "PopUps", MenuSet::popUps));
  launcher.settings->parameterMenuEnabled = true;
  const auto& fades = app::GetFades();
  launcher.musicMenuFadeInSnapshot = fades.musicMenuFadeInSnapshot;
  launcher.gameFadeInSnapshot = fades.gameFadeIn;
  launcher.musicMenuFadeOutSnapshot = fades.musicMenuFadeOutSnapshot;
  return launcher;
}

/// The house rises from the meadow, and sinks into it.
engine::Animator& AddRising(Node& house) {
  constexpr float sunk = -760;
  float& y = house.position.y;
  auto& animator = house.Add<engine::Animator>();
  animator.Add({.name = "Away", .moves = {{y, {{0, sunk}}}}});
  animator.Add({.name = "Comes",
                .seconds = .3f,
                .trigger = "show",
                .moves = {{y, {{0, sunk}, {.3f, 0, Ease::OutCubic}}}}});
  animator.Add({.name = "Goes",
                .seconds = .2f,
                .trigger = "hide",
                .moves = {{y, {{0, 0}, {.2f, sunk, Ease::InQuad}}}}});
  return animator;
}

void AddLoaderAnimation(MenuSet& menu, Node& house, const ActivityViewer& viewer) {
  auto& animation = house.Add<MiniGameLoaderAnimation>();
  menu.title.showOnStart = false;
  animation.titleBar = &menu.title;
  animation.launcherAnimator = &AddRising(house);
  animation.scrollContentRectTransform = viewer.activityViewContainer->Find<engine::Widget>();
  animation.games = &house.Add<engine::Group>();
  house.Home().container.Bind<app::ISceneLoaderAnimation>(animation);
}

/// While the panel shows, the back key closes that one.
struct BackKey : engine::Component {
  const app::View* panel = nullptr;
  app::SceneContextMonoLoader* leave = nullptr;
  void LateUpdate() override { leave->SetEnabled(!panel->Visible()); }
};

}  // namespace

void BuildScMiniGames(engine::Scene& scene) {
  scene.container.Install<ActivityViewDataInstaller>();
  MenuSet menu(scene, {"Menus", "MiniGames"}, Meadow);
  *menu.leave.settings = {.loadOnEvent = app::SceneContextMonoLoader::LoadEvent::Escape,
                          .sceneToLoad = {"ScHub"},
                          .relationship = app::LoadSceneRelationship::Sibling};
  if (const auto* frame = scene.container.Find<FrameCorner>())
    FrameCorner::Add(menu.buttons, frame->buildInMiniGames);
  AddRoof(AddCanvas(scene, "Roof", MenuSet::inFront - 1));
  Node& house = AddFilling(menu.content, "House").node;
  auto& viewer = AddViewer(house);
  AddLoaderAnimation(menu, house, viewer);
  auto& launcher = AddLauncher(scene, viewer);
  viewer.node.Add<HouseLife>().panel = launcher.parameterView;
  auto& back = launcher.node.Add<BackKey>();
  back.panel = launcher.parameterView;
  back.leave = &menu.leave;
  scene.AddChild("Music").Add<app::AudioEventPlayer>(app::GetMusic().hub).playOnAwake = true;
  if (app::isDevelopmentBuild) AddStageTools(menu, house, launcher);
}

}  // namespace menus::activities
