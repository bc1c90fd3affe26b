// What an expression gives: nothing, a truth, a number of one of eleven kinds, a character, a text,
// or whatever a host hands in.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <variant>

#include "expressions/decimal.h"

namespace expressions {

using HostObject = std::shared_ptr<void>;
using Value =
    std::variant<std::monostate, bool, char16_t, int8_t, uint8_t, int16_t, uint16_t, int32_t,
                 uint32_t, int64_t, uint64_t, float, double, Decimal, std::string, HostObject>;

/// In the order of the variant.
enum class Kind {
  Nothing,
  Boolean,
  Character,
  SByte,
  Byte,
  Short,
  UShort,
  Int,
  UInt,
  Long,
  ULong,
  Float,
  Double,
  Decimal,
  Text,
  Object
};
inline Kind KindOf(const Value& value) { return Kind(value.index()); }

/// The same everywhere, whatever the device's language: numbers as short as they read back, "True"
/// and "False", and nothing as the empty text.
std::string ToText(const Value& value);

// These read texts, and throw a FormatException, an OverflowException or an InvalidCastException.

/// What "and", "or" and "not" make of it.
bool Truth(const Value& value);
double ToDouble(const Value& value);
/// Whole numbers take the nearest, halves the even one. Nothing isn't converted.
Value Convert(const Value& value, Kind to);

}  // namespace expressions
