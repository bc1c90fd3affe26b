#include "family/core/wumba_family_manager.h"

#include "app/analytics/app_info_utility.h"
#include "backend/deeplink/deep_link_manager.h"
#include "engine/application.h"
#include "family/core/internet_gate.h"
#include "family/core/ui_compatibility_manager.h"

namespace family::core {
using app::AppInfoUtility;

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
  if (!Settings)
    throw engine::InvalidOperationException(
        "No settings found with resource path WumbaFamilyProductSettings");
  co_await LocalizationProvider->Initialize();
  ReferrerApp = AppInfoUtility::ExtractLaunchParameter("referrerApp");
  co_await DeepLinkManager->HandleLaunchUrl();
  initialized = true;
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
