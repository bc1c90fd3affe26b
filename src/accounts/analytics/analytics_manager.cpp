#include "accounts/analytics/analytics_manager.h"

#include "accounts/session/login_access_mode.h"
#include "services/localization/locale_selection_menu.h"

namespace accounts::analytics {

void AnalyticsManager::Initialize() {
  analytics->Initialize(settings.apiKey, settings.applicationName);
  diagnosticsReporter->OnSendDiagnosticReport.Add(this, &AnalyticsManager::OnReportSent);
  if (loginAccessController) {
    SetUser(loginAccessController->CurrentUser());
    loginAccessController->OnCurrentUserChanged().Add(this, &AnalyticsManager::SetUser);
  }
  if (accessibilityManager->IsEnabled()) analytics->LogEvent("Launch With Accessibility");
  if (profileManager) {
    profileManager->onRemoved.Add(this, &AnalyticsManager::OnProfileRemoved);
    profileManager->onAdded.Add(this, &AnalyticsManager::OnProfileAdded);
    profileManager->onSelected.Add(this, &AnalyticsManager::OnProfileSelected);
  }
  engine::Scene::onLoaded.Add(this, &AnalyticsManager::OnSceneLoaded);
}

void AnalyticsManager::SetUser(backend::loginaccess::UserPtr user) {
  if (!user) return;
  analytics->SetUserID(user->Id());
  analytics->SetUserProperty("user_type", userTypeManager->GetUserType());
}

void AnalyticsManager::OnSceneLoaded(engine::Scene& scene, engine::LoadMode) {
  if (session::IsFrameScene(scene.Name()))
    analytics->LogEvent("Load Scene", {{"scene_name", scene.Name()}});
  if (auto* menu = scene.root.FindBelow<services::localization::LocaleSelectionMenu>(true))
    menu->onLocaleSelected.Add(this, &AnalyticsManager::OnLocaleSelected);
}

void AnalyticsManager::OnProfileSelected(app::IProfile& profile) {
  analytics->SetUserProperty("current_profile_name", ToText(profile));
  analytics->LogEvent("Select Profile", {{"profile_name", ToText(profile)}});
}

void AnalyticsManager::TellOfList(const std::string& event, const app::IProfile& profile) {
  analytics->SetUserProperty("profile_count", int(profileManager->Count()));
  analytics->LogEvent(event, {{"profile_name", ToText(profile)}});
}

}  // namespace accounts::analytics
