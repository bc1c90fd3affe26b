#include "engine/log.h"

#include <iostream>

#include "engine/errors.h"
#include "engine/event.h"
#include "engine/type_name.h"

namespace engine {

void Log(std::string text, LogType type) {
  (type == LogType::Log ? std::cout : std::cerr) << text << std::endl;
  static bool raising = false;
  if (std::exchange(raising, true)) return;
  Finally raised([] { raising = false; });
  OnLog()({std::move(text), "", type});
}

void LogException(const std::exception_ptr& error) {
  try {
    std::rethrow_exception(error);
  } catch (const Exception& error) {
    Log(std::string(error.TypeName()) + ": " + error.what(), LogType::Exception);
  } catch (const std::exception& error) {
    Log(ShortName(typeid(error)) + ": " + error.what(), LogType::Exception);
  } catch (...) {
    Log("unknown error", LogType::Exception);
  }
}

Event<const LogEntry&>& OnLog() {
  static Event<const LogEntry&> onLog;
  return onLog;
}

}  // namespace engine
