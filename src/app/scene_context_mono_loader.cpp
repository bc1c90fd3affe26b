#include "app/scene_context_mono_loader.h"

#include "app/scene_context_loader_extensions.h"
#include "engine/application.h"
#include "engine/format.h"
#include "engine/input.h"
#include "engine/widgets.h"

namespace app {
using engine::Task;

void SceneContextMonoLoader::Awake() {
  if (LoadOnEvent() == LoadEvent::Awake) Load();
}

void SceneContextMonoLoader::Start() {
  if (auto* button = node.Find<engine::Button>())
    button->onClick.Add(this, &SceneContextMonoLoader::Press);
  if (LoadOnEvent() == LoadEvent::Start) Load();
}

void SceneContextMonoLoader::Update() {
  if (LoadOnEvent() != LoadEvent::Escape || !engine::input.Released(engine::Key::Back)) return;
  if (!transitioner || !transitioner->IsCovering()) Press();
}

std::optional<float> SceneContextMonoLoader::Asking() const {
  const float since = float(engine::loop.unscaledTime - asked);
  return since < patience ? std::optional(since) : std::nullopt;
}

void SceneContextMonoLoader::Press() {
  if (!Enabled()) return;
  if (!settings->asksFirst || Asking()) return Load();
  asked = engine::loop.unscaledTime;
}

Task<void> SceneContextMonoLoader::LoadAsync() {
  if (isLoading) co_return;
  isLoading = true;
  engine::Finally done([this] { isLoading = false; });
  const Settings told = *settings;
  if (told.sceneToLoad.sceneName.empty()) {
    engine::application.Quit();
    co_return;
  }
  if (told.sceneToLoad.GetScene()) {
    engine::LogWarning(
        engine::Format("Scene {0} already loaded, skipping load", told.sceneToLoad.sceneName));
    co_return;
  }
  const auto load = co_await engine::Outcome(Leave(told));
  isLoaded = load.Succeeded();
  if (isLoaded || load.WasCancelled()) co_return;
  engine::LogException(load.result->error);
  if (loaderAnimation)  // has emptied the screen
    co_await loader->LoadSceneAsync(node.Home().Name(), engine::LoadMode::Single,
                                    LoadSceneRelationship::Sibling);
}

/// What animates ends with its screen. The cover goes again, whether the scene opened or not.
Task<void> SceneContextMonoLoader::Leave(Settings told) {
  if (loaderAnimation) co_await loaderAnimation->Animate();
  co_await engine::OutliveScene();
  if (told.transitionEnabled && transitioner)
    co_await Transition(*transitioner, [=, this](engine::Token) { return LoadScene(told); });
  else
    co_await LoadScene(told);
}

Task<void> SceneContextMonoLoader::LoadScene(Settings told) {
  co_await engine::OutliveScene();
  const std::string& ancestor = told.ancestorContextContractOrSceneName;
  auto& opener = ancestor.empty() ? *loader : GetLoaderOfAncestor(*loader, ancestor);
  co_await opener.LoadSceneAsync(told.sceneToLoad, told.mode, told.relationship,
                                 told.extraBindings);
}

}  // namespace app
