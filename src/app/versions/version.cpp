#include "app/versions/version.h"

#include <charconv>

namespace app {

Version Version::Parse(const std::string& text) {
  Version version;
  size_t count = 0;
  const char *at = text.data(), *const end = at + text.size();
  for (; count < version.parts.size(); count++) {
    int& part = version.parts[count];
    const auto [next, error] = std::from_chars(at, end, part);
    if (error != std::errc() || part < 0 || *at == '-') break;
    at = next;
    if (at == end) return count > 0 ? version : throw engine::FormatException("\"" + text + "\"");
    if (*at++ != '.') break;
  }
  throw engine::FormatException("\"" + text + "\" is no version");
}

std::string Version::ToString() const {
  std::string text = std::to_string(parts[0]);
  for (size_t i = 1; i < parts.size() && parts[i] >= 0; i++) text += "." + std::to_string(parts[i]);
  return text;
}

}  // namespace app
