// What a game tells the family's frame of itself. The game binds it, with all that isn't the same
// for every game.
#pragma once

#include "app/commands/command.h"
#include "app/diagnostics/diagnostics_reporter.h"
#include "app/diagnostics/file_logger.h"
#include "app/locale_filter.h"
#include "family/core/backend_settings.h"
#include "family/frame/screen_orientation_utility.h"

namespace family::kids {
class ProfileSystemInstaller;
}

namespace family::core {

struct WumbaFamilyProductSettings {
  using CommandPtr = std::shared_ptr<app::ICommand>;
  using Pairs = std::vector<std::pair<std::string, std::string>>;

  std::string wumbaAppName;
  core::BackendSettings backendSettings;
  std::shared_ptr<kids::ProfileSystemInstaller> profileSystemInstaller;
  CommandPtr clearGameDataCommand, logoutCommand;  // for games that offer it
  CommandPtr clearDataCommand;                     // after a login of another environment
  bool showAppsHubAtStart = false;
  bool logoutEnabled = false, deleteAccountEnabled = false, sharedLogInEnabled = false;
  int sessionsBeforeShowingAppsHub = 0;
  std::shared_ptr<app::ProjectLocaleFilter> projectLocaleFilter;
  CommandPtr beforeShowUIModalCommand, afterClosingUIModalCommand;
  frame::ScreenOrientationSettings orientationSettings;
  std::string amplitudeProductionAPIKey, amplitudeExperimentalAPIKey;
  Pairs xWumbaTrackingParameters;
  std::string oauthClientIdMobile, oauthRedirectUriMobile;
  bool quickGameProfileOnFocusEnabled = false;
  std::vector<std::string> quickMenuLauncherUnaffectedScenes;
  std::string googleAuthIOSReverseClientId, googleAuthIOSClientId, googleAuthWebClientId;
  app::DiagnosticsReporterSettings diagnosticsReporterSettings;
  app::DiagnosticsFolderReportBuilderSettings diagnosticsFolderReportBuilderSettings;
  std::string feedbackServer;  // takes what parents write of the game; nobody is asked without one
  bool loggerEnabled = false;
  app::ApplicationLoggerSettings applicationLoggerSettings;
  app::FileLoggerSettings fileLoggerSettings{.filePath = "data", .maxSize = 0x800000};
  std::string xWumbaTracking;

  const std::string& AmplitudeAPIKey() const;
  /// Goes with every request to the publisher: made once, at the first call.
  const std::string& XWumbaTracking();
};

}  // namespace family::core
