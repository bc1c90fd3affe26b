#include "family/diagnostics/diagnostics_manager.h"

namespace family::diagnostics {
using engine::TextOf;
namespace {

constexpr char source[] = "DiagnosticsManager";

/// What people read of it.
std::string Describe(const std::exception_ptr& error) try {
  std::rethrow_exception(error);
} catch (const app::DiagnosticsReporterNetworkException&) {
  return TextOf("WumbaFamily", "not_connected_to_internet");
} catch (const engine::Exception& other) {
  return engine::Format("{0}\n{1} : {2}", TextOf("WumbaFamily", "generic_error_unexpected_message"),
                        other.TypeName(), other.what());
} catch (...) {
  return TextOf("WumbaFamily", "generic_error_unexpected_message") + "\n" +
         engine::ErrorText(error);
}

}  // namespace

core::UserDialogManager::Answer DiagnosticsManager::Tell(const std::string& title,
                                                         std::string message,
                                                         std::optional<std::string> cancel) const {
  return manager.UserDialogManager->RequestChoice({.title = TextOf("WumbaFamily", title),
                                                   .message = std::move(message),
                                                   .ok = TextOf("WumbaFamily", "ok"),
                                                   .cancel = std::move(cancel)});
}

engine::Task<void> DiagnosticsManager::SendReportWithUserDialog(std::string message) {
  co_await manager.ShowUIModal(source);
  const auto answer = co_await Outcome(Tell("send_diagnostics_title",
                                            TextOf("WumbaFamily", "send_diagnostics_message"),
                                            TextOf("WumbaFamily", "cancel")));
  if (answer.Succeeded() && answer.Get())
    co_await SendReport(std::move(message));
  else
    co_await manager.CloseUIModal(source);
}

engine::Task<void> DiagnosticsManager::SendReport(std::string message) {
  co_await manager.ShowUIModal(source);
  manager.Spinner->SetVisible(true, this);
  const auto report = co_await Outcome(diagnosticsReporter->Report(std::move(message)));
  manager.Spinner->SetVisible(false, this);
  if (report.Succeeded()) {
    co_await Outcome(
        Tell("send_diagnostics_title", TextOf("WumbaFamily", "send_diagnostics_success")));
    OnSendDiagnosticReport();
  } else {
    engine::LogException(report.result->error);
    co_await Outcome(Tell("generic_error_unexpected_title", Describe(report.result->error)));
  }
  co_await manager.CloseUIModal(source);
}

}  // namespace family::diagnostics
