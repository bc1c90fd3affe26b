#include "accounts/profiles/save_all.h"

#include "app/storage/storer.h"

namespace accounts::profiles {

void SaveAll(app::storage::IDataStorageManager& dataStorageManager) {
  auto scenes = engine::Scene::All();
  scenes.push_back(engine::Scene::Application());
  for (auto* scene : scenes)
    for (auto* handler : scene->container.All<app::IApplicationEventHandler>(nullptr, false))
      if (auto* storer = dynamic_cast<app::storage::Storer*>(handler))
        engine::Guarded([&] { storer->SaveLoaded(); });
  dataStorageManager.PersistChanges();
}

}  // namespace accounts::profiles
