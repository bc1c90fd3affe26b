#include "engine/log.h"

#include <iostream>

#include "engine/errors.h"

namespace engine {

void Log(std::string text, LogType type) {
  (type == LogType::Log ? std::cout : std::cerr) << text << std::endl;
}

void LogException(const std::exception_ptr& error) {
  try {
    std::rethrow_exception(error);
  } catch (const Exception& error) {
    Log(std::string(error.TypeName()) + ": " + error.what(), LogType::Exception);
  } catch (const std::exception& error) {
    Log(error.what(), LogType::Exception);
  } catch (...) {
    Log("unknown error", LogType::Exception);
  }
}

}  // namespace engine
