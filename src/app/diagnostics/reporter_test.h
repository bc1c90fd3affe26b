// For tests of what sends reports.
#pragma once

#include "app/diagnostics/diagnostics_reporter.h"

namespace app {

/// Takes them, or fails with whatever it is told.
struct ReporterDouble : engine::Object, IDiagnosticsReporter {
  std::vector<std::string> messages;
  std::exception_ptr error;

  engine::Task<void> Report(std::string message, engine::Token, Progress) override {
    messages.push_back(message);
    if (error) std::rethrow_exception(error);
    co_return;
  }
};

}  // namespace app
