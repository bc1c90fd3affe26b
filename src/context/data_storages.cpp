#include "context/data_storages.h"

#include <unistd.h>

#include "app/analytics/amplitude_web_unsent_event_storer.h"
#include "app/profiles/profile_file.h"
#include "app/storage/earlier_file.h"
#include "app/storage/file_base_data_storage.h"
#include "app/storage/storer.h"
#include "app/versions/app_version_storer.h"
#include "context/profile_file_migration.h"
#include "engine/application.h"
#include "engine/files.h"

namespace context {
using namespace app;
using storage::IFullDataStorage;
namespace {

using Serializer = engine::Inject<storage::ISerializor<std::string>>;

/// To wait for a slow disk, as the manager does, changes nothing then.
void ThrowIfForbidden(const std::filesystem::path& file) {
  std::error_code error;
  if (is_directory(file, error) || (access(file.c_str(), R_OK) != 0 && errno == EACCES))
    throw engine::IOException(file.string() + " may not be read");
}

/// Without its store the program can't go on.
std::shared_ptr<IFullDataStorage> Open(const std::string& id,
                                       const std::function<std::filesystem::path()>& findFile,
                                       storage::DataStorageManager& manager,
                                       const Serializer& serializer) {
  const std::shared_ptr<storage::ISerializor<std::string>> shared(std::shared_ptr<void>(),
                                                                  serializer.Get());
  const auto read = [&](const std::filesystem::path& file) {
    ThrowIfForbidden(file);
    auto store = std::make_shared<storage::FileBaseStorageWithId>(
        std::make_shared<storage::ObjectFileStorer>(shared, file), id);
    manager.InitializeAndAdd(store, id);
    return store;
  };
  try {
    const auto file = findFile();
    try {
      return read(file);
    } catch (const engine::IOException&) {
      // It stays beside what was there before the last save, and that counts.
      if (!exists(storage::EarlierFile(file))) throw;
      rename(file, file.string() + ".unreadable");
      return read(file);
    }
  } catch (const std::exception&) {
    engine::LogException(std::current_exception());
    const engine::InvalidOperationException failure(
        engine::Format("AppDataStorageInstaller : Failed initialize dataStorage {0} \nForce quit "
                       "application",
                       id),
        std::current_exception());
    engine::LogException(std::make_exception_ptr(failure));
    endsWithoutStore = true;
    engine::application.Quit();
    throw failure;
  }
}

}  // namespace

void AppDataStorageInstaller::InstallBindings(engine::Container& container) {
  const auto file = [] { return engine::PersistentDataPath() / "data" / "app.json"; };
  const auto store = Open("App", file, *dataStorageManager, serializer);
  container.Bind<storage::IDataStorage>(store).Named("App");
  container.Bind(store).OnlyFor<storage::Storer>();
  container.Bind(store).OnlyFor<AmplitudeWebUnsentEventStorer>();
}

void ProfileDataStorageInstaller::InstallBindings(engine::Container& container) {
  const std::string& id = profile->Id();
  ProfileFile(id);  // refuses what can be no id, and others play on
  const auto store = Open(
      id, [&] { return MigrateFromOldProfile(id); }, *dataStorageManager, serializer);
  container.Bind(store).Named("Profile");
  container.Bind(store).OnlyFor<storage::Storer>();
  container.Bind(store).OnlyFor<storage::DataStorageManagerAdderAndRemover>();
  container.BindNew<storage::DataStorageManagerAdderAndRemover, engine::IInitialize,
                    engine::ILateDispose>(store);
}

void DataStorageManagerProxyBinder::Initialize() {
  binders++;
  proxy->SetImplementation(dataStorageManager.Get());
}

void DataStorageManagerProxyBinder::Dispose() {
  if (--binders == 0) proxy->SetImplementation(nullptr);
}

}  // namespace context
