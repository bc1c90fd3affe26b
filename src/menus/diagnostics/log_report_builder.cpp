#include "menus/diagnostics/log_report_builder.h"

#include "app/application_settings.h"
#include "engine/files.h"

namespace menus::diagnostics {
namespace fs = std::filesystem;

LogReportBuilder::Data LogReportBuilder::GetData() {
  const fs::path folder = engine::PersistentDataPath() / folderName;
  const auto clear = [&] {
    std::error_code ignored;
    fs::remove_all(folder, ignored);
  };
  clear();
  engine::Finally packed(clear);
  const fs::path &log = fileLogger->FilePath(), &previous = fileLogger->FilePreviousPath();
  engine::WriteFile(folder / log.filename(), engine::ReadFile(log));
  if (fs::exists(previous))
    engine::WriteFile(folder / previous.filename(), engine::ReadFile(previous));
  return DiagnosticsFolderReportBuilder::GetData();
}

std::string ReportAddress(const engine::Container& container) {
  const std::string& server = container.Need<app::ApplicationSettings>().diagnosticsServer;
  return server.starts_with("https://") ? server + "/diagnostics" : "";
}

}  // namespace menus::diagnostics
