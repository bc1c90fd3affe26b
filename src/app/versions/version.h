// Versions of the program and of what it stored: two to four numbers, "2.1.0".
#pragma once

#include <array>
#include <compare>
#include <string>

#include "engine/errors.h"

namespace app {

class Version {
 public:
  constexpr Version(int major = 0, int minor = 0, int build = -1, int revision = -1)
      : parts{major, minor, build, revision} {}
  /// A FormatException tells of a text that is none.
  static Version Parse(const std::string& text);

  std::string ToString() const;
  /// What is missing counts least: 1.2 lies before 1.2.0.
  auto operator<=>(const Version&) const = default;

 private:
  std::array<int, 4> parts;  // -1 for missing ones
};
inline std::string ToText(const Version& version) { return version.ToString(); }

}  // namespace app
