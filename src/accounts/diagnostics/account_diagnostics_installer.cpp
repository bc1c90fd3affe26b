#include "accounts/diagnostics/crash_report_metadata_updater.h"
#include "accounts/diagnostics/deep_link_manager.h"
#include "accounts/diagnostics/exception_thrower.h"
#include "accounts/diagnostics/people_report_builder.h"
#include "accounts/login/login_access_mode.h"
#include "accounts/program_services.h"
#include "accounts/shell/scene_installer.h"
#include "app/application_settings.h"
#include "app/installer.h"
#include "app/look/bars.h"
#include "engine/scene.h"

namespace accounts::diagnostics {
namespace {

/// The testers' reports stay as they are.
std::shared_ptr<app::DiagnosticsReporter> MakeReporter(engine::Container& container) {
  const auto& server = container.Need<app::ApplicationSettings>().diagnosticsServer;
  const auto reporter = container.New<app::DiagnosticsReporter>(
      app::DiagnosticsReporter::Settings{menus::diagnostics::ReportAddress(server)},
      container.New<PeopleReportBuilder>());
  reporter->SetAuthenticator(Borrow(container.Need<app::IAuthenticator>()));
  return reporter;
}

void LetTitleThrow(engine::Container& container) {
  auto& scene = container.New<engine::Object>()->Home();
  const auto* title = scene.root.FindBelow<app::look::TitleBarView>(true);
  title->text->node.Parent()->Add<ExceptionThrowerController>();
}

void Bind(engine::Container& container) {
  container.BindNew<WhoIsThere>();
  container.BindMade<app::DiagnosticsReporter, app::IDiagnosticsReporter>(MakeReporter)
      .OnlyFor<DiagnosticsReporterViewController>();
  container.BindNew<DiagnosticsReporterViewController>();
  container.Bind(
      std::make_shared<shell::SceneInstaller>(shell::SceneInstaller{{"MainMenu"}, LetTitleThrow}));
  if (!container.Need<login::LoginAccessMode>().opensFirst) return;  // another frame has its own
  container.BindNew<DiagnosticsReporterDeepLinker, IDeepLinkListener>();
  container.BindNew<DeepLinkManager, engine::IInitialize>();
  container.BindNew<CrashReportMetadataUpdater, engine::IInitialize, engine::IDispose>();
}

}  // namespace

app::Installer DescribeAccountDiagnostics() { return {.after = {"Accounts"}, .application = Bind}; }

}  // namespace accounts::diagnostics
