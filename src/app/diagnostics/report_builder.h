// What goes into a report for those who look for the cause of something.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace app {

struct IDiagnosticReportBuilder {
  using Metadata = std::vector<std::pair<std::string, std::string>>;
  struct Data {
    std::string bytes, fileName;
  };

  virtual ~IDiagnosticReportBuilder() = default;
  /// The device and the build.
  virtual Metadata GetMetadata() = 0;
  virtual Data GetData() = 0;
};

struct DiagnosticsFolderReportBuilderSettings {
  std::string sourceFolder;  // below the data path; empty for all of that
  std::string fileNameWithoutExtension = "DiagnosticsReport";
};

/// Packs a folder of the data path. Who plays stays on the device: names and logins are left out,
/// and so is all that can't be read and might hold them.
class DiagnosticsFolderReportBuilder : public IDiagnosticReportBuilder {
 public:
  using Settings = DiagnosticsFolderReportBuilderSettings;

  explicit DiagnosticsFolderReportBuilder(Settings settings) : settings(std::move(settings)) {}

  Metadata GetMetadata() override;
  /// Packed in memory: it also works on a full disk.
  Data GetData() override;
  /// Those of a folder before those of the folders in it. What can't be listed is left out.
  static std::vector<std::filesystem::path> GetFilesRecursively(const std::filesystem::path& path);

 private:
  const Settings settings;
};

}  // namespace app
