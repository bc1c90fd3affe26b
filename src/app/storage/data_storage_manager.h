// Decides when stores are read and written: read when they are added, written when the program is
// put away or ends, at certain scenes, when they are removed, and when somebody asks for it.
#pragma once

#include "app/diagnostics/file_logger.h"
#include "app/entity.h"
#include "app/scene_field.h"
#include "app/storage/data_storage.h"

namespace app::storage {

struct IDataStorageManager {
  using StorageEvent = engine::Event<const std::string&, IFullDataStorage&>;  // its id, and itself

  virtual ~IDataStorageManager() = default;
  StorageEvent onDataModelChanged, onDataModelPersisted;
  StorageEvent onFailedToPersist;  // each time
  /// Somebody has put another state into the file of that id.
  engine::Event<const std::string&> onReplaced;
  /// One that is off changes in memory, but isn't written.
  virtual void SetEnabled(const std::string& id, bool enabled) = 0;
  virtual void SetDirty(const std::string& id, bool dirty) = 0;
  /// Writes those that have changed. What fails is logged and tried again the next time.
  virtual void PersistChanges() = 0;
  /// None for an unknown id.
  virtual std::shared_ptr<IFullDataStorage> Get(const std::string& id) = 0;
};

struct DataStorageManagerSettings {
  bool debug = false;  // log what is done
  std::vector<SceneField> persistOnUnloadedScenes, persistOnLoadedScenes;
  bool persistOnFocusLost = true, persistOnPause = true, persistOnQuit = true;
  bool persistOnRemoval = true;
};

class DataStorageManager : public engine::Object,
                           public IDataStorageManager,
                           public engine::IInitialize,
                           public engine::ILateDispose {
 public:
  using Settings = DataStorageManagerSettings;

  explicit DataStorageManager(std::shared_ptr<Settings> settings);

  /// Blocks the program before a file that can't be read is tried again.
  std::function<void(std::chrono::seconds)> sleep;

  void Initialize() override;
  void LateDispose() override;

  /// Reads it and watches it. An id that is known already changes nothing. What fails for good is
  /// thrown, and the store isn't added.
  void InitializeAndAdd(std::shared_ptr<IFullDataStorage> storage, const std::string& id) {
    Add(std::move(storage), id, true);
  }
  void Add(std::shared_ptr<IFullDataStorage> storage, const std::string& id, bool initialize);
  /// Writes it first, if it has changed. Without room for that it waits here, also for the next
  /// store of this id, which goes on from it.
  void Remove(const std::string& id);
  void Remove(IFullDataStorage& storage) { Remove(storage.ToString()); }
  bool Contains(const IFullDataStorage& storage) const;
  bool Contains(const std::string& id) const { return Find(id) != nullptr; }
  void Clear(const std::string& id);
  bool IsDirty(const std::string& id) const;

  void SetEnabled(const std::string& id, bool enabled) override;
  void SetDirty(const std::string& id, bool dirty) override;
  void PersistChanges() override;
  std::shared_ptr<IFullDataStorage> Get(const std::string& id) override;

 private:
  struct DataStorageState {
    std::string id;
    std::shared_ptr<IFullDataStorage> storage;
    bool changed = false, enabled = true;
    bool isLeft = false;  // removed, but not written yet
  };
  std::shared_ptr<DataStorageState> Find(const std::string& id) const;
  void Load(IFullDataStorage& storage);
  void Persist(DataStorageState& state);
  static void Leave(DataStorageState& state);
  void Save(IFullDataStorage& storage);
  /// When all others have heard of what happens now: they still put records into the stores.
  void PersistAfterwards();
  engine::Task<void> PersistAfter(engine::Task<void> event);
  void OnDataChanged(IFullDataStorage& storage);
  void OnPause(bool paused);
  void OnFocus(bool hasFocus);
  void OnQuit();
  void OnSceneLoaded(engine::Scene& scene, engine::LoadMode mode);
  void OnSceneUnloaded(engine::Scene& scene);
  void Debug(const std::string& line) const;

  engine::InjectAll<IFullDataStorage> storages;
  engine::InjectOptional<FileLogger> logger;
  const std::shared_ptr<Settings> settings;
  std::vector<std::shared_ptr<DataStorageState>> states;
};

/// Ties a store to the scene that binds this.
class DataStorageManagerAdderAndRemover : public engine::Object,
                                          public engine::IInitialize,
                                          public engine::ILateDispose {
 public:
  /// A store that may have to outlive its scene is given here, too.
  explicit DataStorageManagerAdderAndRemover(std::shared_ptr<IFullDataStorage> own = {})
      : own(std::move(own)) {}
  void Initialize() override;
  void LateDispose() override;

 private:
  const std::shared_ptr<IFullDataStorage> own;
  engine::Inject<DataStorageManager> dataStorageManager;
  engine::Inject<IFullDataStorage> dataStorage;
};

/// For those who are there before there is a manager: an asset that passes on to the present one.
class DataStorageManagerScriptableProxy : public Asset, public IDataStorageManager {
 public:
  /// Without one, nothing happens.
  void SetImplementation(IDataStorageManager* to);
  void SetEnabled(const std::string& id, bool enabled) override;
  void SetDirty(const std::string& id, bool dirty) override;
  void PersistChanges() override;
  std::shared_ptr<IFullDataStorage> Get(const std::string& id) override;
  /// Hears no more of it.
  void Dispose();

 private:
  engine::Ref<IDataStorageManager> implementation;
};

class DataStorageManagerInstaller : public engine::Object {
 public:
  explicit DataStorageManagerInstaller(std::shared_ptr<DataStorageManager::Settings> settings)
      : settings(std::move(settings)) {}
  void InstallBindings(engine::Container& container);

 private:
  std::shared_ptr<DataStorageManager::Settings> settings;
};

}  // namespace app::storage
