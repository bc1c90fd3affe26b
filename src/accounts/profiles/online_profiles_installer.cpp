// Profiles that a server and a cloud know, too.
#include "accounts/profiles/profile_cloud_storage.h"
#include "accounts/profiles/profile_manager_installer.h"
#include "accounts/profiles/profile_records.h"
#include "accounts/profiles/profile_synchronizers.h"
#include "accounts/profiles/profile_user_service.h"
#include "accounts/profiles/scene_context_loader_synchronizer_transitioner.h"
#include "accounts/profiles/synchronization_triggers.h"
#include "accounts/profiles/unobserved_task_exception_handler.h"
#include "accounts/server/backend_settings.h"
#include "accounts/session/login_access_mode.h"
#include "app/build_env.h"
#include "app/installer.h"
#include "app/program_services.h"
#include "backend/userbackend/external_authorization_provider_service.h"
#include "cloudsync/storage/cloud_storage_sas_service.h"
#include "cloudsync/synchronization/composite_synchronizer.h"
#include "cloudsync/synchronization/profile_synchronizer_factory.h"

namespace accounts::profiles {
namespace {

using namespace cloudsync::synchronization;
using app::ProfilePtr;
using engine::Container;
using CloudFactory = app::IFactory<CloudPtr, ProfilePtr>;
using StateFactory = app::IFactory<std::shared_ptr<app::IProfileStateManager>, ProfilePtr>;
using ProfileStateCloudSynchronizer = cloudsync::profiles::ProfileStateCloudSynchronizer;

/// The same for all: whose it is, the token tells.
std::string RemoteResourcePath(const std::string& resource) {
  return app::BuildEnv::Instance().GetPref("BUILD_BUNDLE_ID").value_or("") + "/" + resource;
}

/// Each has a token of its own.
CloudPtr MakeCloud(Container& container, const ProfilePtr& profile) {
  using namespace cloudsync::storage;
  const auto& settings = container.Need<server::BackendSettings>();
  const auto token = std::make_shared<ProfileToken>();
  std::shared_ptr<ICloudStorageService> service;
  if (settings.cloudStorageVersion)
    service = container.New<CloudStorageSasService>(
        container.New<AuthenticableSasProviderService>(token, settings.cloudStorage),
        container.New<BlobStorageService>());
  else
    service =
        container.New<AuthenticableCloudStorageFrontEndProxyService>(token, settings.cloudStorage);
  return container.New<ProfileCloudStorageService>(
      profile->Id(), token, service,
      Borrow(container.Need<backend::userbackend::IExternalAuthorizationProviderService>()));
}

SynchronizerPtr MakeSynchronizer(Container& container, ProfilePtr profile) {
  if (!IsOnline(*profile)) return ProfileSynchronizerFactoryStub().Create(profile);
  auto& clouds = container.Need<CloudFactory>();
  auto& states = container.Need<StateFactory>();
  const auto onResume = [&] { return Triggers{container.New<SynchronizeOnResumeTrigger>()}; };
  // The last one is for children who have left: they may have played without a network.
  const Triggers ofProgress{container.New<ProfileSyncStorageOnStateChanged>(),
                            container.New<ProfileSyncStorageOnResume>(),
                            container.New<SynchronizeOnResumeTrigger>()};
  const auto all = container.New<CompositeSynchronizer>(
      profile,
      std::vector<SynchronizerPtr>{
          container.New<ProfileStateCloudSynchronizer>(
              profile, states.Create(profile), clouds.Create(profile), ofProgress,
              CloudStorageSynchronizerSettings(), RemoteResourcePath("state")),
          container.New<ProfileMetadataCloudSynchronizer>(
              profile, clouds.Create(profile), onResume(), CloudStorageSynchronizerSettings(),
              RemoteResourcePath("metadata")),
          container.New<ProfileUserBackendSynchronizer>(profile, onResume())},
      Triggers());
  all->Initialize();
  return all;
}

class ProfileOnlineManagerInstaller : public ProfileManagerScriptableInstaller {
  void InstallSynchronization(Container& container) override {
    using backend::userbackend::ExternalAuthorizationProviderService;
    container
        .BindNew<ExternalAuthorizationProviderService,
                 backend::userbackend::IExternalAuthorizationProviderService, app::IAuthenticable>(
            container.Need<server::BackendSettings>().host,
            std::make_shared<app::storage::JsonSerializor>());
    container.BindNew<ProfileUserService, app::IProfileService>();
    container.Bind<CloudFactory>(std::make_shared<app::FuncFactory<CloudPtr, ProfilePtr>>(
        [&container](const ProfilePtr& profile) { return MakeCloud(container, profile); }));
    container.BindNew<ProfileSynchronizerManager, ISynchronizerManager>(
        std::make_shared<app::FuncFactory<SynchronizerPtr, ProfilePtr>>(
            [&container](const ProfilePtr& profile) {
              return MakeSynchronizer(container, profile);
            }));
  }
};

void Bind(Container& container) {
  if (container.Need<session::LoginAccessMode>().IsOffline()) return;
  container.BindNew<UnobservedTaskExceptionHandler, engine::IInitialize>();
  container.Install<ProfileOnlineManagerInstaller>();
}

void BindLoader(Container& container) {
  if (!container.Need<session::LoginAccessMode>().IsOffline())
    container.BindNew<SceneContextLoaderSynchronizerTransitioner, app::ISceneContextLoader>();
}

}  // namespace

app::Installer DescribeOnlineProfiles() {
  return {.after = {"Accounts", "AccountServer"}, .application = Bind, .profile = BindLoader};
}

}  // namespace accounts::profiles
