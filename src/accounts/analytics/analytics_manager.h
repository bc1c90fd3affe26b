// Tells the analytics what happens around the game: screens, languages, who is logged in, players
// that come and go. Of people they get ids, never names.
#pragma once

#include "accounts/accessibility/accessibility_manager.h"
#include "accounts/diagnostics/diagnostics_reporter_view_controller.h"
#include "accounts/diagnostics/who_is_there.h"
#include "app/analytics/analytics.h"
#include "engine/scene.h"

namespace accounts::analytics {

struct AnalyticsManagerSettings {
  std::string apiKey, applicationName;
};

class AnalyticsManager : public engine::Object, public engine::IInitialize {
 public:
  using Settings = AnalyticsManagerSettings;

  explicit AnalyticsManager(Settings settings) : settings(std::move(settings)) {}
  void Initialize() override;

 private:
  void SetUser(backend::loginaccess::UserPtr user);
  void OnSceneLoaded(engine::Scene& scene, engine::LoadMode);
  void OnProfileSelected(app::IProfile& profile);
  void OnProfileAdded(app::IProfile& profile) { TellOfList("Add Profile", profile); }
  void OnProfileRemoved(app::IProfile& profile) { TellOfList("Remove Profile", profile); }
  void TellOfList(const std::string& event, const app::IProfile& profile);
  void OnLocaleSelected(const std::string& cultureName) {
    analytics->LogEvent("Select Locale", {{"culture_name", cultureName}});
  }
  void OnReportSent() { analytics->LogEvent("Send Diagnostic Report"); }

  const Settings settings;
  engine::Inject<app::IAnalytics> analytics;
  engine::Inject<session::IUserTypeManager> userTypeManager;
  engine::InjectOptional<app::IProfileManager> profileManager;
  engine::InjectOptional<backend::loginaccess::ILoginAccessController> loginAccessController;
  engine::Inject<accessibility::AccessibilityManager> accessibilityManager;
  engine::Inject<diagnostics::DiagnosticsReporterViewController> diagnosticsReporter;
};

}  // namespace accounts::analytics
