// Sends a report to those who look for the cause of something.
#pragma once

#include "app/authenticator.h"
#include "app/diagnostics/report_builder.h"
#include "engine/object.h"

namespace app {

/// The server refused it, or broke off.
class DiagnosticsReporterException : public engine::Exception {
 public:
  DiagnosticsReporterException(long statusCode, std::string message, std::exception_ptr inner)
      : Exception(std::move(message), std::move(inner)), StatusCode(statusCode) {}
  const char* TypeName() const override { return "DiagnosticsReporterException"; }

  const long StatusCode;
};
/// It couldn't be reached.
using DiagnosticsReporterNetworkException =
    engine::Kind<"DiagnosticsReporterNetworkException", DiagnosticsReporterException>;

struct IDiagnosticsReporter {
  using Progress = std::function<void(float part)>;

  virtual ~IDiagnosticsReporter() = default;
  virtual engine::Task<void> Report(std::string message, engine::Token cancellation = {},
                                    Progress progress = {}) = 0;
};

struct DiagnosticsReporterSettings {
  std::string endPoint;  // without one, every report fails
};

class DiagnosticsReporter : public engine::Object,
                            public IDiagnosticsReporter,
                            public IAuthenticable {
 public:
  using Settings = DiagnosticsReporterSettings;

  DiagnosticsReporter(Settings settings, std::shared_ptr<IDiagnosticReportBuilder> reportBuilder)
      : settings(std::move(settings)), reportBuilder(std::move(reportBuilder)) {}

  std::shared_ptr<IAuthenticator> Authenticator() const override { return authenticator; }
  void SetAuthenticator(std::shared_ptr<IAuthenticator> to) override {
    authenticator = std::move(to);
  }
  engine::Task<void> Report(std::string message, engine::Token cancellation,
                            Progress progress) override;

 protected:
  virtual engine::WebHeaders AuthorizationHeaders();

 private:
  engine::WebRequest BuildRequest(const std::string& message);

  const Settings settings;
  const std::shared_ptr<IDiagnosticReportBuilder> reportBuilder;
  std::shared_ptr<IAuthenticator> authenticator;
};

}  // namespace app
