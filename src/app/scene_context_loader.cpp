#include "app/scene_context_loader.h"

#include "engine/screen.h"

namespace app {
using engine::LoadMode;
using engine::Scene;
using engine::Task;

// ---------------------------------------------------------------- settings

const SceneContextLoader::Settings::SceneSettings* SceneContextLoader::Settings::Find(
    const std::string& scene) const {
  for (auto& entry : std::views::reverse(scenes))
    if (entry.scene.sceneName == scene) return &entry;
  return nullptr;
}

bool SceneContextLoader::Settings::HasParentContract(const std::string& scene) const {
  const auto* entry = Find(scene);
  return entry && !entry->parentContract.empty();
}

Scene* SceneContextLoader::Settings::GetSceneWithContract(const std::string& scene) const {
  const auto* entry = Find(scene);
  return entry ? entry->scene.GetScene() : nullptr;
}

// ---------------------------------------------------------------- loading

LoadSceneRelationship SceneContextLoader::GetLoadSceneRelationshipPatch(
    const std::string& scene, LoadSceneRelationship relationship) const {
  return settings->HasParentContract(scene) ? LoadSceneRelationship::None : relationship;
}

/// The open scenes with the contract that this one asks for.
SceneContextLoader::Scenes SceneContextLoader::ParentsByContract(const std::string& scene) const {
  const std::string& contract = settings->Find(scene)->parentContract;
  Scenes parents;
  for (auto* open : Scene::All()) {
    const auto* entry = settings->Find(open->Name());
    if (entry && entry->contract == contract) parents.push_back(*open);
  }
  if (parents.empty())
    throw engine::InvalidOperationException("No open scene is a " + contract + ", which " + scene +
                                            " needs above it");
  return parents;
}

Task<ISceneContextLoader::Loaded> SceneContextLoader::LoadSceneAsync(
    std::string sceneName, LoadMode mode, LoadSceneRelationship relationship,
    Bindings extraBindings, Bindings extraBindingsLate, Operation customOperation) {
  co_await engine::OutliveScene();
  if (relationship < LoadSceneRelationship::None || relationship > LoadSceneRelationship::Sibling)
    throw engine::ArgumentOutOfRangeException("relationship");
  // Taken before anything closes: a sibling replaces the scene that asks for it.
  engine::Ref<Scene> above;
  Scenes parents;
  if (context && relationship == LoadSceneRelationship::Child) {
    above = *context;
    parents = {above};
  } else if (context && relationship == LoadSceneRelationship::Sibling) {
    if (auto* parent = SceneContextExtensions::GetParentContext(*context)) above = *parent;
    parents = context->Above();
  }
  co_await engine::EndOfFrame();
  if (settings->HasParentContract(sceneName)) parents = ParentsByContract(sceneName);
  engine::SceneSetup setup{.under = parents,
                           .bindings = std::move(extraBindings),
                           .lateBindings = std::move(extraBindingsLate)};
  if (above && mode == LoadMode::Single) {
    mode = LoadMode::Additive;
    setup.replaces = [above](const Scene& open) { return above && open.IsUnder(*above); };
  }
  const auto load = Scene::Load(sceneName, mode, std::move(setup));
  if (customOperation) customOperation(load);
  const auto opening = co_await engine::Outcome(load->opened);
  // Where the scene above has closed meanwhile, nobody wants this one any more.
  if (!opening.Succeeded() && std::ranges::any_of(parents, std::logical_not()))
    std::rethrow_exception(engine::cancelled);
  const auto scene = opening.Get();
  co_await engine::ReleaseUnusedAssets();
  if (!scene) throw engine::InvalidOperationException("The scene " + sceneName + " has closed");
  const engine::Token gone = scene->Gone();
  for (int i = 0; i < 3; i++) co_await engine::NextFrame(gone);
  co_return Loaded(scene->container.Need<SceneContextLoader>());
}

Task<void> SceneContextLoader::UnloadSceneAsync(std::string sceneName, UnloadSceneOptions) {
  co_await engine::OutliveScene();
  auto* scene = Scene::Find(sceneName);
  if (!scene) throw engine::ArgumentException("No scene \"" + sceneName + "\" is open");
  co_await scene->Close();
}

Task<ISceneContextLoader::Loaded> SceneContextLoaderSetActiveSceneDecorator::LoadSceneAsync(
    std::string sceneName, LoadMode mode, LoadSceneRelationship relationship,
    Bindings extraBindings, Bindings extraBindingsLate, Operation customOperation) {
  co_await engine::OutliveScene();
  const auto loader = co_await self->LoadSceneAsync(sceneName, mode, relationship, extraBindings,
                                                    extraBindingsLate, customOperation);
  Scene::SetActive(*loader->Context());
  if (sceneName == "ScHub" || sceneName == "StagePlayer") co_await engine::ReleaseUnusedAssets();
  co_return loader;
}

// ---------------------------------------------------------------- walks

namespace {

std::vector<Scene*> OpenScenes(const std::function<bool(const Scene&)>& are) {
  auto scenes = Scene::All();
  std::erase_if(scenes, [&](auto* scene) { return !are(*scene); });
  return scenes;
}

}  // namespace

std::vector<Scene*> SceneContextExtensions::GetParentContexts(const Scene& context) {
  return OpenScenes([&](auto& scene) { return IsParentOf(scene, context); });
}

Scene* SceneContextExtensions::GetParentContext(const Scene& context) {
  const auto parents = GetParentContexts(context);
  return parents.empty() ? nullptr : parents.front();
}

std::vector<Scene*> SceneContextExtensions::GetAncestorContexts(const Scene& context) {
  return OpenScenes([&](auto& scene) { return IsAncestorOf(scene, context); });
}

bool SceneContextExtensions::IsParentOf(const Scene& context, const Scene& candidate) {
  const auto parents = candidate.container.Parents();
  return std::ranges::find(parents, &context.container) != parents.end();
}

bool SceneContextExtensions::IsAncestorOf(const Scene& context, const Scene& candidate) {
  return candidate.IsUnder(context);
}

}  // namespace app
