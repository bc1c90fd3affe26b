#include "accounts/diagnostics/crash_report_metadata_updater.h"
#include "accounts/diagnostics/deep_link_manager.h"
#include "accounts/diagnostics/diagnostics_reporter_mono_command.h"
#include "accounts/diagnostics/exception_thrower.h"
#include "accounts/diagnostics/people_report_builder.h"
#include "accounts/session/login_access_mode.h"
#include "accounts/shell/scene_customization.h"
#include "accounts/shell/scene_installer.h"
#include "app/installer.h"
#include "app/look/bars.h"
#include "app/program_services.h"
#include "engine/scene.h"

namespace accounts::diagnostics {
using menus::diagnostics::ReportAddress;

namespace {

/// The testers' reports stay as they are.
std::shared_ptr<app::DiagnosticsReporter> MakeReporter(engine::Container& container) {
  const auto reporter = container.New<app::DiagnosticsReporter>(
      app::DiagnosticsReporter::Settings{ReportAddress(container)},
      container.New<PeopleReportBuilder>());
  reporter->SetAuthenticator(Borrow(container.Need<app::IAuthenticator>()));
  return reporter;
}

void LetTitleThrow(engine::Container& container) {
  auto& scene = container.New<engine::Object>()->Home();
  const auto* title = scene.root.FindBelow<app::look::TitleBarView>(true);
  title->text->node.Parent()->Add<ExceptionThrowerController>();
}

/// Where somebody takes reports.
void AddReportButton(engine::Container& container) {
  if (!ReportAddress(container).empty())
    container.Bind(std::make_shared<shell::SceneCustomElement>(shell::SceneCustomElement{
        .anchor = shell::Anchor::LowerRight, .Template = BuildReportButton}));
}

void Bind(engine::Container& container) {
  container.BindNew<WhoIsThere>();
  container.BindMade<app::DiagnosticsReporter, app::IDiagnosticsReporter>(MakeReporter)
      .OnlyFor<DiagnosticsReporterViewController>();
  container.BindNew<DiagnosticsReporterViewController>();
  for (auto& installer : {shell::SceneInstaller{{"MainMenu"}, LetTitleThrow},
                          shell::SceneInstaller{{"Profiles"}, AddReportButton}})
    container.Bind(std::make_shared<shell::SceneInstaller>(installer));
  if (!container.Need<session::LoginAccessMode>().opensFirst) return;  // another frame has its own
  container.BindNew<DiagnosticsReporterDeepLinker, IDeepLinkListener>();
  container.BindNew<DeepLinkManager, engine::IInitialize>();
  container.BindNew<CrashReportMetadataUpdater, engine::IInitialize, engine::IDispose>();
}

}  // namespace

app::Installer DescribeAccountDiagnostics() { return {.after = {"Accounts"}, .application = Bind}; }

}  // namespace accounts::diagnostics
