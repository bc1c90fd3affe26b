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

std::string ErrorText(const std::exception_ptr& error) {
  try {
    std::rethrow_exception(error);
  } catch (const Exception& error) {
    return std::string(error.TypeName()) + ": " + error.what();
  } catch (const std::exception& error) {
    return ShortName(typeid(error)) + ": " + error.what();
  } catch (...) {
    return "unknown error";
  }
}

void LogException(const std::exception_ptr& error) { Log(ErrorText(error), LogType::Exception); }

Event<const LogEntry&>& OnLog() {
  static Event<const LogEntry&> onLog;
  return onLog;
}

}  // namespace engine
