#include "expressions/decimal.h"

#include <algorithm>
#include <cmath>

#include "engine/errors.h"

namespace expressions {
namespace {

constexpr int mostPlaces = 28;
constexpr __int128 largest = (__int128(1) << 96) - 1;

__int128 Absolute(__int128 value) { return value < 0 ? -value : value; }

/// Changes nothing if it doesn't fit.
bool Multiplied(__int128 one, __int128 other, __int128& product) {
  __int128 fitting = 0;
  if (__builtin_mul_overflow(one, other, &fitting)) return false;
  product = fitting;
  return true;
}

/// Gives both the same number of places, as many as a decimal has room for.
void Align(__int128& one, int& oneScale, __int128& other, int& otherScale) {
  if (oneScale > otherScale) return Align(other, otherScale, one, oneScale);
  for (; oneScale < otherScale && Absolute(one) <= largest; oneScale++) one *= 10;
  while (otherScale > oneScale) other /= 10, otherScale--;
}

}  // namespace

Decimal::Decimal(__int128 coefficient, int scale) : coefficient(coefficient), scale(scale) {
  while (this->scale > 0 && (this->scale > mostPlaces || Absolute(this->coefficient) > largest)) {
    this->coefficient /= 10;
    this->scale--;
  }
  if (Absolute(this->coefficient) > largest)
    throw engine::OverflowException("The number is too large for a decimal");
}

Decimal Decimal::FromDouble(double value) {
  if (!(std::abs(value) < 7.9e28))
    throw engine::OverflowException("The number is too large for a decimal");
  // A double holds 15 digits for certain.
  const int whole = value == 0 ? 0 : int(std::floor(std::log10(std::abs(value)))) + 1;
  const int places = std::clamp(15 - whole, 0, mostPlaces);
  Decimal decimal(__int128(std::nearbyint(value * std::pow(10.0, places))), places);
  while (decimal.scale > 0 && decimal.coefficient % 10 == 0) {
    decimal.coefficient /= 10;
    decimal.scale--;
  }
  return decimal;
}

double Decimal::ToDouble() const { return double(coefficient) / std::pow(10.0, scale); }

std::string Decimal::ToText() const {
  std::string digits;
  for (__int128 rest = Absolute(coefficient); rest > 0 || int(digits.size()) <= scale; rest /= 10) {
    if (scale > 0 && int(digits.size()) == scale) digits += '.';
    digits += char('0' + int(rest % 10));
  }
  if (scale > 0 && digits.back() == '.') digits += '0';
  if (coefficient < 0) digits += '-';
  return {digits.rbegin(), digits.rend()};
}

Decimal Decimal::operator+(Decimal by) const {
  Decimal one = *this;
  Align(one.coefficient, one.scale, by.coefficient, by.scale);
  return {one.coefficient + by.coefficient, one.scale};
}

Decimal Decimal::operator*(Decimal by) const {
  Decimal one = *this;
  __int128 product = 0;
  while (!Multiplied(one.coefficient, by.coefficient, product)) {  // the last places go
    Decimal& longer = Absolute(one.coefficient) > Absolute(by.coefficient) ? one : by;
    if (one.scale + by.scale == 0)
      throw engine::OverflowException("The number is too large for a decimal");
    longer.coefficient /= 10;
    longer.scale--;
  }
  return {product, one.scale + by.scale};
}

Decimal Decimal::operator/(Decimal by) const {
  if (by.coefficient == 0) throw engine::DivideByZeroException("A decimal is divided by zero");
  __int128 quotient = coefficient / by.coefficient, rest = coefficient % by.coefficient;
  int places = scale - by.scale;
  while (rest != 0 && places < mostPlaces && Absolute(quotient) < largest / 10) {
    rest *= 10;
    quotient = quotient * 10 + rest / by.coefficient;
    rest %= by.coefficient;
    places++;
  }
  while (places < 0 && Multiplied(quotient, 10, quotient)) places++;
  return {quotient, places};
}

Decimal Decimal::operator%(Decimal by) const {
  if (by.coefficient == 0) throw engine::DivideByZeroException("A decimal is divided by zero");
  Decimal rest = *this;
  for (; by.scale < scale; by.scale++)
    if (!Multiplied(by.coefficient, 10, by.coefficient)) return rest;  // it is far larger
  rest.coefficient %= by.coefficient;
  for (; rest.scale < by.scale; rest.scale++)
    rest.coefficient = rest.coefficient * 10 % by.coefficient;
  return rest;
}

std::strong_ordering Decimal::operator<=>(Decimal by) const {
  Decimal one = *this;
  Align(one.coefficient, one.scale, by.coefficient, by.scale);
  return one.coefficient <=> by.coefficient;
}

}  // namespace expressions
