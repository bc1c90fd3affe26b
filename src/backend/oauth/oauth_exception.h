// A login or its renewal that failed.
#pragma once

#include <string_view>

#include "engine/errors.h"

namespace backend::oauth {

class OAuthException : public engine::Kind<"OAuthException"> {
 public:
  using Kind::Kind;
  /// Only then is a login over: otherwise the server couldn't be asked, and still knows it.
  bool WasRefused() const {
    const std::string_view text = what();
    return std::ranges::any_of(std::array{"Error : ", "Error 400 ", "Error 401 ", "Error 403 "},
                               [&](auto* start) { return text.starts_with(start); });
  }
};

}  // namespace backend::oauth
