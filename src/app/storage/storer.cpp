#include "app/storage/storer.h"

namespace app::storage {

void Storer::Initialize() {
  Load();
  Save();
  engine::Scene::onLoaded.Add(this, &Storer::OnSceneLoaded);
}

void Storer::OnSceneLoaded(engine::Scene& scene, engine::LoadMode) {
  if (scene.Name() == "ScHub") Save();
}

void Storer::Dispose() {
  engine::Scene::onLoaded.RemoveAll(this);
  Save();
}

}  // namespace app::storage
