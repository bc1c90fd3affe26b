// A decimal number: exact to 28 digits. Expressions never make one; hosts may.
#pragma once

#include <compare>
#include <string>

namespace expressions {

class Decimal {
 public:
  Decimal() = default;
  Decimal(__int128 whole) : Decimal(whole, 0) {}
  /// coefficient / 10^scale
  Decimal(__int128 coefficient, int scale);
  static Decimal FromDouble(double value);

  double ToDouble() const;
  std::string ToText() const;

  // What doesn't fit throws an OverflowException, division by zero a DivideByZeroException.
  Decimal operator+(Decimal by) const;
  Decimal operator-(Decimal by) const { return *this + -by; }
  Decimal operator*(Decimal by) const;
  Decimal operator/(Decimal by) const;
  Decimal operator%(Decimal by) const;
  Decimal operator-() const { return {-coefficient, scale}; }
  std::strong_ordering operator<=>(Decimal by) const;
  bool operator==(Decimal by) const { return (*this <=> by) == 0; }

 private:
  __int128 coefficient = 0;
  int scale = 0;
};

}  // namespace expressions
