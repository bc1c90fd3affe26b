// Where a profile begins. The hub takes this place.
#include "app/debugger/debugger_mode_launcher_button.h"
#include "app/look/bars.h"
#include "app/look/widgets.h"
#include "engine/layout.h"
#include "minigames/framework/debug_panels.h"

namespace menus::hub {
using namespace app::look;

void BuildScHub(engine::Scene& scene) {
  AddCanvas(scene, "Background", -100).AddChild("Place").Add<Place>(Meadow);
  engine::Node& safe = engine::AddSafeArea(AddCanvas(scene, "Menu", 0)).node;
  AddLeaveButton(scene, safe);
  engine::Node& play = AddWidget(safe, "Play", {.5f, .5f}, {}, {220, 220}).node;
  play.Add<engine::Button>();
  play.Add<ButtonFace>(skipButton, 220.f);
  auto& games = play.Add<app::SceneContextMonoLoader>();
  games.settings->sceneToLoad = {"ScMiniGames"};
  games.settings->relationship = app::LoadSceneRelationship::Sibling;
  games.settings->transitionEnabled = true;
  app::AddDebuggerLauncher(safe);
  scene.AddChild("Debugger").Add<app::DebuggerInstaller>(minigames::framework::BuildHubDebugger);
}

}  // namespace menus::hub
