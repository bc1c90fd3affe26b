#include "app/diagnostics/diagnostics_reporter.h"
#include "app/installer.h"
#include "menus/diagnostics/log_report_builder.h"

namespace menus::diagnostics {
namespace {

std::shared_ptr<app::DiagnosticsReporter> MakeReporter(engine::Container& container) {
  return container.New<app::DiagnosticsReporter>(
      app::DiagnosticsReporter::Settings{ReportAddress(container)},
      container.New<LogReportBuilder>());
}

}  // namespace

app::Installer DescribeDiagnostics() {
  return {.application = [](engine::Container& container) {
    container.BindMade<app::DiagnosticsReporter, app::IDiagnosticsReporter>(MakeReporter);
  }};
}

}  // namespace menus::diagnostics
