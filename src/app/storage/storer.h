// Storers carry models into a store and back. The store writes itself to its file later.
#pragma once

#include "app/events/application_event_manager.h"
#include "app/storage/data_storage.h"
#include "engine/scene.h"

namespace app::storage {

/// Loads when its container starts. It saves then, each time the hub opens, when the program is put
/// away, and when its container ends. One that couldn't load never saves: it would put its defaults
/// over what is stored.
class Storer : public engine::Object,
               public engine::IInitialize,
               public engine::IDispose,
               public IApplicationSleepHandler {
 public:
  virtual void Load() = 0;
  virtual void Save() = 0;
  void Initialize() override;
  virtual void OnSceneLoaded(engine::Scene& scene, engine::LoadMode mode);
  void Dispose() override;
  void OnApplicationSleep() override { SaveLoaded(); }
  /// For whoever has changed what it carries, and has it written now.
  void SaveLoaded() {
    if (isLoaded) Save();
  }

 protected:
  engine::Inject<IFullDataStorage> storage;

 private:
  bool isLoaded = false;
};

}  // namespace app::storage
