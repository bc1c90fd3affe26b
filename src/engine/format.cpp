#include "engine/format.h"

#include <charconv>
#include <cmath>

namespace engine {
namespace {

template <class Number>
std::string Shortest(Number value) {
  if (std::isnan(value)) return "NaN";
  if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
  char digits[64];
  const auto magnitude = std::abs(value);
  const bool isPlain = magnitude == 0 || (magnitude >= 1e-5 && magnitude < 1e15);
  std::string text(digits,
                   std::to_chars(digits, digits + sizeof digits, value,
                                 isPlain ? std::chars_format::fixed : std::chars_format::scientific)
                       .ptr);
  if (const size_t e = text.find('e'); e != std::string::npos) text[e] = 'E';
  return text;
}

std::string Fixed(double value, int places) {
  char digits[400];
  std::snprintf(digits, sizeof digits, "%.*f", places, value);
  return digits;
}

}  // namespace

std::string ToText(bool value) { return value ? "True" : "False"; }
std::string ToText(float value) { return Shortest(value); }
std::string ToText(double value) { return Shortest(value); }

std::string FormatValue::As(std::string_view how) const {
  if (how.empty()) return text;
  if (!isNumber) throw FormatException("Only numbers take the form " + std::string(how));
  if (how.front() == '?') {
    for (int left = int(number); left > 0 && how.find('|', 1) != std::string_view::npos; left--)
      how.remove_prefix(how.find('|', 1));
    return std::string(how.substr(1, how.find('|', 1) - 1));
  }
  if (how == "P") return Fixed(number * 100, 2) + " %";
  if (how.front() == 'X') {
    char digits[20];
    const int width = how.size() > 1 ? std::stoi(std::string(how.substr(1))) : 1;
    std::snprintf(digits, sizeof digits, "%0*llX", width, (unsigned long long)(number));
    return digits;
  }
  if (how.find_first_not_of("0#.") != std::string_view::npos)
    throw FormatException("There is no form " + std::string(how));
  const size_t point = how.find('.');
  const size_t places = point == std::string_view::npos ? 0 : how.size() - point - 1;
  std::string digits = Fixed(number, int(places));
  for (size_t i = how.size(); i > 0 && how[i - 1] == '#' && digits.back() == '0'; i--)
    digits.pop_back();
  if (digits.back() == '.') digits.pop_back();
  return digits;
}

std::string Format(std::string_view pattern, const std::vector<FormatValue>& values) {
  auto wrong = [&] { return FormatException("Wrong pattern: " + std::string(pattern)); };
  std::string text;
  for (size_t i = 0; i < pattern.size(); i++) {
    const char letter = pattern[i];
    const bool isDoubled = i + 1 < pattern.size() && pattern[i + 1] == letter;
    if (letter != '{' && letter != '}') {
      text += letter;
    } else if (isDoubled) {
      text += letter;
      i++;
    } else {
      const size_t end = pattern.find('}', i);
      if (letter == '}' || end == std::string_view::npos) throw wrong();
      const std::string_view place = pattern.substr(i + 1, end - i - 1);
      size_t number = 0;
      const auto read = std::from_chars(place.begin(), place.end(), number);
      if (read.ec != std::errc() || number >= values.size()) throw wrong();
      if (read.ptr != place.end() && *read.ptr != ':') throw wrong();
      text += values[number].As(
          read.ptr == place.end() ? "" : std::string_view(read.ptr + 1, place.end()));
      i = end;
    }
  }
  return text;
}

}  // namespace engine
