// The log: texts for people who look for the cause of something.
#pragma once

#include <exception>
#include <string>

namespace engine {

/// The numbers are written into reports.
enum class LogType { Error = 0, Assert = 1, Warning = 2, Log = 3, Exception = 4 };

void Log(std::string text, LogType type = LogType::Log);
inline void LogWarning(std::string text) { Log(std::move(text), LogType::Warning); }
inline void LogError(std::string text) { Log(std::move(text), LogType::Error); }
/// Writes "TypeName: message".
void LogException(const std::exception_ptr& error);

}  // namespace engine
