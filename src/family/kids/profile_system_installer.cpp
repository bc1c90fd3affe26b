#include "family/kids/profile_system_installer.h"

#include "accounts/profiles/synchronization_triggers.h"
#include "app/build_env.h"
#include "app/profiles/profile_manager_storer.h"
#include "cloudsync/profiles/profile_metadata_cloud_synchronizer.h"
#include "cloudsync/profiles/profile_service_synchronizer.h"
#include "cloudsync/profiles/profile_state_cloud_synchronizer.h"
#include "cloudsync/synchronization/composite_synchronizer.h"
#include "cloudsync/synchronization/profile_synchronizer_factory.h"
#include "family/kids/cloud_storage_service.h"
#include "family/kids/profile_service_backend.h"
#include "family/kids/sync_profile_manager.h"
#include "family/kids/wumba_profile_data_synchronizer.h"
#include "family/login/login_access_controller_proxy.h"

namespace family::kids {
using accounts::profiles::ProfileSessionCommandManager;
using accounts::profiles::ProfileSessionSettings;
using namespace cloudsync::synchronization;

void ProfileSystemInstaller::Install(core::WumbaFamilyManager& to, StorePtr store) {
  manager = &to;
  storage = std::move(store);
  const auto profiles = Services().New<SyncProfileManager>(
      ResolveProfileStateManagerFactory(), ResolveProfileManager(), ResolveProfileService(),
      ResolveProfileSynchronizerManager(), manager->Session);
  profiles->Initialize();
  manager->ProfileManager = profiles;
  manager->ProfileSessionManager = ResolveProfileSessionManager();
  manager->ResolveCloudStorageService = [this] { return ResolveProfileCloudStorageService(); };
  manager->ProfileSynchronizerManager = ResolveProfileSynchronizerManager();
  manager->ProfileStateManagerFactory = ResolveProfileStateManagerFactory();
  profileManagerStorer =
      std::make_shared<ProfileManagerStorer>(profileManagerStorageKey, *profiles, storage);
  profileManagerStorer->Initialize();
  manager->Disposables.push_back([storer = profileManagerStorer] { storer->Dispose(); });
}

engine::Container& ProfileSystemInstaller::Services() {
  if (!services) {
    services = std::make_unique<engine::Container>(manager->node.Home().container);
    services->Bind(manager->Spinner);  // who comes back to its play waits behind the family's own
  }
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
  if (!IsStub())
    return profileService = Services().New<ProfileServiceBackend>(
               manager->BackendSettings().familyServiceRoute, manager->Settings->XWumbaTracking(),
               manager->LoginAccessController, manager->Session);
  const auto known =
      ProfileManagerStorer::Stored(*storage, app::ProfileManagerStorer::defaultStorageKey);
  std::vector<app::ProfilePtr> profiles;
  if (known) profiles.assign(known->profiles.begin(), known->profiles.end());
  // Only who builds the program has to see how a network feels.
  const double delay = app::isDevelopmentBuild ? 1 : 0;
  return profileService = std::make_shared<app::ProfileServiceStub>(profiles, delay);
}

// ---------------------------------------------------------------- in step with other devices

std::shared_ptr<ISynchronizerManager> ProfileSystemInstaller::ResolveProfileSynchronizerManager() {
  if (profileSynchronizerManager) return profileSynchronizerManager;
  std::shared_ptr<ISynchronizerFactory> factory =
      std::make_shared<ProfileSynchronizerFactoryStub>();
  if (syncMode == core::SyncMode::Synchronized)
    factory = std::make_shared<app::FuncFactory<SynchronizerPtr, app::ProfilePtr>>(
        [this](const app::ProfilePtr& profile) { return MakeSynchronizer(profile); });
  return profileSynchronizerManager = Services().New<ProfileSynchronizerManager>(factory);
}

CloudPtr ProfileSystemInstaller::ResolveProfileCloudStorageService() {
  if (cloudStorageService) return cloudStorageService;
  if (IsStub())
    return cloudStorageService =
               Services().New<cloudsync::storage::CloudStorageServiceStubWithRefresh>(
                   "nobody", NetworkStub, StorageStub);
  return cloudStorageService = Services().New<CloudStorageService>(manager->LoginAccessController,
                                                                   ResolveCloudStorageUrl());
}

const std::string& ProfileSystemInstaller::ResolveCloudStorageUrl() const {
  using enum core::BackendEnvironment;
  const auto environment = manager->BackendSettings().Environment();
  return environment == experimental ? cloudStorageDev
         : environment == stage      ? cloudStorageStaging
                                     : cloudStorageProduction;
}

SynchronizerPtr ProfileSystemInstaller::MakeSynchronizer(const app::ProfilePtr& profile) {
  using namespace accounts::profiles;
  using namespace cloudsync::profiles;
  auto& container = Services();
  engine::Log(engine::Format("Creating Synchronizer for: {0} - IsStubUser: {1}", profile->Id(),
                             manager->Session->Data.IsStubUser()));
  const SynchronizerBase::DebugSettings debug{.enabled = syncDebugEnabled};
  const CloudStorageSynchronizerSettings settings{.debug = syncDebugEnabled};
  const auto service = ResolveProfileService();
  std::vector<SynchronizerPtr> parts{container.New<ProfileServiceSynchronizer>(
      profile, service, Triggers(), debug, ResolveProfileManager())};
  if (!IsStub())  // its double knows nothing but names
    parts.push_back(container.New<WumbaProfileDataSynchronizer>(
        profile, service, ResolveProfileManager(), Triggers(), debug));
  // Without a cloud, what children reach stays here: asking for one would fail each login.
  if (IsStub() || !ResolveCloudStorageUrl().empty()) {
    const auto cloud = ResolveProfileCloudStorageService();
    parts.push_back(
        container.New<ProfileMetadataCloudSynchronizer>(profile, cloud, Triggers(), settings));
    // The last one is for children who have left: they may have played without a network.
    const Triggers ofProgress{container.New<ProfileSyncStorageOnStateChanged>(),
                              container.New<ProfileSyncStorageOnResume>(20),
                              container.New<SynchronizeOnResumeTrigger>()};
    parts.push_back(container.New<ProfileStateCloudSynchronizer>(
        profile, ResolveProfileStateManagerFactory()->Create(profile), cloud, ofProgress,
        settings));
  }
  const auto all = container.New<CompositeSynchronizer>(profile, parts, Triggers());
  all->Initialize();
  return all;
}

}  // namespace family::kids
