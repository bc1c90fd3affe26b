#include "accounts/profiles/scene_context_loader_synchronizer_transitioner.h"

#include "accounts/profiles/newer_progress.h"
#include "accounts/profiles/save_all.h"

namespace accounts::profiles {
using engine::Task;

Task<app::ISceneContextLoader::Loaded> SceneContextLoaderSynchronizerTransitioner::LoadSceneAsync(
    std::string sceneName, engine::LoadMode mode, app::LoadSceneRelationship relationship,
    Bindings extraBindings, Bindings extraBindingsLate, Operation customOperation) {
  co_await engine::OutliveScene();
  const Load load = [=, this] {
    return enclosed->LoadSceneAsync(sceneName, mode, relationship, extraBindings, extraBindingsLate,
                                    customOperation);
  };
  if (sceneName != "ScHub" || !FindWaiting()) co_return co_await load();
  const auto loaded = std::make_shared<Loaded>();
  co_await transitionerManager->Transition(
      [=, this](engine::Token) { return ReloadOrLoad(load, loaded); });
  co_return *loaded;
}

cloudsync::synchronization::ISynchronizer* SceneContextLoaderSynchronizerTransitioner::FindWaiting()
    const {
  const auto session = profileSessionManager->GetCurrent();
  const auto synchronizer =
      session ? profileSynchronizerManager->TryGet(*session->GetProfile()) : nullptr;
  return synchronizer ? FindWaitingForPause(*synchronizer) : nullptr;
}

Task<void> SceneContextLoaderSynchronizerTransitioner::ReloadOrLoad(
    Load load, std::shared_ptr<Loaded> loaded) {
  co_await engine::OutliveScene();
  if (!co_await TrySyncProfileStateConflict()) *loaded = co_await load();
}

Task<bool> SceneContextLoaderSynchronizerTransitioner::TrySyncProfileStateConflict() {
  co_await engine::OutliveScene();
  SaveAll(*dataStorageManager);  // what the child has just earned is compared, too
  auto* const waiting = FindWaiting();
  if (!waiting) co_return false;
  const auto session = profileSessionManager->GetCurrent();
  if (!co_await TakeOverNewerProgress(*this, *session, *waiting)) co_return false;
  const auto reload = co_await engine::Outcome(session->Reload());
  co_return reload.Succeeded();
}

}  // namespace accounts::profiles
