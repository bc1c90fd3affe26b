#include "context/storage_notice.h"

#include "app/look/dialogs.h"
#include "app/profiles/profile.h"

namespace context {
using namespace app;

void SayOfStorage(engine::Scene& scene, const std::string& what) {
  const auto text = [](const std::string& key) { return engine::TextOf("Storage", key); };
  look::OpenDialog(scene, {.title = text(what),
                           .message = text(what + "Text"),
                           .answers = {{text("Okay"), &look::confirmButton}},
                           .face = look::Face::Oops});
}

void StorageNotice::Initialize() {
  dataStorageManager->onFailedToPersist.Add(this, &StorageNotice::OnFailedToPersist);
  engine::Scene::onLoaded.Add(this, &StorageNotice::OnSceneLoaded);
}

void StorageNotice::OnFailedToPersist(const std::string&, storage::IFullDataStorage&) {
  auto* hub = engine::Scene::Find("ScHub");
  if (hub && !std::exchange(hasToldFull, true)) SayOfStorage(*hub, "Full");
}

void StorageNotice::OnSceneLoaded(engine::Scene& scene, engine::LoadMode) {
  if (scene.Name() == "ScHub") TellOfLoss(scene);
  const bool isChoice = scene.Name() == "WumbaFamilyGameMenu" || scene.Name() == "MainMenu";
  if (isChoice && std::exchange(isUnreadable, false)) SayOfStorage(scene, "Others");
}

/// The studio's menu stays open; the family's comes now.
void StorageNotice::TellWhoChooses() {
  if (auto* menu = engine::Scene::Find("MainMenu"))
    SayOfStorage(*menu, "Others");
  else
    isUnreadable = true;
}

void StorageNotice::TellOfLoss(engine::Scene& hub) {
  const auto* profile = hub.container.Find<storage::IFullDataStorage>("Profile");
  if (profile && profile->HasLost() && toldLost.insert(hub.container.Need<IProfile>().Id()).second)
    SayOfStorage(hub, "Lost");
}

}  // namespace context
