#include "app/diagnostics/diagnostics_reporter.h"

namespace app {

engine::Task<void> DiagnosticsReporter::Report(std::string message, engine::Token cancellation,
                                               Progress progress) {
  engine::WebRequest request = BuildRequest(message);
  request.progress = std::move(progress);
  try {
    co_await engine::Send(std::move(request), cancellation);
  } catch (const engine::WebRequestException& error) {
    const auto inner = std::current_exception();
    if (error.kind == engine::WebRequestException::Kind::Connection)
      throw DiagnosticsReporterNetworkException(
          error.reply.status, std::string("Network Error: ") + error.what(), inner);
    throw DiagnosticsReporterException(error.reply.status, error.what(), inner);
  }
}

engine::WebRequest DiagnosticsReporter::BuildRequest(const std::string& message) {
  if (settings.endPoint.empty())
    throw engine::InvalidOperationException("There is no address for reports");
  engine::WebRequest request{.method = "POST", .url = settings.endPoint, .timeout = 60};
  if (authenticator && authenticator->CanAuthenticate()) request.headers = AuthorizationHeaders();
  auto [bytes, fileName] = reportBuilder->GetData();
  std::vector<engine::FormPart> parts{{"File", std::move(bytes), fileName}, {"message", message}};
  for (auto& [key, value] : reportBuilder->GetMetadata()) parts.push_back({key, value});
  request.SetForm(parts);
  return request;
}

engine::WebHeaders DiagnosticsReporter::AuthorizationHeaders() {
  engine::WebHeaders headers;
  authenticator->AuthenticateRequestHeaders(headers);
  return headers;
}

}  // namespace app
