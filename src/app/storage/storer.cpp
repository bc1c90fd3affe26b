#include "app/storage/storer.h"

namespace app::storage {

void Storer::Initialize() {
  Load();
  isLoaded = true;
  Save();
  engine::Scene::onLoaded.Add(this, &Storer::OnSceneLoaded);
}

void Storer::OnSceneLoaded(engine::Scene& scene, engine::LoadMode) {
  if (scene.Name() == "ScHub") SaveLoaded();
}

void Storer::Dispose() {
  engine::Scene::onLoaded.RemoveAll(this);
  SaveLoaded();
}

}  // namespace app::storage
