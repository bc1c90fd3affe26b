#include "app/scene_context_loader_extensions.h"

#include "engine/format.h"

namespace app {
using engine::Scene;

bool IsAncestorOrContractScene(const Scene& scene, const std::string& contractOrSceneName) {
  if (scene.Name() == contractOrSceneName) return true;
  const auto* settings = scene.container.Find<SceneContextLoader::Settings>();
  const auto* entry = settings ? settings->Find(scene.Name()) : nullptr;
  return entry && !entry->contract.empty() && entry->contract == contractOrSceneName;
}

ISceneContextLoader& GetLoaderOfAncestor(ISceneContextLoader& loader,
                                         const std::string& contractOrSceneName) {
  Scene* own = loader.Context();
  if (own && IsAncestorOrContractScene(*own, contractOrSceneName)) return loader;
  if (own)
    for (auto* scene : SceneContextExtensions::GetAncestorContexts(*own))
      if (IsAncestorOrContractScene(*scene, contractOrSceneName))
        return scene->container.Need<ISceneContextLoader>();
  throw engine::InvalidOperationException(engine::Format(
      "Scene {0} has no ancestor with contract {1}", own ? own->Name() : "", contractOrSceneName));
}

ISceneContextLoader::Bindings InjectEscapeSettings(
    const ISceneContextLoader& loader, ISceneContextLoader::Bindings extraBindings,
    std::shared_ptr<SceneContextMonoLoader::Settings> escapeSettings) {
  if (!escapeSettings)
    escapeSettings = std::make_shared<SceneContextMonoLoader::Settings>(
        SceneContextMonoLoader::Settings{.sceneToLoad = {loader.Context()->Name()},
                                         .relationship = LoadSceneRelationship::Sibling});
  return [escapeSettings, extraBindings](engine::Container& container) {
    container.Bind(escapeSettings);
    if (extraBindings) extraBindings(container);
  };
}

std::shared_ptr<SceneContextMonoLoader::Settings> WayBack(
    std::string screen, ISceneContextLoader::Bindings extraBindings) {
  using Settings = SceneContextMonoLoader::Settings;
  return std::make_shared<Settings>(
      Settings{.transitionEnabled = true,
               .loadOnEvent = SceneContextMonoLoader::LoadEvent::Escape,
               .sceneToLoad = {std::move(screen)},
               .ancestorContextContractOrSceneName = "Profile",
               .extraBindings = std::move(extraBindings)});
}

std::shared_ptr<SceneContextMonoLoader::Settings> WayOutOfRun(std::string screen) {
  auto way = WayBack(std::move(screen));
  way->asksFirst = true;
  return way;
}

engine::Task<void> LoadSceneChainAsync(ISceneContextLoader& loader, std::string sceneName,
                                       engine::LoadMode mode, LoadSceneRelationship relationship,
                                       ISceneContextLoader::Bindings extraBindings) {
  co_await engine::OutliveScene();
  const auto loaded = co_await loader.LoadSceneAsync(sceneName, mode, relationship, extraBindings);
  engine::Ref<Scene> scene;
  if (loaded && loaded->Context()) scene = *loaded->Context();
  co_await engine::Until([scene] {
    if (!scene) return true;
    const auto all = scene->root.FindAllBelow<SceneContextMonoLoader>();
    return std::ranges::all_of(all, [](auto* each) {
      return each->LoadOnEvent() == SceneContextMonoLoader::LoadEvent::None || each->IsLoaded();
    });
  });
}

}  // namespace app
