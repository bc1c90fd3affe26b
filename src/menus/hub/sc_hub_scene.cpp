// Where a profile begins. The hub takes this place.
#include "app/look/bars.h"
#include "app/look/widgets.h"
#include "engine/layout.h"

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
}

}  // namespace menus::hub
