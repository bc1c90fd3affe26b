#include "accounts/profiles/profile_manager_installer.h"

#include "accounts/profiles/profile_settings_patcher.h"
#include "accounts/profiles/profile_start_command.h"
#include "app/program_services.h"
#include "cloudsync/synchronization/profile_synchronizer_factory.h"

namespace accounts::profiles {
using app::IProfileManager;
using cloudsync::profiles::ISyncProfileManager;
using cloudsync::profiles::SyncProfileManager;
using cloudsync::synchronization::ISynchronizerManager;
using engine::Container;
using engine::Object;

namespace {

void BindSessions(Container& container) {
  const auto start = Object::Make<ProfileStartCommand>();
  const auto quit = Object::Make<ProfileSessionQuitCommand>();
  container.Bind(std::make_shared<ProfileSessionSettings>(
      ProfileSessionSettings{.start = start, .reload = start, .quit = quit}));
  container.BindMade<ProfileSessionCommandManager, app::IProfileSessionManager, engine::IDispose>(
      [](Container& container) {
        const auto made =
            container.New<ProfileSessionCommandManager>(Borrow(container.Need<IProfileManager>()));
        made->Initialize();
        return made;
      });
  // They need the sessions, and the sessions them.
  container.Bind(start).Eager();
  container.Bind(quit).Eager();
}

}  // namespace

void ProfileManagerScriptableInstaller::InstallBindings(Container& container) {
  InstallSynchronization(container);
  container.Bind(std::make_shared<ProfileManagementSettings>(managementSettings));
  container.BindMade<SyncProfileManager, ISyncProfileManager, IProfileManager>(
      [capacity = profileCapacity](Container& container) {
        const auto made =
            container.New<SyncProfileManager>(std::make_shared<app::ProfileManager>(capacity),
                                              Borrow(container.Need<app::IProfileService>()),
                                              Borrow(container.Need<ISynchronizerManager>()));
        made->Initialize();
        return made;
      });
  // The list is loaded first.
  container.BindMade<ProfileManagerStorer, engine::IInitialize, engine::IDispose>(
      [](Container& container) {
        return container.New<ProfileManagerStorer>(
            container.Need<IProfileManager>(),
            container.Need<app::storage::IFullDataStorage>("App"));
      });
  container.BindNew<ProfileSettingsPatcher, engine::IInitialize>();
  BindSessions(container);
}

void ProfileOfflineManagerInstaller::InstallSynchronization(Container& container) {
  using namespace cloudsync::synchronization;
  container.Bind<app::IProfileService>(std::make_shared<app::ProfileServiceStub>());
  container.BindNew<ProfileSynchronizerManager, ISynchronizerManager>(
      std::make_shared<ProfileSynchronizerFactoryStub>());
}

}  // namespace accounts::profiles
