#include "family/apps/open_app.h"

#include "app/analytics/app_info_utility.h"
#include "app/events/app_installed_checker.h"
#include "engine/blanks.h"
#include "engine/device.h"
#include "engine/open_page.h"
#include "family/diagnostics/qa_gui.h"
#include "family/login/login_access_controller_proxy.h"

namespace family::apps {
using app::AppInfoUtility;
using core::AppItem;
using core::WumbaFamilyManager;

namespace {

void OpenLink(const std::string& link) {
  if (AppSwitch::openLink) return AppSwitch::openLink(link);
  engine::LogWarning(
      engine::Format("Not available on this platform {0}", AppInfoUtility::GetPlatformName()));
}

void AddMissing(QueryParameters& query, const std::string& name, const std::string& value) {
  if (std::ranges::none_of(query, [&](auto& each) { return each.first == name; }))
    query.emplace_back(name, value);
}

/// Who plays here, for the app that goes on with it. All of these are plain ids.
std::string Describe(const WumbaFamilyManager& manager, QueryParameters query) {
  AddMissing(query, "referrerApp", AppInfoUtility::GetBundleId());
  const auto& access = *manager.LoginAccessController;
  if (access.LoggedIn()) AddMissing(query, "userId", access.CurrentUserID().value_or(""));
  if (const auto kid = manager.ProfileManager->Current())
    AddMissing(query, "referrerProfile", kid->Id());
  if (diagnostics::QAGUI::Active()) query.emplace_back("QA", "true");
  std::string text;
  for (auto& [name, value] : query) text += (text.empty() ? "?" : "&") + name + "=" + value;
  return text;
}

void SwitchToApp(const WumbaFamilyManager& manager, const AppItem& app, QueryParameters query) {
  std::string link = app.DeepLink();
  if (!engine::IsBlank(app.path) && link.ends_with("://")) {
    link += app.path;
    if (!link.ends_with("/")) link += "/";
  }
  OpenLink(link + Describe(manager, std::move(query)));
}

void OpenStorePage(const AppItem& app) {
  const bool isPhoneWithStoreApp =
      engine::Device::Present().platform == engine::Device::Platform::IPhone;
  const std::string& store = isPhoneWithStoreApp ? AppSwitch::storeApp : AppSwitch::storePages;
  if (store.empty()) return engine::LogWarning("No store is known that has apps for this device");
  if (isPhoneWithStoreApp)
    OpenLink("itms-apps://" + store + "/app/id" + app.iOSAppId);
  else
    engine::OpenPage("https://" + store + "/store/apps/details?id=" + app.CurrentPlatformUri());
}

}  // namespace

bool IsThisApp(const AppItem& app) {
  return app.CurrentPlatformUri().starts_with(AppInfoUtility::GetBundleId());
}

bool IsInstalled(const AppItem& app) {
  return app::AppInstalledChecker::IsAppInstalled(app.AppInstalledComparisonString());
}

void OpenApp(WumbaFamilyManager& manager, const AppItem& app,
             const std::function<void()>& onThisApp, QueryParameters additional) {
  if (IsThisApp(app)) return onThisApp();
  const auto tell = [&manager, app](const char* event) {
    manager.Analytics->LogEvent(event, {{"app", app.DeepLink()}});
  };
  if (IsInstalled(app)) {
    tell("AppsHub Open Installed App");
    return SwitchToApp(manager, app, std::move(additional));
  }
  manager.GoTroughParentGate([tell, app] {
    tell("AppsHub See Uninstalled App");
    OpenStorePage(app);
  });
}

}  // namespace family::apps
