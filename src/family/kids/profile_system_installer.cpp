#include "family/kids/profile_system_installer.h"

#include "app/build_env.h"
#include "app/profiles/profile_manager_storer.h"
#include "cloudsync/synchronization/profile_synchronizer_factory.h"
#include "family/kids/sync_profile_manager.h"

namespace family::kids {
using accounts::profiles::ProfileSessionCommandManager;
using accounts::profiles::ProfileSessionSettings;
using cloudsync::synchronization::ISynchronizerManager;
using cloudsync::synchronization::ProfileSynchronizerFactoryStub;
using cloudsync::synchronization::ProfileSynchronizerManager;

void ProfileSystemInstaller::Install(core::WumbaFamilyManager& to, StorePtr store) {
  manager = &to;
  storage = std::move(store);
  const auto profiles = Services().New<SyncProfileManager>(
      ResolveProfileStateManagerFactory(), ResolveProfileManager(), ResolveProfileService(),
      ResolveProfileSynchronizerManager());
  profiles->Initialize();
  manager->ProfileManager = profiles;
  manager->ProfileSessionManager = ResolveProfileSessionManager();
  manager->ProfileSynchronizerManager = ResolveProfileSynchronizerManager();
  manager->ProfileStateManagerFactory = ResolveProfileStateManagerFactory();
  profileManagerStorer =
      std::make_shared<ProfileManagerStorer>(profileManagerStorageKey, *profiles, storage);
  profileManagerStorer->Initialize();
  manager->Disposables.push_back([storer = profileManagerStorer] { storer->Dispose(); });
}

engine::Container& ProfileSystemInstaller::Services() {
  if (!services) services = std::make_unique<engine::Container>(manager->node.Home().container);
  return *services;
}

std::shared_ptr<app::IProfileManager> ProfileSystemInstaller::ResolveProfileManager() {
  if (!profileManager) profileManager = std::make_shared<app::ProfileManager>(capacity);
  return profileManager;
}

std::shared_ptr<app::IProfileSessionManager>
ProfileSystemInstaller::ResolveProfileSessionManager() {
  if (profileSessionManager) return profileSessionManager;
  Services().Bind(
      std::make_shared<ProfileSessionSettings>(ProfileSessionSettings{.start = startProfile,
                                                                      .reload = reloadProfile,
                                                                      .quit = quitProfile,
                                                                      .tearDown = tearDownProfile,
                                                                      .transitionEnabled = false}));
  const auto sessions = Services().New<ProfileSessionCommandManager>(ResolveProfileManager());
  sessions->Initialize();
  Services().Bind<app::IProfileSessionManager>(sessions);
  for (auto& command : {startProfile, quitProfile, reloadProfile, tearDownProfile})
    if (command) Services().Inject(*command);
  return profileSessionManager = sessions;
}

std::shared_ptr<app::IProfileService> ProfileSystemInstaller::ResolveProfileService() {
  if (profileService) return profileService;
  const auto known =
      ProfileManagerStorer::Stored(*storage, app::ProfileManagerStorer::defaultStorageKey);
  std::vector<app::ProfilePtr> profiles;
  if (known) profiles.assign(known->profiles.begin(), known->profiles.end());
  // Only who builds the program has to see how a network feels.
  return profileService =
             std::make_shared<app::ProfileServiceStub>(profiles, app::isDevelopmentBuild ? 1 : 0);
}

std::shared_ptr<ISynchronizerManager> ProfileSystemInstaller::ResolveProfileSynchronizerManager() {
  if (!profileSynchronizerManager)
    profileSynchronizerManager = Services().New<ProfileSynchronizerManager>(
        std::make_shared<ProfileSynchronizerFactoryStub>());
  return profileSynchronizerManager;
}

}  // namespace family::kids
