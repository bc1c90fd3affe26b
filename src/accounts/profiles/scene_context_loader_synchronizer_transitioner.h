// The way back to the hub is a good moment to go on from where other devices have taken the child.
#pragma once

#include "app/profiles/profile_session_manager.h"
#include "app/scene_context_loader.h"
#include "app/storage/data_storage_manager.h"
#include "app/transitions/transitioner_manager.h"
#include "cloudsync/synchronization/synchronizer_manager.h"

namespace accounts::profiles {

/// Opens all other scenes as the loader that it stands for.
class SceneContextLoaderSynchronizerTransitioner : public engine::Object,
                                                   public app::ISceneContextLoader {
 public:
  engine::Scene* Context() const override { return enclosed->Context(); }
  /// Gives none where the whole profile has begun anew instead.
  engine::Task<Loaded> LoadSceneAsync(std::string sceneName, engine::LoadMode mode,
                                      app::LoadSceneRelationship relationship,
                                      Bindings extraBindings, Bindings extraBindingsLate,
                                      Operation customOperation) override;
  engine::Task<void> UnloadSceneAsync(std::string sceneName,
                                      app::UnloadSceneOptions options) override {
    return enclosed->UnloadSceneAsync(std::move(sceneName), options);
  }

 private:
  using Load = std::function<engine::Task<Loaded>()>;

  cloudsync::synchronization::ISynchronizer* FindWaiting() const;
  engine::Task<void> ReloadOrLoad(Load load, std::shared_ptr<Loaded> loaded);
  engine::Task<bool> TrySyncProfileStateConflict();

  engine::Inject<app::SceneContextLoader> enclosed;
  engine::Inject<app::ITransitionerManager> transitionerManager;
  engine::Inject<cloudsync::synchronization::ISynchronizerManager> profileSynchronizerManager;
  engine::Inject<app::IProfileSessionManager> profileSessionManager;
  engine::Inject<app::storage::IDataStorageManager> dataStorageManager;
};

}  // namespace accounts::profiles
