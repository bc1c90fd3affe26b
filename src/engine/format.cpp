#include "engine/format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace engine {
namespace {

/// Plain up to so many digits before the point.
template <class Number>
std::string Shortest(Number value, int plainDigits) {
  if (std::isnan(value)) return "NaN";
  if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
  if (value == 0) return "0";  // never "-0"
  char text[64];
  char* end = std::to_chars(text, std::end(text), value, std::chars_format::scientific).ptr;
  char* const e = std::find(text, end, 'e');
  const int exponent = std::atoi(std::string(e + 1, end).c_str());
  const int digits = std::count_if(text, e, [](char letter) { return std::isdigit(letter); });
  if (exponent >= -4 && exponent < std::max(digits, plainDigits))
    end = std::to_chars(text, std::end(text), value, std::chars_format::fixed).ptr;
  else
    *e = 'E';
  return {text, end};
}

template <class Number>
bool ReadWhole(std::string_view text, Number& number) {
  const auto read = std::from_chars(text.begin(), text.end(), number);
  return read.ec == std::errc() && read.ptr == text.end();
}

struct Places {
  size_t leastWhole = 1, least = 0, most = 0;
};

/// Rounds the digits themselves: 1.005 with two places is 1.01.
std::string Rounded(std::string_view number, int shift, Places places, std::string_view sign) {
  const bool isNegative = number.front() == '-';
  const size_t e = std::min(number.find('E'), number.size());
  std::string digits(number.substr(isNegative, e - isNegative));
  int point = int(std::min(digits.find('.'), digits.size())) + shift;
  if (e < number.size()) point += std::atoi(std::string(number.substr(e + 1)).c_str());
  std::erase(digits, '.');
  if (point < 0) digits.insert(0, -std::exchange(point, 0), '0');

  size_t end = point + places.most;
  digits.resize(std::max(digits.size(), end + 1), '0');
  bool up = digits[end] >= '5';
  digits.resize(end);
  while (up && end > 0) {
    up = digits[--end] == '9';
    digits[end] = up ? '0' : digits[end] + 1;
  }
  if (up) digits.insert(0, 1, '1'), point++;

  std::string whole = digits.substr(0, point), part = digits.substr(point);
  whole.erase(0, whole.find_first_not_of('0'));
  if (whole.size() < places.leastWhole) whole.insert(0, places.leastWhole - whole.size(), '0');
  while (part.size() > places.least && part.back() == '0') part.pop_back();
  if (!part.empty()) whole.append(sign).append(part);
  const bool hasSign = isNegative && digits.find_first_not_of('0') != std::string::npos;
  return hasSign ? "-" + whole : whole;
}

}  // namespace

std::string ToText(float value) { return Shortest(value, 7); }
std::string ToText(double value) { return Shortest(value, 15); }

std::string FormatValue::As(std::string_view how, std::string_view decimalSign) const {
  auto wrong = [&] { return FormatException(text + " has no form \"" + std::string(how) + "\""); };
  if (how.starts_with('?')) {
    int choice = text == "True";
    if (text != "True" && text != "False" && !ReadWhole(text, choice)) throw wrong();
    for (size_t next; choice > 0 && (next = how.find('|', 1)) != how.npos; choice--)
      how.remove_prefix(next);
    return std::string(how.substr(1, how.find('|', 1) - 1));
  }
  if (!isNumber || !std::isdigit(text.back())) return text;
  if (how.empty()) {
    const size_t point = text.find('.');
    return point == text.npos ? text : std::string(text).replace(point, 1, decimalSign);
  }
  if (how == "P") return Rounded(text, 2, {.least = 2, .most = 2}, decimalSign) + " %";
  if (how.front() == 'X') {
    uint64_t number = 0;
    int width = 1;
    if (!ReadWhole(text, number) || (how.size() > 1 && !ReadWhole(how.substr(1), width)))
      throw wrong();
    char digits[64];
    std::snprintf(digits, sizeof digits, "%0*lX", width, number);
    return digits;
  }
  const std::string_view whole = how.substr(0, how.find_first_not_of("0#"));
  if (whole.empty()) throw wrong();
  how.remove_prefix(whole.size());
  std::string_view part;
  if (how.starts_with('.')) {
    part = how.substr(1, how.find_first_not_of("0#", 1) - 1);
    how.remove_prefix(1 + part.size());
  }
  const Places places{size_t(std::ranges::count(whole, '0')), part.rfind('0') + 1, part.size()};
  return Rounded(text, 0, places, decimalSign).append(how);
}

std::string Format(std::string_view pattern, const std::vector<FormatValue>& values,
                   std::string_view decimalSign) {
  std::string text;
  for (size_t i = 0; i < pattern.size(); i++) {
    const char letter = pattern[i];
    if (letter != '{' && letter != '}') {
      text += letter;
    } else if (pattern.substr(i + 1).starts_with(letter)) {
      text += letter;
      i++;
    } else {
      const size_t end = pattern.find('}', i);
      const std::string_view place = pattern.substr(i + 1, end - i - 1);
      const size_t colon = std::min(place.find(':'), place.size());
      size_t number = 0;
      if (letter == '}' || end == pattern.npos || !ReadWhole(place.substr(0, colon), number) ||
          number >= values.size())
        throw FormatException("Wrong pattern or too few values: " + std::string(pattern));
      text += values[number].As(place.substr(std::min(colon + 1, place.size())), decimalSign);
      i = end;
    }
  }
  return text;
}

}  // namespace engine
