// What testers send: the log, and nothing of those who play.
#pragma once

#include "app/diagnostics/file_logger.h"
#include "app/diagnostics/report_builder.h"
#include "engine/container.h"

namespace menus::diagnostics {

/// The logs lie beside the profiles: they are copied into a folder of their own, which is packed.
class LogReportBuilder : public engine::Object, public app::DiagnosticsFolderReportBuilder {
 public:
  LogReportBuilder() : DiagnosticsFolderReportBuilder({.sourceFolder = folderName}) {}
  /// Fails where there is no log.
  Data GetData() override;

 private:
  static constexpr char folderName[] = "report";

  engine::Inject<app::FileLogger> fileLogger;
};

/// Where reports go. Empty where nobody takes them, or others could read them on their way.
std::string ReportAddress(const engine::Container& container);

}  // namespace menus::diagnostics
