// A store in one file.
#pragma once

#include "app/storage/data_persistence_object_model.h"
#include "app/storage/data_storage.h"
#include "app/storage/object_file_storer.h"

namespace app::storage {

class FileBaseDataStorage : public IFullDataStorage {
 public:
  explicit FileBaseDataStorage(std::shared_ptr<IObjectFileStorer> ofs) : ofs(std::move(ofs)) {}

  engine::Event<IFullDataStorage&, const std::string&> onDataSaved;  // with what was written
  /// "Pre Save" or "Post Load"
  std::function<void(DataPersistenceObjectModel& source, const std::string& where)>
      onCheckConsistency;

  std::string ToString() const override { return "FileBaseDataStorage: " + ofs->ToString(); }
  void Set(const std::string& key, std::shared_ptr<engine::SharedRecord> value) override;
  std::optional<std::string> GetString(const std::string& key) override;
  bool HasKey(const std::string& key) const override;
  void DeleteKey(const std::string& key) override;
  void DeleteAll() override;
  std::vector<std::string> GetAllKeys() const override;
  /// What fails leaves the old file.
  void Save() override;
  /// Takes what stood there before the last save where the file can't be read, or is gone. What
  /// fails leaves the store as it was.
  void Load() override;
  void KeepStored() override {
    hasLost = true;
    ofs->Keep();
  }
  bool WasReset() const override { return wasReset; }
  bool HasLost() const override { return hasLost; }

 protected:
  std::shared_ptr<engine::SharedRecord> FindEarlier(const std::string& key) override;
  /// Reads the file again where a value is of another class than it should be.
  std::shared_ptr<engine::SharedRecord> Find(const std::string& key, const Wanted& wanted) override;

 private:
  std::shared_ptr<engine::SharedRecord> Reload(const std::string& cause, const Wanted& wanted,
                                               int remainingRetries);

  const std::shared_ptr<IObjectFileStorer> ofs;
  std::shared_ptr<DataPersistenceObjectModel> model =
      std::make_shared<DataPersistenceObjectModel>();
  Records earlier;  // what stood there before the last save, when this was loaded
  Records nonPersistedModelSets;
  bool wasReset = false;
  bool hasLost = false;
};

/// Goes by the id under which the DataStorageManager knows it.
class FileBaseStorageWithId : public FileBaseDataStorage {
 public:
  FileBaseStorageWithId(std::shared_ptr<IObjectFileStorer> ofs, std::string id)
      : FileBaseDataStorage(std::move(ofs)), id(std::move(id)) {}
  std::string ToString() const override { return id; }

 private:
  const std::string id;
};

}  // namespace app::storage
