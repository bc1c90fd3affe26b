#include "accounts/profiles/save_all.h"

#include "app/storage/storer.h"

namespace accounts::profiles {

bool SaveAll(app::storage::IDataStorageManager& dataStorageManager) {
  auto scenes = engine::Scene::All();
  scenes.push_back(engine::Scene::Application());
  for (auto* scene : scenes)
    for (auto* handler : scene->container.All<app::IApplicationEventHandler>(nullptr, false))
      if (auto* storer = dynamic_cast<app::storage::Storer*>(handler))
        engine::Guarded([&] { storer->SaveLoaded(); });
  bool isSaved = true;
  const auto ear = std::make_shared<engine::Living>();
  dataStorageManager.onFailedToPersist.Add(ear.get(), [&](auto&...) { isSaved = false; });
  dataStorageManager.PersistChanges();
  dataStorageManager.onFailedToPersist.RemoveAll(ear.get());
  return isSaved;
}

}  // namespace accounts::profiles
