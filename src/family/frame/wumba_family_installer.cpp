#include "family/frame/wumba_family_installer.h"

#include "app/analytics/amplitude_analytics.h"
#include "app/analytics/app_info_utility.h"
#include "app/analytics/debug_log_analytics.h"
#include "app/build_env.h"
#include "app/look/waiting.h"
#include "app/program_services.h"
#include "app/storage/data_persistence.h"
#include "backend/deeplink/deep_link_manager.h"
#include "engine/files.h"
#include "engine/network.h"
#include "engine/scene.h"
#include "family/analytics/ab_test_manager.h"
#include "family/analytics/analytics_id_setters.h"
#include "family/analytics/game_time_tracker.h"
#include "family/analytics/wumba_event_manager.h"
#include "family/core/browser_dialog.h"
#include "family/core/family_store.h"
#include "family/core/internet_gate.h"
#include "family/core/test_settings.h"
#include "family/core/ui_compatibility_manager.h"
#include "family/diagnostics/diagnostics_manager.h"
#include "family/diagnostics/qa_deep_links.h"
#include "family/diagnostics/qa_gui.h"
#include "family/diagnostics/report_builder.h"
#include "family/diagnostics/slack_message_sender.h"
#include "family/frame/foreground.h"
#include "family/frame/launch_controller.h"
#include "family/gate/parents_gate_dialog.h"
#include "family/kids/avatar_store.h"
#include "family/kids/profile_system_installer.h"
#include "family/login/custom_tabs.h"
#include "family/login/login_access_controller_backend.h"
#include "family/login/login_access_controller_stub.h"
#include "family/login/login_access_crash_reporter_metadata.h"
#include "family/login/login_service.h"
#include "family/rating/rate_app_dialog.h"
#include "family/service/wumba_family_service_backend.h"
#include "family/service/wumba_family_service_stub.h"
#include "family/settings/settings_action_manager.h"
#include "family/who_plays/quick_game_profile_menu_launcher.h"

namespace family::frame {
using namespace core;
using app::AppInfoUtility;
using app::Borrow;
using engine::Format;
using engine::Object;

namespace {

/// A service that knows the manager: what it still waits for ends with the manager's scene.
template <class T, class... Args>
std::shared_ptr<T> MakeFor(WumbaFamilyManager& manager, Args&&... args) {
  return manager.node.Home().container.New<T>(manager, std::forward<Args>(args)...);
}

WumbaFamilyManager& BuildFamily(engine::Node& parent) {
  engine::Node& node = parent.AddChild("WumbaFamily");
  auto& installer = node.Add<WumbaFamilyInstaller>();
  installer.manager = &node.Add<WumbaFamilyManager>();
  node.Add<who_plays::QuickGameProfileMenuLauncher>();
  node.Add<analytics::GameTimeTracker>();
  node.Add<WumbaFamilyLaunchController>();
  node.Add<Foreground>();
  node.Add<login::LoginAccessCrashReporterMetadata>();
  installer.manager->Spinner = Borrow(app::look::BuildWaiting(node));
  installer.manager->AvatarContentBundle = std::make_shared<kids::AvatarStore>();
  if (app::isDevelopmentBuild) diagnostics::BuildQAGUI(node);
  return *installer.manager;
}

}  // namespace

WumbaFamilyManager& InstallFamily() {
  if (auto* manager = WumbaFamilyManager::Instance()) return *manager;
  return engine::Instantiate(BuildFamily, engine::Scene::Application()->root);
}

void WumbaFamilyInstaller::Awake() {
  manager->FamilyStore = std::make_shared<FamilyStore>("WumbaFamily");
  abTestStorage = std::make_shared<app::storage::DataPersistence>("AbTest");
  InstallDialogs();
  InstallSettings();
  InstallFileLogger();
  InstallDeepLinkManager();
  InstallDiagnostics();
  InstallSession();
  InstallInternetReachability();
  InstallLoginAccessProxy();
  InstallService();
  InstallProfiles();
  InstallLoginAccess();
  InstallMessageSender();
  InstallAnalytics();
  InstallEvents();
  manager->InternetGate = MakeFor<InternetGate>(*manager);
  InstallLoginServices();
  manager->LocalizationProvider = Object::Make<LocalizationProvider>("WumbaFamily");
  manager->UICompatibilityManager = Object::Make<UICompatibilityManager>(
      manager->Settings->beforeShowUIModalCommand, manager->Settings->afterClosingUIModalCommand);
  manager->SettingsActionManager = MakeFor<settings::SettingsActionManager>(*manager);
  InstallABTesting();
  manager->Initialize();
}

void WumbaFamilyInstaller::InstallDialogs() {
  manager->UserDialogManager = Object::Make<UserDialogManager>();
  auto& container = node.Home().container;
  manager->UserDialogManager->AddProvider(*container.New<UserChoiceDialogProvider>());
  manager->UserDialogManager->AddProvider(
      *container.New<gate::ParentsGateDialogProvider>(*manager));
  manager->UserDialogManager->AddProvider(*container.New<rating::RateAppDialogProvider>(*manager));
  manager->UserDialogManager->AddProvider(*container.New<BrowserDialogProvider>(*manager));
}

// ---------------------------------------------------------------- settings and logs

void WumbaFamilyInstaller::InstallSettings() {
  auto settings = std::make_shared<WumbaFamilyProductSettings>(*productSettings);
  settings->backendSettings = productSettings->backendSettings.Copy();
  manager->Settings = settings;
  ScreenOrientationUtility::product = settings->orientationSettings;
  if (testSettings.TestEnvironment) {
    clearSession |= testSettings.freshStart;
    settings->backendSettings.SetEnvironment(testSettings.backendEnvironment);
  }
  using enum engine::Device::Platform;
  const auto platform = engine::Device::Present().platform;
  if (platform == Android || platform == IPhone) {
    settings->backendSettings.oauthSettings->redirectUri = settings->oauthRedirectUriMobile;
    settings->backendSettings.oauthSettings->clientId = settings->oauthClientIdMobile;
  }
  ConfigureEnvironment();
  engine::Log("ConfigureReferrer app:" +
              AppInfoUtility::ExtractLaunchParameter("referrerApp").value_or("") + "   profile:" +
              AppInfoUtility::ExtractLaunchParameter("referrerProfile").value_or(""));
}

void WumbaFamilyInstaller::ConfigureEnvironment() {
  auto& settings = manager->BackendSettings();
  auto environment = settings.Environment();
  // A link from outside must not lead a family's login to another server.
  const auto asked =
      app::isDevelopmentBuild ? AppInfoUtility::ExtractLaunchParameter("testDomain") : std::nullopt;
  if (asked && !asked->empty()) {
    if (const auto found = FindEnvironment(*asked))
      environment = *found;
    else
      engine::LogWarning("testDomain names no environment");
  }
  settings.SetEnvironment(environment);
  engine::Log(Format("{0}: {1}", "ConfigureBackendEnvironment", environment));
}

void WumbaFamilyInstaller::InstallFileLogger() {
  auto& settings = *manager->Settings;
  if (!settings.loggerEnabled) return;
  auto& container = node.Home().container;
  container.Need<app::IApplicationLogger>().Dispose();  // both would write into one file
  auto file = settings.fileLoggerSettings;
  file.filePath = engine::PersistentDataPath() / file.filePath / "debugger.log";
  manager->Logger = Object::Make<app::ApplicationLogger>(
      settings.applicationLoggerSettings,
      std::vector<app::ILogAppender*>{container.New<app::FileLogger>(file).get()});
  manager->Logger->Initialize();
}

void WumbaFamilyInstaller::InstallDeepLinkManager() {
  manager->DeepLinkManager = Object::Make<backend::deeplink::DeepLinkManager>();
}

void WumbaFamilyInstaller::InstallDiagnostics() {
  const auto& settings = *manager->Settings;
  const auto builder = std::make_shared<diagnostics::DiagnosticsFolderReportBuilder>(
      settings.diagnosticsFolderReportBuilderSettings);
  manager->DiagnosticsManager = MakeFor<diagnostics::DiagnosticsManager>(
      *manager,
      Object::Make<app::DiagnosticsReporter>(settings.diagnosticsReporterSettings, builder));
  if (!app::isDevelopmentBuild) return;
  auto& links = *manager->DeepLinkManager;
  links.AddListener(MakeFor<diagnostics::SendDiagnosticsListener>(*manager));
  links.AddListener(MakeFor<diagnostics::QADeepLinkListener>(*manager));
  links.AddListener(MakeFor<diagnostics::DeleteDeviceSecretListener>(*manager));
}

// ---------------------------------------------------------------- who is logged in

void WumbaFamilyInstaller::InstallSession() {
  manager->Session = Object::Make<Session>(manager->FamilyStore, Borrow(*keyStore));
  auto& session = *manager->Session;
  const auto environment = manager->BackendSettings().Environment();
  clearSession |= session.IsStored() && session.Data.backendEnvironment != environment;
  engine::Log(Format("wumba Family Installing. Fresh session {0}, backend environment {1}",
                     clearSession, environment));
  if (clearSession) {
    engine::Log(
        Format("Wumba Family Cleaning Session Data: TestSettings.TestEnvironment "
               "{0},TestSettings.freshStart {1}, TestSettings.backendEnvironment {2} "
               "Session.backendEnvironment {3}",
               testSettings.TestEnvironment, testSettings.freshStart,
               testSettings.backendEnvironment, session.Data.backendEnvironment));
    session.Delete();
    session.Save();
    if (manager->Settings->clearDataCommand) manager->Settings->clearDataCommand->Execute();
  }
  if (session.Data.defaultUserId.empty()) session.Data.GenerateDefaultUserId();
  session.Data.backendEnvironment = environment;
  session.Save();
}

void WumbaFamilyInstaller::InstallInternetReachability() {
  manager->InternetReachabilityProvider = std::make_shared<InternetReachabilityProvider>(
      [this] { return IsStub() || engine::HasNetwork(); });
}

void WumbaFamilyInstaller::InstallLoginAccessProxy() {
  manager->LoginAccessController = Object::Make<login::LoginAccessControllerProxy>();
}

void WumbaFamilyInstaller::InstallService() {
  if (IsStub()) {
    manager->Service = Object::Make<service::WumbaFamilyServiceStub>();
    return;
  }
  const auto service = Object::Make<service::WumbaFamilyServiceBackend>(
      manager->BackendSettings(), manager->LoginAccessController,
      manager->Settings->XWumbaTracking());
  service->Initialize();
  manager->Service = service;
  manager->Disposables.push_back([service] { service->Dispose(); });
}

void WumbaFamilyInstaller::InstallProfiles() {
  auto& profiles = *manager->Settings->profileSystemInstaller;
  if (testSettings.TestEnvironment)
    profiles.syncMode = testSettings.profileSystemInstallationSyncMode;
  profiles.Install(*manager, manager->FamilyStore);
}

/// Other devices show pages in their own.
void WumbaFamilyInstaller::InstallBrowser() {
  if (!android) return;
  auto& browser = backend::browser::BrowserUtils::PlatformBrowser;
  if (!manager->BackendSettings().UseFullScreenBrowser()) {
    browser = std::make_shared<login::AndroidBrowserChromeCustomTabs>(Borrow(*android));
    return;
  }
  browser = std::make_shared<login::AndroidBrowserWithGoogleSignIn>(Borrow(*android));
  const auto build = [](engine::Node & parent) -> auto& {
    return parent.AddChild("GoogleSignInBridge").Add<login::GoogleSignInBridge>();
  };
  auto& bridge = engine::Instantiate(build, node);
  if (googleSignIn) bridge.accounts = Borrow(*googleSignIn);
  bridge.webClientId = manager->Settings->googleAuthWebClientId;
}

void WumbaFamilyInstaller::InstallLoginAccess() {
  InstallBrowser();
  std::shared_ptr<login::ILoginAccess> controller;
  if (IsStub()) {
    controller = Object::Make<login::LoginAccessControllerStub>(
        std::make_shared<login::SharedLoginStorageStub>(testSettings.sharedLoginJsonUsersList),
        manager->Session);
  } else {
    const auto oAuthSettings = manager->BackendSettings().oauthSettings;
    const auto bypass = AppInfoUtility::ExtractLaunchParameter("bypass-sls");
    std::shared_ptr<login::ISharedLoginStorage> shared =
        std::make_shared<login::SharedLoginStorageStub>();
    if (android) shared = std::make_shared<login::SharedLoginStorage>(Borrow(*android));
    // What it still waits for ends with the program.
    controller = node.Home().container.New<login::LoginAccessController>(
        oAuthSettings, Object::Make<backend::publisher_oauth::OAuthManager>(oAuthSettings),
        login::SharedKeystore(shared, bypass && strcasecmp(bypass->c_str(), "true") == 0),
        manager->ProfileManager, manager->Session);
  }
  controller->AdditionalHeadersParameters()->Set("X-Wumba-Tracking",
                                                 manager->Settings->XWumbaTracking());
  manager->LoginAccessController->SetLoginAccessControllerImplementation(controller);
}

void WumbaFamilyInstaller::InstallLoginServices() {
  manager->LoginService = MakeFor<login::LoginService>(*manager);
  // The controller knows the children, and what keeps them in step knows the controller.
  manager->Disposables.push_back([access = manager->LoginAccessController] { access->Dispose(); });
}

// ---------------------------------------------------------------- what is told of the program

void WumbaFamilyInstaller::InstallMessageSender() {
  manager->SlackMessageSender =
      Object::Make<diagnostics::SlackMessageSender>(manager->Settings->feedbackServer);
}

void WumbaFamilyInstaller::InstallAnalytics() {
  const auto& settings = *manager->Settings;
  auto& facade = manager->Analytics;
  if (settings.backendSettings.useAnalytics)
    facade = std::make_shared<app::AmplitudeAnalytics>();
  else
    facade = std::make_shared<app::DebugLogAnalytics>();
  facade->Initialize(
      testSettings.useTestAnalytics ? testSettings.amplitudeTestAPIKey : settings.AmplitudeAPIKey(),
      settings.wumbaAppName);
  const auto keep = [this](const auto& setter) {
    setter->Initialize();
    manager->Disposables.push_back([setter] { setter->Dispose(); });
  };
  keep(Object::Make<analytics::AnalyticsProfileIdSetter>(manager->ProfileManager, facade));
  keep(Object::Make<analytics::AnalyticsUserIdSetter>(manager->Session, facade));
}

void WumbaFamilyInstaller::InstallEvents() {
  manager->WumbaEventManager = MakeFor<analytics::WumbaEventManager>(
      *manager, manager->BackendSettings().wumbaEventEndPoint);
  manager->WumbaEventManager->Initialize();
}

void WumbaFamilyInstaller::InstallABTesting() {
  manager->ABTestingManager = MakeFor<analytics::ABTestManager>(*manager, abTestStorage);
}

}  // namespace family::frame
