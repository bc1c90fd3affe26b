// Texts with nothing to see in them, or around them.
#pragma once

#include <string_view>

namespace engine {

inline constexpr std::string_view blanks = " \t\r\n";

/// Also where there is no letter at all.
inline bool IsBlank(std::string_view text) {
  return text.find_first_not_of(blanks) == std::string_view::npos;
}

/// Without blanks before and after it.
inline std::string_view Trimmed(std::string_view text) {
  if (IsBlank(text)) return "";
  const size_t first = text.find_first_not_of(blanks);
  return text.substr(first, text.find_last_not_of(blanks) + 1 - first);
}

}  // namespace engine
