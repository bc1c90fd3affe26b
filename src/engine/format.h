// Texts with places for values: `Format("Locale: {0}", name)`. Numbers are written the same
// everywhere; for people, ask their culture.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/errors.h"

namespace engine {

// The plain form of a value: numbers as short as they read back, "True" or "False".
std::string ToText(bool value);
std::string ToText(float value);
std::string ToText(double value);
inline std::string ToText(const char* text) { return text; }
inline std::string ToText(std::string_view text) { return std::string(text); }
template <std::integral T>
std::string ToText(T value) {
  return std::to_string(value);
}

/// What a pattern takes.
class FormatValue {
 public:
  template <class T>
  FormatValue(const T& value) : text(ToText(value)) {
    if constexpr (std::is_arithmetic_v<T>) {
      isNumber = true;
      number = double(value);
    }
  }
  /// "" gives the plain form, "P" a share as "33.33 %", "X2" hexadecimal digits, "0.##" as many
  /// places as there are signs. "?no stars|one star|many stars" chooses by a whole number, the last
  /// for all above, and "?off|on" by a truth.
  std::string As(std::string_view how) const;

 private:
  std::string text;
  bool isNumber = false;
  double number = 0;
};

/// Doubled braces stand for themselves. A FormatException tells of a wrong pattern or a missing
/// value.
std::string Format(std::string_view pattern, const std::vector<FormatValue>& values);
template <class... Values>
std::string Format(std::string_view pattern, const Values&... values) {
  return Format(pattern, std::vector<FormatValue>{FormatValue(values)...});
}

}  // namespace engine
