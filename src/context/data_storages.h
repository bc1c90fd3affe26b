// Opens the stores of the program and of the present profile.
#pragma once

#include "app/profiles/profile.h"
#include "app/storage/data_storage_manager.h"
#include "app/storage/serializor.h"

namespace context {

/// A store can't be read, so the program ends: the window may say why.
inline bool endsWithoutStore = false;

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
class ProfileDataStorageInstaller : public engine::Object {
 public:
  void InstallBindings(engine::Container& container);

 private:
  engine::Inject<app::IProfile> profile;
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
