#include "accounts/diagnostics/diagnostics_reporter_mono_command.h"

#include "app/look/text_buttons.h"
#include "engine/scene.h"

namespace accounts::diagnostics {

void DiagnosticsReporterMonoCommand::Send() {
  if (sending && !sending->Ended()) return;
  sending = SendReport();
}

engine::Task<void> DiagnosticsReporterMonoCommand::SendReport() {
  if (accessControl && !co_await teacherModeViewController->RequestAccess(Gone())) co_return;
  co_await diagnosticsReporterViewController->SendReport("Sent from " + node.Home().Name(), true);
}

engine::Node& BuildReportButton(engine::Node& parent) {
  auto& button = app::look::AddIconButton(parent, "Report", app::look::icons::bubble);
  auto& command = button.node.Add<DiagnosticsReporterMonoCommand>();
  button.onClick.Add(&command, &DiagnosticsReporterMonoCommand::Send);
  return button.node;
}

}  // namespace accounts::diagnostics
