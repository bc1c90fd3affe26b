// Lets people send the log to those who look for the cause of something, and tells how that went.
#pragma once

#include "accounts/shell/choice_dialog.h"
#include "app/diagnostics/diagnostics_reporter.h"
#include "engine/event.h"

namespace accounts::diagnostics {

class DiagnosticsReporterViewController : public engine::Object {
 public:
  engine::Event<> OnSendDiagnosticReport;

  /// Ends when people have read what became of it. It never fails.
  engine::Task<void> SendReport(std::string message, bool confirmation);

 private:
  engine::Task<bool> Tell(const std::string& key, std::string ok, std::string cancel = "");

  engine::Inject<app::IDiagnosticsReporter> diagnosticsReporter;
  engine::Inject<shell::UserDialogManager> userDialogManager;
};

}  // namespace accounts::diagnostics
