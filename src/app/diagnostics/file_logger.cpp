#include "app/diagnostics/file_logger.h"

#include "engine/files.h"
#include "engine/format.h"
#include "engine/type_name.h"

namespace app {
namespace fs = std::filesystem;

FileLogger::FileLogger(Settings from)
    : settings(std::move(from)),
      filePreviousPath(FilePath().parent_path() /
                       (FilePath().stem().string() + "-prev" + FilePath().extension().string())) {
  if (!FilePath().has_extension())
    throw engine::ArgumentException("file path must contain an extension");
}

/// What it says the first time.
std::string FileLogger::Begin() {
  if (std::exchange(initialized, true)) return "";
  std::error_code ignored;
  const fs::path folder = fs::absolute(FilePath(), ignored).parent_path();
  fs::create_directories(folder, ignored);
  // Older versions let others read it.
  fs::permissions(filePreviousPath, fs::perms::owner_read | fs::perms::owner_write, ignored);
  return "Initialize filelogger in : " + folder.string();
}

void FileLogger::Initialize() {
  if (const std::string begun = Begin(); !begun.empty()) engine::Log(begun);
}

void FileLogger::Log(const engine::LogEntry& entry) {
  // To log it wouldn't bring it here: this is called by the log.
  if (const std::string begun = Begin(); !begun.empty()) Write({begun, "", engine::LogType::Log});
  Write(entry);
}

void FileLogger::Write(const engine::LogEntry& entry) const {
  std::error_code error;
  const auto size = fs::file_size(FilePath(), error);
  if (!error && size > size_t(MaxSize())) {
    fs::rename(FilePath(), filePreviousPath, error);
    if (error) fs::remove(FilePath(), error);  // it must not grow for ever
  }
  const bool hasTrace = entry.type >= engine::LogType::Log && !entry.stackTrace.empty();
  const std::string text =
      engine::Format("[{0}] {1}: {2}{3}\n\n", ToStringUTC(engine::DateTime::Now()), entry.type,
                     entry.text, hasTrace ? "\nStackTrace: " + entry.stackTrace : "");
  fs::create_directories(FilePath().parent_path(), error);  // somebody may have taken it away
  try {
    engine::AppendToFile(FilePath(), text);
  } catch (const engine::IOException&) {  // to log that would bring it here again
  }
}

std::string FileLogger::ToStringUTC(const engine::DateTime& dt) {
  return dt.ToUtc().ToText("yyyy-MM-ddTHH:mm:ss.FFFZ");
}

void FileLoggerInstaller::InstallBindings(engine::Container& container) {
  if (const FileLogger* outer = fileLogger.Get())
    return engine::Log("Using outer fileLogger " + engine::FullName(typeid(*outer)));
  container.BindNew<FileLogger, ILogAppender, engine::IInitialize>(settings);
  container.Install<ApplicationLoggerInstaller>(ApplicationLogger::Settings{.defer = true});
}

}  // namespace app
