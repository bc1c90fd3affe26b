#include "accounts/diagnostics/diagnostics_reporter_view_controller.h"

#include "accounts/shell/legacy_localization_manager.h"
#include "engine/log.h"

namespace accounts::diagnostics {
namespace {

std::string Text(const std::string& key) {
  return shell::LegacyLocalizationManager::Get("Pexaro." + key, {});
}

}  // namespace

engine::Task<bool> DiagnosticsReporterViewController::Tell(const std::string& key, std::string ok,
                                                           std::string cancel) {
  return userDialogManager->RequestChoice({.title = Text("DiagnosticsReporter.ButtonTitle"),
                                           .message = Text(key),
                                           .ok = std::move(ok),
                                           .cancel = std::move(cancel)});
}

engine::Task<void> DiagnosticsReporterViewController::SendReport(std::string message,
                                                                 bool confirmation) {
  if (confirmation) {
    const auto answer =
        co_await engine::Outcome(Tell("DiagnosticsReporter.PopupTitle", Text("Yes"), Text("No")));
    if (!answer.Succeeded() || !answer.Get()) co_return;
  }
  const auto report = co_await engine::Outcome(diagnosticsReporter->Report(std::move(message)));
  std::string result = "DiagnosticsReporter.Confirm";
  if (!report.Succeeded()) {
    engine::LogException(report.result->error);
    result = "Dialog.SomethingWrong.Message";
    try {
      report.Get();
    } catch (const app::DiagnosticsReporterNetworkException&) {
      result = "Dialog.NoConnexion.Message";
    } catch (const engine::Exception&) {
    }
  }
  const auto read = Tell(result, Text("Ok"));
  if (report.Succeeded()) OnSendDiagnosticReport();
  co_await engine::Outcome(read);
}

}  // namespace accounts::diagnostics
