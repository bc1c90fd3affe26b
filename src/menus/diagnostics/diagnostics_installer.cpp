#include "app/application_settings.h"
#include "app/diagnostics/diagnostics_reporter.h"
#include "app/installer.h"
#include "menus/diagnostics/log_report_builder.h"

namespace menus::diagnostics {
namespace {

std::shared_ptr<app::DiagnosticsReporter> MakeReporter(engine::Container& container) {
  const auto& server = container.Need<app::ApplicationSettings>().diagnosticsServer;
  return container.New<app::DiagnosticsReporter>(
      app::DiagnosticsReporter::Settings{ReportAddress(server)}, container.New<LogReportBuilder>());
}

}  // namespace

app::Installer DescribeDiagnostics() {
  return {.application = [](engine::Container& container) {
    container.BindMade<app::DiagnosticsReporter, app::IDiagnosticsReporter>(MakeReporter);
  }};
}

}  // namespace menus::diagnostics
