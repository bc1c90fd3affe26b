// What is behind an error: others are wrapped around it on its way.
#pragma once

#include "engine/errors.h"
#include "engine/log.h"

namespace engine {

/// The outermost of this class; none if there is none. It lives as long as the error.
template <class T>
const T* FindCause(std::exception_ptr error) {
  while (error) try {
      std::rethrow_exception(error);
    } catch (const T& found) {
      return &found;
    } catch (const Exception& outer) {
      error = outer.Inner();
    } catch (...) {
      return nullptr;
    }
  return nullptr;
}

/// Step by step: ", after TypeName: message". Empty where nothing led to the error.
inline std::string CausesOf(const std::exception_ptr& error) {
  try {
    std::rethrow_exception(error);
  } catch (const Exception& outer) {
    const auto& inner = outer.Inner();
    return inner ? ", after " + ErrorText(inner) + CausesOf(inner) : "";
  } catch (...) {
    return "";
  }
}

}  // namespace engine
