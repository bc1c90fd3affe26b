// Lets people send the log to those who look for the cause of something, and tells how that went.
#pragma once

#include "app/diagnostics/diagnostics_reporter.h"
#include "family/core/wumba_family_manager.h"

namespace family::diagnostics {

class DiagnosticsManager : public engine::Object {
 public:
  engine::Event<> OnSendDiagnosticReport;

  DiagnosticsManager(core::WumbaFamilyManager& manager,
                     std::shared_ptr<app::IDiagnosticsReporter> diagnosticsReporter)
      : manager(manager), diagnosticsReporter(std::move(diagnosticsReporter)) {}

  /// If they agree.
  engine::Task<void> SendReportWithUserDialog(std::string message);
  /// Ends when people have read what became of it.
  engine::Task<void> SendReport(std::string message);

 private:
  core::UserDialogManager::Answer Tell(const std::string& title, std::string message,
                                       std::optional<std::string> cancel = {}) const;

  core::WumbaFamilyManager& manager;
  const std::shared_ptr<app::IDiagnosticsReporter> diagnosticsReporter;
};

}  // namespace family::diagnostics
