#include "expressions/value.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/blanks.h"
#include "engine/errors.h"
#include "engine/format.h"

namespace expressions {
using engine::FormatException;
using engine::InvalidCastException;
using engine::OverflowException;
namespace {

template <class Number>
Number ReadNumber(const std::string& text) {
  const std::string_view digits = engine::Trimmed(text);
  const bool isPositive = digits.starts_with('+');
  Number number{};
  const auto read = std::from_chars(digits.begin() + isPositive, digits.end(), number);
  if (read.ptr != digits.end() || read.ec == std::errc::invalid_argument)
    throw FormatException("\"" + text + "\" is no number");
  if constexpr (std::is_floating_point_v<Number>)
    if (read.ec == std::errc::result_out_of_range)  // infinity, or nothing left of it
      return Number(std::strtod(std::string(digits).c_str(), nullptr));
  if (read.ec == std::errc::result_out_of_range)
    throw OverflowException("\"" + text + "\" doesn't fit");
  return number;
}

bool ReadTruth(const std::string& text) {
  std::string word(engine::Trimmed(text));
  std::ranges::transform(word, word.begin(),
                         [](unsigned char letter) { return std::tolower(letter); });
  if (word != "true" && word != "false") throw FormatException("\"" + text + "\" is no truth");
  return word == "true";
}

InvalidCastException WrongKind() { return InvalidCastException("The value can't be converted"); }

template <class T>
constexpr bool isNumber =
    std::is_arithmetic_v<T> && !std::is_same_v<T, bool> && !std::is_same_v<T, char16_t>;

template <class To>
struct Converter {
  To operator()(const std::string& text) const {
    if constexpr (std::is_same_v<To, bool>)
      return ReadTruth(text);
    else if constexpr (std::is_same_v<To, Decimal>)
      return Decimal::FromDouble(ReadNumber<double>(text));
    else
      return ReadNumber<To>(text);
  }
  To operator()(const Decimal& decimal) const {
    if constexpr (std::is_same_v<To, Decimal>)
      return decimal;
    else
      return (*this)(decimal.ToDouble());
  }
  template <class From>
  To operator()(const From& from) const {
    if constexpr (std::is_same_v<To, From>) {
      return from;
    } else if constexpr (!isNumber<From> && !std::is_same_v<From, bool>) {
      throw WrongKind();
    } else if constexpr (std::is_same_v<To, Decimal>) {
      if constexpr (std::is_floating_point_v<From>)
        return Decimal::FromDouble(from);
      else
        return Decimal(__int128(from));
    } else if constexpr (std::is_same_v<To, bool>) {
      return from != 0;
    } else if constexpr (std::is_floating_point_v<To>) {
      return To(from);
    } else if constexpr (std::is_floating_point_v<From>) {
      const double whole = std::nearbyint(double(from));
      // One above the largest is exact; the largest itself may not be.
      const double above = std::ldexp(1.0, std::numeric_limits<To>::digits);
      if (!(whole >= double(std::numeric_limits<To>::min()) && whole < above))
        throw OverflowException("The number doesn't fit");
      return To(whole);
    } else {
      if (__int128(from) < __int128(std::numeric_limits<To>::min()) ||
          __int128(from) > __int128(std::numeric_limits<To>::max()))
        throw OverflowException("The number doesn't fit");
      return To(from);
    }
  }
};

struct Writer {
  std::string operator()(std::monostate) const { return ""; }
  std::string operator()(const std::string& text) const { return text; }
  std::string operator()(char16_t letter) const {
    if (letter < 0x80) return std::string(1, char(letter));
    if (letter < 0x800) return {char(0xC0 | letter >> 6), char(0x80 | (letter & 63))};
    return {char(0xE0 | letter >> 12), char(0x80 | (letter >> 6 & 63)), char(0x80 | (letter & 63))};
  }
  std::string operator()(const Decimal& decimal) const { return decimal.ToText(); }
  std::string operator()(const HostObject&) const { return "object"; }
  std::string operator()(auto number) const { return engine::ToText(number); }
};

}  // namespace

std::string ToText(const Value& value) { return std::visit(Writer(), value); }

bool Truth(const Value& value) {
  return KindOf(value) != Kind::Nothing && std::visit(Converter<bool>(), value);
}

double ToDouble(const Value& value) {
  return KindOf(value) == Kind::Nothing ? 0 : std::visit(Converter<double>(), value);
}

Value Convert(const Value& value, Kind to) {
  switch (to) {
    case Kind::Boolean:
      return std::visit(Converter<bool>(), value);
    case Kind::SByte:
      return std::visit(Converter<int8_t>(), value);
    case Kind::Byte:
      return std::visit(Converter<uint8_t>(), value);
    case Kind::Short:
      return std::visit(Converter<int16_t>(), value);
    case Kind::UShort:
      return std::visit(Converter<uint16_t>(), value);
    case Kind::Int:
      return std::visit(Converter<int32_t>(), value);
    case Kind::UInt:
      return std::visit(Converter<uint32_t>(), value);
    case Kind::Long:
      return std::visit(Converter<int64_t>(), value);
    case Kind::ULong:
      return std::visit(Converter<uint64_t>(), value);
    case Kind::Float:
      return std::visit(Converter<float>(), value);
    case Kind::Double:
      return std::visit(Converter<double>(), value);
    case Kind::Decimal:
      return std::visit(Converter<Decimal>(), value);
    case Kind::Text:
      return ToText(value);
    default:
      if (KindOf(value) != to) throw WrongKind();
      return value;
  }
}

}  // namespace expressions
