// The family's frame around the game: all its services, and the ways between its screens. There is
// one in a run of the program; its installer makes it.
//
//   WumbaFamilyManager::Need().GoToLaunchpadMenu(true);
#pragma once

#include "app/analytics/analytics.h"
#include "app/patience.h"
#include "app/profiles/profile_session_manager.h"
#include "app/sync/profile_state_manager.h"
#include "app/views/spinner.h"
#include "cloudsync/profiles/sync_profile_manager.h"
#include "cloudsync/storage/cloud_storage_service.h"
#include "engine/component.h"
#include "family/core/localization_provider.h"
#include "family/core/product_settings.h"
#include "family/core/session.h"
#include "family/core/user_dialogs.h"
#include "family/login/login_access_controller.h"
#include "family/login/login_screen_launch_data.h"
#include "family/settings/origin.h"

namespace backend::deeplink {
class DeepLinkManager;
}
namespace family::analytics {
class ABTestManager;
class WumbaEventManager;
}  // namespace family::analytics
namespace family::diagnostics {
class DiagnosticsManager;
class SlackMessageSender;
}  // namespace family::diagnostics
namespace family::kids {
class AvatarStore;
}
namespace family::login {
class LoginAccessControllerProxy;
class LoginService;
}  // namespace family::login
namespace family::service {
struct IWumbaFamilyService;
}
namespace family::settings {
class SettingsActionManager;
}

namespace family::core {

class FamilyStore;
class InternetGate;
class UICompatibilityManager;
struct IInternetReachabilityProvider;

/// The services, each by the name of its class.
struct WumbaFamilyServices {
  using StateManagerFactory =
      app::IFactory<std::shared_ptr<app::IProfileStateManager>, app::ProfilePtr>;
  using CloudStorage = std::shared_ptr<cloudsync::storage::ICloudStorageService>;

  std::shared_ptr<WumbaFamilyProductSettings> Settings;
  std::shared_ptr<core::FamilyStore> FamilyStore;
  std::shared_ptr<core::Session> Session;
  std::shared_ptr<app::IAnalytics> Analytics;
  std::shared_ptr<cloudsync::profiles::ISyncProfileManager> ProfileManager;
  std::shared_ptr<app::IProfileSessionManager> ProfileSessionManager;
  std::shared_ptr<StateManagerFactory> ProfileStateManagerFactory;
  std::shared_ptr<cloudsync::synchronization::ISynchronizerManager> ProfileSynchronizerManager;
  std::function<CloudStorage()> ResolveCloudStorageService;
  std::shared_ptr<analytics::WumbaEventManager> WumbaEventManager;
  std::shared_ptr<backend::deeplink::DeepLinkManager> DeepLinkManager;
  std::shared_ptr<diagnostics::DiagnosticsManager> DiagnosticsManager;
  std::shared_ptr<app::ApplicationLogger> Logger;
  std::shared_ptr<service::IWumbaFamilyService> Service;
  std::shared_ptr<login::LoginAccessControllerProxy> LoginAccessController;
  std::shared_ptr<login::LoginService> LoginService;
  std::shared_ptr<IInternetReachabilityProvider> InternetReachabilityProvider;
  std::shared_ptr<core::InternetGate> InternetGate;
  std::shared_ptr<diagnostics::SlackMessageSender> SlackMessageSender;
  std::shared_ptr<core::UICompatibilityManager> UICompatibilityManager;
  std::shared_ptr<analytics::ABTestManager> ABTestingManager;
  std::shared_ptr<settings::SettingsActionManager> SettingsActionManager;
  std::shared_ptr<app::SpinnerView> Spinner;
  std::shared_ptr<core::UserDialogManager> UserDialogManager;
  std::shared_ptr<kids::AvatarStore> AvatarContentBundle;
  std::shared_ptr<core::LocalizationProvider> LocalizationProvider;
};

class WumbaFamilyManager : public engine::Component, public WumbaFamilyServices {
 public:
  using Action = std::function<void()>;
  using Actions = login::LoginScreenLaunchData::Actions;

  /// None before the frame has begun.
  static WumbaFamilyManager* Instance() { return instance.Get(); }
  /// An InvalidOperationException tells that there is none.
  static WumbaFamilyManager& Need();

  std::vector<std::function<void()>> Disposables;  // called at the end, in this order
  std::optional<std::string> ReferrerApp;          // another of the publisher's apps opened this
  engine::Event<> onGoToGame;
  engine::Event<> onGameBegun;  // the start of the program has led into it

  /// Begins all of it, once. After an error it may be tried again.
  engine::Task<void> Initialize();
  bool Initialized() const { return initialization && initialization->Succeeded(); }
  core::BackendSettings& BackendSettings() const { return Settings->backendSettings; }
  bool IsInternetReachable() const;
  /// None for an unknown key of the table "WumbaFamily".
  std::optional<std::string> LocalizeText(const std::string& key,
                                          const std::vector<engine::FormatValue>& args = {}) const {
    return LocalizationProvider->LocalizeText(key, args);
  }
  engine::Event<>& OnLocaleChanged() const { return LocalizationProvider->OnLocaleChanged(); }

  // ---- ways: see navigation.cpp. While one is gone, others are ignored. What fails is logged, and
  // people may try it again.

  /// Begins anew with whoever plays.
  void GoToWumbaFamilyIntro();
  /// Whoever plays stops.
  void GoToProfileMenu();
  /// Ends when the login begins. One of the two is called when it is over.
  engine::Task<void> GoToWumbaFamilyLoginMenu(Actions destination, bool skipSharedLogin,
                                              bool skipWebLogin, Action onLoginSuccess = {},
                                              Action onLoginFailed = {});
  /// Without the gate: for those who are behind it.
  void GoToSettingMenu();
  void GoToSettings(settings::Origin origin);
  /// In front of what is open.
  void GoToQuickGameMenu();
  void GoToIslandsOverview();
  void GoToLaunchpadMenu(bool useGenericAnimation);
  void GoToGameOrAppsHub(double patience = app::longestWait);
  /// With whoever was chosen last. A family without kids makes one first.
  engine::Task<void> GoToGame(bool useGenericAnimation, double patience = app::longestWait,
                              Action onOpened = {});
  /// Where no kid can be made. The first one takes over what is reached then.
  engine::Task<void> GoToGameWithoutKid();
  void GoTroughParentGate(Action actionOnAgeVerified, Action actionOnClose = {});
  /// In front of what is open. Ends when that screen is there.
  engine::Task<void> OpenProfileCreate(std::function<void(app::ProfilePtr)> onComplete,
                                       Action onError);
  std::shared_ptr<engine::SceneLoad> GoToOnboarding();
  void GoToDebug();

  /// The game rests while anybody shows something in front of it.
  engine::Task<void> ShowUIModal(std::string source, engine::Token cancellation = {});
  engine::Task<void> CloseUIModal(std::string source, engine::Token cancellation = {});

  void Awake() override;
  void OnDestroy() override;

 private:
  using Way = std::function<engine::Task<void>()>;

  engine::Task<void> Begin();
  engine::Task<void> Travel(bool useGenericAnimation, Way way);
  engine::Task<void> Arrive(Way way);
  engine::Task<void> OfferAgain(bool useGenericAnimation, Way way);

  static inline engine::Ref<WumbaFamilyManager> instance;
  std::optional<engine::Task<void>> initialization;
  bool isOnTheWay = false;
};

}  // namespace family::core
