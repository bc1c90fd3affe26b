#include "app/scene_context_mono_loader.h"

#include "engine/application.h"
#include "engine/input.h"
#include "engine/widgets.h"

namespace app {

void SceneContextMonoLoader::Load() {
  if (scene.sceneName.empty())
    engine::application.Quit();
  else
    engine::Scene::Load(scene.sceneName);
}

void SceneContextMonoLoader::Start() {
  if (auto* button = node.Find<engine::Button>())
    button->onClick.Add(this, &SceneContextMonoLoader::Load);
}

void SceneContextMonoLoader::Update() {
  if (engine::input.Released(engine::Key::Back)) Load();
}

}  // namespace app
