// Says what a child would else find out the next day: that nothing can be stored, or that something
// stored was lost, once in a run each, and whose game can't be opened.
#pragma once

#include "app/storage/data_storage_manager.h"

namespace context {

/// In a dialog: "Full", "Lost" and more in en.texts.json.
void SayOfStorage(engine::Scene& scene, const std::string& what);

class StorageNotice : public engine::Object, public engine::IInitialize {
 public:
  void Initialize() override;
  /// On the screen where children are chosen: the game of one can't be opened.
  void TellWhoChooses();

 private:
  /// Each time that the hub opens, too: what isn't written yet is tried again then.
  void OnFailedToPersist(const std::string& id, app::storage::IFullDataStorage& store);
  void OnSceneLoaded(engine::Scene& scene, engine::LoadMode mode);
  void TellOfLoss(engine::Scene& hub);

  engine::Inject<app::storage::DataStorageManager> dataStorageManager;
  bool hasToldFull = false;
  std::set<std::string> toldLost;  // the children who know it
  bool isUnreadable = false;       // and nobody knows it yet
};

}  // namespace context
