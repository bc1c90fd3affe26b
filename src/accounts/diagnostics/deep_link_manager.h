// Hands on the links that open the program.
#pragma once

#include "accounts/diagnostics/diagnostics_reporter_view_controller.h"

namespace accounts::diagnostics {

struct IDeepLinkListener {
  virtual ~IDeepLinkListener() = default;
  virtual void OnDeepLinkActivated(const std::string& url) = 0;
};

/// Begins with the link that started the program, if one did.
class DeepLinkManager : public engine::Object, public engine::IInitialize {
 public:
  void Initialize() override;
  void OnDeepLinkHandler(const std::string& url);

 private:
  engine::InjectAll<IDeepLinkListener> listeners;
};

/// "game://diagnostics" sends a report.
class DiagnosticsReporterDeepLinker : public engine::Object, public IDeepLinkListener {
 public:
  void OnDeepLinkActivated(const std::string& url) override;

 private:
  engine::Inject<DiagnosticsReporterViewController> diagnosticReporter;
};

}  // namespace accounts::diagnostics
