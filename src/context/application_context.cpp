#include "context/application_context.h"

#include "app/application_settings.h"
#include "app/commands/commander.h"
#include "app/diagnostics/file_logger.h"
#include "app/installer.h"
#include "app/scene_context_loader.h"
#include "app/start_locale.h"
#include "app/versions/app_version_storer.h"
#include "app/versions/delete_data_directory_storage_upgrader.h"
#include "context/data_storages.h"
#include "context/profile_context.h"
#include "context/profile_state_manager.h"
#include "context/storage_notice.h"
#include "engine/files.h"

namespace context {
using namespace app;
namespace {

using engine::Container;
using engine::IDispose;
using engine::IInitialize;
using engine::ILateDispose;

/// Scenes that others hang under by what they are.
std::shared_ptr<SceneContextLoader::Settings> Contracts() {
  auto settings = std::make_shared<SceneContextLoader::Settings>();
  settings->scenes = {{.scene = {ProfileContext::sceneName}, .contract = "Profile"}};
  return settings;
}

/// In the order in which they start: the stores open, then their version is known, then what is too
/// old is cleared.
void BindStorage(Container& container) {
  container.Bind(std::shared_ptr<storage::ISerializor<std::string>>(
      std::make_shared<storage::JsonUtilitySerializor>()));
  container.Bind(engine::Object::Make<storage::DataStorageManagerScriptableProxy>());
  container.BindNew<DataStorageManagerProxyBinder, IInitialize, IDispose>().CopyBelow();
  auto settings = std::make_shared<storage::DataStorageManager::Settings>();
  settings->persistOnLoadedScenes = {{"ScHub"}, {"StagePlayer"}, {"MainMenu"}};
  container.BindNew<storage::DataStorageManager, storage::IDataStorageManager, IInitialize,
                    ILateDispose>(settings);
  container.BindMade<ProfileStateManager::Factory,
                     IFactory<std::shared_ptr<IProfileStateManager>, ProfilePtr>>(
      [](Container& container) {
        return std::make_shared<ProfileStateManager::Factory>(
            container.Need<IProfileSessionManager>(),
            container.Need<storage::IDataStorageManager>());
      });
  container.BindNew<StorageNotice, IInitialize>();
  container.Install<AppDataStorageInstaller>();
  BindVersion<DeleteDataDirectoryStorageUpgrader>(container);
}

void InstallBindings(Container& container) {
  container.Install<FileLoggerInstaller>(
      FileLogger::Settings{engine::PersistentDataPath() / "data" / "debugger.log"});
  container.Bind(engine::Object::Make<ApplicationSettings>());
  container.BindNew<ApplicationEventManager, IApplicationEventManager, IInitialize, IDispose>()
      .CopyBelow();
  container.BindNew<CommanderManager, IInitialize, IDispose>().CopyBelow();
  container.Bind(Contracts());
  container.BindNew<SceneContextLoader, ISceneContextLoader>().CopyBelow();
  container.BindNew<ProfileContextManager>();
  BindStorage(container);
  OverrideLocale();  // first: whoever speaks to people begins in that language
  installerCatalog.InstallApplication(container);
}

}  // namespace

engine::SceneSetup ApplicationSetup() {
  return {.name = "Application", .bindings = InstallBindings};
}

}  // namespace context
