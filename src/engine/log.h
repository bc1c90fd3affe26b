// The log: texts for people who look for the cause of something.
#pragma once

#include <exception>
#include <string>

namespace engine {

template <class... Args>
class Event;

/// The numbers are written into reports.
enum class LogType { Error = 0, Assert = 1, Warning = 2, Log = 3, Exception = 4 };

struct LogEntry {
  std::string text, stackTrace;
  LogType type;
};

void Log(std::string text, LogType type = LogType::Log);
inline void LogWarning(std::string text) { Log(std::move(text), LogType::Warning); }
inline void LogError(std::string text) { Log(std::move(text), LogType::Error); }
/// "TypeName: message"
std::string ErrorText(const std::exception_ptr& error);
/// Writes that text.
void LogException(const std::exception_ptr& error);

/// Raised for each entry, in the call that writes it. What a handler logs itself isn't raised
/// again.
Event<const LogEntry&>& OnLog();

}  // namespace engine
