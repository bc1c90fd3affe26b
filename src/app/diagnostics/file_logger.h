// Writes what is logged into a file:
//   [2024-03-02T09:05:03.25Z] Warning: Low memory
#pragma once

#include <filesystem>

#include "app/diagnostics/application_logger.h"
#include "engine/date_time.h"

namespace app {

struct FileLoggerSettings {
  std::filesystem::path filePath;
  int maxSize = 0x100000;  // a longer file becomes the previous one: "debugger-prev.log"
};

/// What can't be written is lost, and nobody hears of it.
class FileLogger : public engine::Object, public ILogAppender, public engine::IInitialize {
 public:
  using Settings = FileLoggerSettings;

  /// An ArgumentException tells of a path without an extension.
  explicit FileLogger(Settings settings);

  const std::filesystem::path& FilePath() const { return settings.filePath; }
  const std::filesystem::path& FilePreviousPath() const { return filePreviousPath; }
  int MaxSize() const { return settings.maxSize; }
  void Initialize() override;
  void Log(const engine::LogEntry& entry) override;
  static std::string ToStringUTC(const engine::DateTime& dt);

 private:
  std::string Begin();
  void Write(const engine::LogEntry& entry) const;

  const Settings settings;
  const std::filesystem::path filePreviousPath;
  bool initialized = false;
};

/// Uses the one that is bound already, if there is one. Otherwise it installs what feeds it, too.
class FileLoggerInstaller : public engine::Object {
 public:
  explicit FileLoggerInstaller(FileLogger::Settings settings) : settings(std::move(settings)) {}
  void InstallBindings(engine::Container& container);

 private:
  const FileLogger::Settings settings;
  engine::InjectOptional<FileLogger> fileLogger;
};

}  // namespace app
