#include "menus/diagnostics/diagnostics_button_controller.h"

#include "app/debugger/debugger_look.h"

namespace menus::diagnostics {
using engine::Task;

constexpr char invitation[] = "Send Report";

void DiagnosticsButtonController::Start() {
  View::Start();
  button->onClick.Add(this, &DiagnosticsButtonController::OnDiagnosticsRequest);
}

void DiagnosticsButtonController::OnDiagnosticsRequest() {
  if (!sending) ReportAsync();
}

Task<void> DiagnosticsButtonController::ReportAsync() {
  sending = true;
  const auto report = co_await engine::Outcome(diagnosticsReporter->Report("QA Report"));
  if (!report.Succeeded()) engine::LogException(report.result->error);
  SetButtonText(report.Succeeded() ? "Success!" : "Error!");
  sending = false;
  ResetText();
}

Task<void> DiagnosticsButtonController::ResetText() {
  co_await engine::Delay(3);
  SetButtonText(invitation);
}

app::DebuggerView& BuildDiagnosticsDebugger(engine::Node& parent) {
  engine::Node& row = app::AddDebuggerRow(parent, "Diagnostics");
  auto& view = row.Add<DiagnosticsButtonController>();
  view.button = &app::AddDebuggerButton(row, invitation);
  return view;
}

}  // namespace menus::diagnostics
