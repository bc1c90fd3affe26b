// What is behind an error: others are wrapped around it on its way.
#pragma once

#include "engine/errors.h"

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

}  // namespace engine
