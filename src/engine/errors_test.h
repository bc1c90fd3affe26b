// For tests of what goes wrong.
#pragma once

#include <string>

#include "engine/errors.h"

namespace engine {

/// What a call throws, or nothing. Other errors than this kind pass through.
template <class Error = Exception, class Call>
std::string ErrorOf(Call&& call) {
  try {
    call();
  } catch (const Error& error) {
    return error.what();
  }
  return "";
}

}  // namespace engine
