// Texts with places for values: `Format("Locale: {0}", name)`. Numbers are written the same
// everywhere; `Culture::Format` writes them as people do.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/enum_name.h"
#include "engine/errors.h"

namespace engine {

// The plain form of a value: "True" or "False", the name of an enumerator, and numbers as short as
// they read back, very large and small ones as "1.5E+20". A class of your own takes part with a
// function `std::string ToText(const Yours&)` beside it.
template <class T>
concept Whole = std::integral<T> && !std::same_as<T, bool> && !std::same_as<T, char>;

template <std::same_as<bool> T>
std::string ToText(T value) {
  return value ? "True" : "False";
}
template <Whole T>
std::string ToText(T value) {
  return std::to_string(value);
}
std::string ToText(float value);
std::string ToText(double value);
inline std::string ToText(char letter) { return std::string(1, letter); }
inline std::string ToText(const char* text) { return text; }
inline std::string ToText(std::string_view text) { return std::string(text); }
template <Enum T>
std::string ToText(T value) {
  const std::string_view name = EnumName(value);
  return name.empty() ? std::to_string(int64_t(value)) : std::string(name);
}

template <class T>
concept HasText = requires(const T& value) { ToText(value); };

/// What a pattern takes.
class FormatValue {
 public:
  template <HasText T>
  FormatValue(const T& value) : text(ToText(value)), isNumber(Whole<T> || std::floating_point<T>) {}
  /// An absent one leaves its place empty.
  template <HasText T>
  FormatValue(const std::optional<T>& value) : FormatValue(value ? FormatValue(*value) : "") {}

  /// The text for "{0:how}".
  std::string As(std::string_view how, std::string_view decimalSign = ".") const;

 private:
  std::string text;
  bool isNumber;
};

/// "{0}" is the first value in its plain form, "{{" and "}}" are braces. Other forms:
///   {0:0.00}  a number with as many places, halves rounded away from zero: "2.50". A # in place of
///             a 0 drops what isn't needed: "2.5". More text may follow.
///   {0:P}     a share: "33.33 %"
///   {0:X2}    hexadecimal, with at least two digits: "0A"
///   {0:?no stars|one star|many stars}
///             one of these, by a whole number from 0 on (the last stands for all above) or by
///             False and True
/// A FormatException tells of a wrong pattern or a missing value.
std::string Format(std::string_view pattern, const std::vector<FormatValue>& values,
                   std::string_view decimalSign = ".");
template <std::convertible_to<FormatValue>... Values>
std::string Format(std::string_view pattern, const Values&... values) {
  return Format(pattern, std::vector<FormatValue>{FormatValue(values)...});
}

}  // namespace engine
