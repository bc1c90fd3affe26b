// For testers: what parents read once there are more apps than this game.
#include "app/look/page.h"
#include "engine/scene.h"
#include "engine/upright.h"
#include "family/apps/imagined_apps.h"
#include "family/settings/learning_path.h"

namespace family::settings {
namespace {

struct Opener : engine::Component {
  void Start() override { OpenLearningPath(node.Home(), {.name = "Mia"}, apps::ImaginedApps()); }
};

}  // namespace

void BuildLearningPath(engine::Scene& scene) {
  engine::FitUpright(scene);
  app::look::AddQuietMeadow(scene, 700);
  scene.AddChild("Opener").Add<Opener>();
}

}  // namespace family::settings
