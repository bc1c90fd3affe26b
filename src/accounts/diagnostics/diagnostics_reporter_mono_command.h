// A button that sends a report, for pages that only grown-ups open.
#pragma once

#include "accounts/diagnostics/diagnostics_reporter_view_controller.h"
#include "engine/node.h"

namespace accounts::diagnostics {

class DiagnosticsReporterMonoCommand : public engine::Component {
 public:
  /// If they agree. One report at a time.
  void Send();

 private:
  engine::Inject<DiagnosticsReporterViewController> diagnosticsReporterViewController;
  std::optional<engine::Task<void>> sending;
};

engine::Node& BuildReportButton(engine::Node& parent);

}  // namespace accounts::diagnostics
