// A button that sends a report.
#pragma once

#include "accounts/diagnostics/diagnostics_reporter_view_controller.h"
#include "accounts/teacher/teacher_mode_view_controller.h"
#include "engine/node.h"

namespace accounts::diagnostics {

class DiagnosticsReporterMonoCommand : public engine::Component {
 public:
  bool accessControl = false;  // for pages that children see, too: only grown-ups send it

  /// If people agree. One report at a time.
  void Send();

 private:
  engine::Task<void> SendReport();

  engine::Inject<teacher::TeacherModeViewController> teacherModeViewController;
  engine::Inject<DiagnosticsReporterViewController> diagnosticsReporterViewController;
  std::optional<engine::Task<void>> sending;
};

engine::Node& BuildReportButton(engine::Node& parent);

}  // namespace accounts::diagnostics
