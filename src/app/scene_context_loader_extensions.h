// More ways to open screens: for another one further up, and with a way back.
#pragma once

#include "app/scene_context_loader.h"
#include "app/scene_context_mono_loader.h"

namespace app {

/// Whether the scene has that name or contract.
bool IsAncestorOrContractScene(const engine::Scene& scene, const std::string& contractOrSceneName);

/// The loader of the nearest scene above, or this one's own, with that contract or name. An
/// InvalidOperationException tells that there is none.
ISceneContextLoader& GetLoaderOfAncestor(ISceneContextLoader& loader,
                                         const std::string& contractOrSceneName);

/// Back to the scene of the loader, unless other settings say otherwise.
ISceneContextLoader::Bindings InjectEscapeSettings(
    const ISceneContextLoader& loader, ISceneContextLoader::Bindings extraBindings,
    std::shared_ptr<SceneContextMonoLoader::Settings> escapeSettings = nullptr);

/// For whoever opens mini-games: their leave button and the back key lead to that screen of the
/// profile.
std::shared_ptr<SceneContextMonoLoader::Settings> WayBack(
    std::string screen, ISceneContextLoader::Bindings extraBindings = nullptr);
/// The same out of a run, which would lose all that was earned in it: one stray touch doesn't
/// leave.
std::shared_ptr<SceneContextMonoLoader::Settings> WayOutOfRun(std::string screen);

/// Ends when those that the new scene opens by itself are open, too.
engine::Task<void> LoadSceneChainAsync(ISceneContextLoader& loader, std::string sceneName,
                                       engine::LoadMode mode, LoadSceneRelationship relationship,
                                       ISceneContextLoader::Bindings extraBindings = nullptr);

}  // namespace app
