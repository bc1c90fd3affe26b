#include "context/data_storages.h"

#include <unistd.h>

#include "app/analytics/amplitude_web_unsent_event_storer.h"
#include "app/profiles/profile_file.h"
#include "app/program_services.h"
#include "app/storage/file_base_data_storage.h"
#include "app/storage/storer.h"
#include "app/versions/app_version_storer.h"
#include "context/profile_file_migration.h"
#include "engine/application.h"
#include "engine/earlier_file.h"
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

void EndProgram() {
  endsWithoutStore = true;
  engine::application.Quit();
}

struct StoreFile {
  std::string id;
  std::function<std::filesystem::path()> findFile;
  storage::Beside beside;
  std::function<void()> onFailure;
};

/// A file that can't be read stays beside what was there before the last save, and that counts.
std::shared_ptr<IFullDataStorage> Open(const StoreFile& wanted,
                                       storage::DataStorageManager& manager,
                                       const Serializer& serializer) {
  const auto shared = Borrow(*serializer.Get());
  const auto read = [&](const std::filesystem::path& file) {
    ThrowIfForbidden(file);
    auto store = std::make_shared<storage::FileBaseStorageWithId>(
        std::make_shared<storage::ObjectFileStorer>(shared, file, false, wanted.beside), wanted.id);
    manager.InitializeAndAdd(store, wanted.id);
    return store;
  };
  try {
    const auto file = wanted.findFile();
    try {
      return read(file);
    } catch (const engine::IOException&) {
      storage::DataPersistenceObjectModel earlier;
      const bool hasEarlier = storage::ObjectFileStorer(shared, file).LoadEarlier(earlier);
      if (!hasEarlier || !engine::PutAside(file)) throw;
      return read(file);
    }
  } catch (const std::exception&) {
    engine::LogException(std::current_exception());
    const UnreadableStoreException failure(
        engine::Format("AppDataStorageInstaller : Failed initialize dataStorage {0} \nForce quit "
                       "application",
                       wanted.id),
        std::current_exception());
    engine::LogException(std::make_exception_ptr(failure));
    wanted.onFailure();
    throw failure;
  }
}

}  // namespace

void AppDataStorageInstaller::InstallBindings(engine::Container& container) {
  const auto file = [] { return engine::PersistentDataPath() / "data" / "app.json"; };
  const auto store =
      Open({"App", file, storage::Beside::TheSame, EndProgram}, *dataStorageManager, serializer);
  container.Bind<storage::IDataStorage>(store).Named("App");
  container.Bind(store).OnlyFor<storage::Storer>();
  container.Bind(store).OnlyFor<AmplitudeWebUnsentEventStorer>();
}

void ProfileDataStorageInstaller::InstallBindings(engine::Container& container) {
  const std::string& id = profile->Id();
  ProfileFile(id);  // refuses what can be no id, and others play on
  const auto file = [&] { return MigrateFromOldProfile(id); };
  const auto fail = [this] {
    const bool canOthersPlay = profileManager && profileManager->Count() > 1;
    canOthersPlay ? notice->TellWhoChooses() : EndProgram();
  };
  const auto store =
      Open({id, file, storage::Beside::TheSaveBefore, fail}, *dataStorageManager, serializer);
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
