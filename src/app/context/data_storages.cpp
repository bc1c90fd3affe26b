#include "app/context/data_storages.h"

#include "app/analytics/amplitude_web_unsent_event_storer.h"
#include "app/context/profile_file_migration.h"
#include "app/storage/file_base_data_storage.h"
#include "app/storage/storer.h"
#include "app/versions/app_version_storer.h"
#include "engine/application.h"
#include "engine/files.h"

namespace app::context {
using storage::IFullDataStorage;
namespace {

using Serializer = engine::Inject<storage::ISerializor<std::string>>;

/// Without its store the program can't go on.
std::shared_ptr<IFullDataStorage> Open(const std::filesystem::path& file, const std::string& id,
                                       storage::DataStorageManager& manager,
                                       const Serializer& serializer) {
  const std::shared_ptr<storage::ISerializor<std::string>> shared(std::shared_ptr<void>(),
                                                                  serializer.Get());
  auto store = std::make_shared<storage::FileBaseStorageWithId>(
      std::make_shared<storage::ObjectFileStorer>(shared, file), id);
  try {
    manager.InitializeAndAdd(store, id);
  } catch (const std::exception&) {
    const engine::InvalidOperationException failure(
        engine::Format("AppDataStorageInstaller : Failed initialize dataStorage {0} \nForce quit "
                       "application",
                       store->ToString()),
        std::current_exception());
    engine::LogException(std::make_exception_ptr(failure));
    engine::application.Quit();
    throw failure;
  }
  return store;
}

}  // namespace

void AppDataStorageInstaller::InstallBindings(engine::Container& container) {
  const auto store = Open(engine::PersistentDataPath() / "data" / "app.json", "App",
                          *dataStorageManager, serializer);
  container.Bind<storage::IDataStorage>(store).Named("App");
  container.Bind(store).OnlyFor<AppVersionStorer>();
  container.Bind(store).OnlyFor<AmplitudeWebUnsentEventStorer>();
}

void ProfileDataStorageInstaller::InstallBindings(engine::Container& container) {
  const std::string& id = profile->Id();
  const auto store = Open(MigrateFromOldProfile(id), id, *dataStorageManager, serializer);
  container.Bind(store).Named("Profile");
  container.Bind(store).OnlyFor<storage::Storer>();
  container.Bind(store).OnlyFor<storage::DataStorageManagerAdderAndRemover>();
  container.BindNew<storage::DataStorageManagerAdderAndRemover, engine::IInitialize,
                    engine::ILateDispose>();
}

void DataStorageManagerProxyBinder::Initialize() {
  binders++;
  proxy->SetImplementation(dataStorageManager.Get());
}

void DataStorageManagerProxyBinder::Dispose() {
  if (--binders == 0) proxy->SetImplementation(nullptr);
}

}  // namespace app::context
