// The profile's own scene. It shows nothing: it holds what all screens share, and opens the first.
#include "accounts/profiles/profile_session_installer.h"
#include "accounts/session/login_access_mode.h"
#include "app/analytics/debug_log_analytics.h"
#include "app/app_rating.h"
#include "app/installer.h"
#include "app/scene_context_mono_loader.h"
#include "context/data_storages.h"
#include "context/family_profile.h"
#include "context/model_reset_patcher.h"
#include "context/profile_context.h"
#include "family/core/wumba_family_manager.h"

namespace context {
using namespace app;
namespace {

using engine::IInitialize;

/// Of the frame around the game, for whoever opens it without choosing somebody.
void BindPresentProfile(engine::Container& container) {
  ProfilePtr profile;
  if (const auto* family = family::core::WumbaFamilyManager::Instance()) {
    BindFamily(container);
    auto& kids = *family->ProfileManager;
    // As on the way to the game: nobody's progress would go to whoever is alone then.
    if (!kids.Current() && kids.Count()) kids.SetCurrent(*kids.Profiles().front());
    profile = kids.Current();
  } else if (container.Need<accounts::session::LoginAccessMode>().opensFirst) {
    return;  // the accounts know who it is
  }
  container.Bind(profile ? profile : std::make_shared<Profile>());
}

/// In the order in which they start: fresh models, the store with its version, then what loads the
/// models from it.
void InstallProfile(engine::Container& container) {
  if (!container.Has<IProfile>()) BindPresentProfile(container);
  container.Install<accounts::profiles::ProfileSessionInstaller>();
  container.Install<accounts::profiles::ProfileViewerInstaller>();
  if (!container.Has<IAnalytics>())
    container.Bind(std::shared_ptr<IAnalytics>(std::make_shared<DebugLogAnalytics>()));
  if (!container.Has<IAppRatingController>())
    container.BindNew<AppRatingControllerStub, IAppRatingController>();
  container.BindNew<ProfileContext, IInitialize, engine::IDispose>();
  container.BindNew<ModelResetPatcher, IInitialize>();
  container.Install<ProfileDataStorageInstaller>();
  BindVersion<ClearModelStorageUpgrader>(container);
  installerCatalog.InstallProfile(container);
}

}  // namespace

void BuildScProfile(engine::Scene& scene) {
  scene.staysOpen = true;
  InstallProfile(scene.container);
  auto& landing = scene.AddChild("Landing").Add<SceneContextMonoLoader>();
  const auto* first = scene.container.Find<FirstScreen>();
  landing.settings->sceneToLoad = {first ? first->scene : FirstScreen().scene};
  landing.SetLoadOnEvent(SceneContextMonoLoader::LoadEvent::Start);
}

}  // namespace context
