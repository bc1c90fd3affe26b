#include "family/core/wumba_family_manager.h"

#include "app/analytics/app_info_utility.h"
#include "backend/deeplink/deep_link_manager.h"
#include "engine/application.h"
#include "family/analytics/ab_test_manager.h"
#include "family/core/internet_gate.h"
#include "family/core/ui_compatibility_manager.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/settings/settings_action_manager.h"

namespace family::core {
using app::AppInfoUtility;

namespace {

/// When it opens, when somebody plays for the first time, and when it ends.
void TellOfTheProgram(WumbaFamilyManager& manager) {
  const auto tell = [&manager](const char* event) {
    manager.Analytics->LogEvent(event, {{"app_name", manager.Settings->wumbaAppName},
                                        {"app_version", AppInfoUtility::GetVersion()},
                                        {"session_count", manager.Session->Data.sessionCount}});
  };
  tell("Open App");
  manager.onGoToGame.Add(&manager, [&manager] {
    manager.onGoToGame.RemoveAll(&manager);
    manager.Analytics->LogEvent("Start Game",
                                {{"session_count", manager.Session->Data.sessionCount}});
  });
  engine::application.onQuit.Add(&manager, [tell] { tell("Close App"); });
}

}  // namespace

WumbaFamilyManager& WumbaFamilyManager::Need() {
  if (!instance)
    throw engine::InvalidOperationException("WumbaFamilyManager missing, did you run intro scene?");
  return *instance;
}

void WumbaFamilyManager::Awake() { instance = *this; }

void WumbaFamilyManager::OnDestroy() {
  for (auto& dispose : std::exchange(Disposables, {})) engine::Guarded(dispose);
}

engine::Task<void> WumbaFamilyManager::Initialize() {
  const bool hasFailed = initialization && initialization->Ended() && !initialization->Succeeded();
  if (!initialization || hasFailed) initialization = Begin();
  return *initialization;
}

engine::Task<void> WumbaFamilyManager::Begin() {
  if (!Settings)
    throw engine::InvalidOperationException(
        "No settings found with resource path WumbaFamilyProductSettings");
  co_await LocalizationProvider->Initialize();
  LoginAccessController->LoadSession();
  ABTestingManager->FetchExperiments();
  TellOfTheProgram(*this);
  ReferrerApp = AppInfoUtility::ExtractLaunchParameter("referrerApp");
  // A link that nobody understands keeps nobody from playing.
  const auto told = co_await Outcome(DeepLinkManager->HandleLaunchUrl());
  engine::Guarded([&] { told.Get(); });
  SettingsActionManager->Initialize(Settings->projectLocaleFilter.get());
}

bool WumbaFamilyManager::IsInternetReachable() const {
  return InternetReachabilityProvider->IsInternetReachable();
}

engine::Task<void> WumbaFamilyManager::ShowUIModal(std::string source, engine::Token cancellation) {
  return UICompatibilityManager->ShowUIModal(std::move(source), std::move(cancellation));
}

engine::Task<void> WumbaFamilyManager::CloseUIModal(std::string source,
                                                    engine::Token cancellation) {
  return UICompatibilityManager->CloseUIModal(std::move(source), std::move(cancellation));
}

}  // namespace family::core
