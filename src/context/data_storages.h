// Opens the stores of the program and of the present profile.
#pragma once

#include "app/profiles/profile_manager.h"
#include "app/storage/data_storage_manager.h"
#include "app/storage/serializor.h"
#include "context/storage_notice.h"

namespace context {

/// A store can't be read, so the program ends: the window may say why.
inline bool endsWithoutStore = false;

/// Neither its file nor what was there before the last save can be read.
using UnreadableStoreException =
    engine::Kind<"UnreadableStoreException", engine::InvalidOperationException>;

/// The file "data/app.json". Whoever stores something for all profiles asks for
/// `Inject<IFullDataStorage, "App">`.
class AppDataStorageInstaller : public engine::Object {
 public:
  void InstallBindings(engine::Container& container);

 private:
  engine::Inject<app::storage::DataStorageManager> dataStorageManager;
  engine::Inject<app::storage::ISerializor<std::string>> serializer;
};

/// One file for each profile: `Inject<IFullDataStorage, "Profile">`. It closes with its container.
/// Where it can't be read, and nobody else could play instead, the program ends.
class ProfileDataStorageInstaller : public engine::Object {
 public:
  void InstallBindings(engine::Container& container);

 private:
  engine::Inject<app::IProfile> profile;
  engine::InjectOptional<app::IProfileManager> profileManager;
  engine::Inject<StorageNotice> notice;
  engine::Inject<app::storage::DataStorageManager> dataStorageManager;
  engine::Inject<app::storage::ISerializor<std::string>> serializer;
};

/// Lets the proxy stand for the manager while any container has one of these.
class DataStorageManagerProxyBinder : public engine::Object,
                                      public engine::IInitialize,
                                      public engine::IDispose {
 public:
  void Initialize() override;
  void Dispose() override;

 private:
  engine::Inject<app::storage::DataStorageManagerScriptableProxy> proxy;
  engine::Inject<app::storage::DataStorageManager> dataStorageManager;
  static inline int binders = 0;
};

}  // namespace context
