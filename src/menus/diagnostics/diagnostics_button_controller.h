// Testers send the log from the debug panel.
#pragma once

#include "app/debugger/debugger.h"
#include "app/diagnostics/diagnostics_reporter.h"
#include "engine/widgets.h"

namespace menus::diagnostics {

/// Its button tells whether the report arrived.
class DiagnosticsButtonController : public app::DebuggerView {
 public:
  engine::Button* button = nullptr;  // set by the scene

  const std::string& ButtonText() const { return Label().text; }
  void SetButtonText(std::string to) { Label().text = std::move(to); }
  void Start() override;

 private:
  engine::Label& Label() const { return *button->node.FindBelow<engine::Label>(); }
  void OnDiagnosticsRequest();
  engine::Task<void> ReportAsync();
  engine::Task<void> ResetText();

  engine::InjectOptional<app::IDiagnosticsReporter> diagnosticsReporter;
  bool sending = false;
};
app::DebuggerView& BuildDiagnosticsDebugger(engine::Node& parent);

}  // namespace menus::diagnostics
