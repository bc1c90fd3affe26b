// Arithmetic and comparison of values whose kinds are known only when they meet.
#pragma once

#include "expressions/value.h"

namespace expressions {

/// What can't be combined throws an InvalidOperationException or gives nothing, as the kinds have
/// it. A missing operand throws a NullReferenceException. Whole numbers wrap around at their width;
/// where one is divided by zero, or the least by -1, an ArithmeticException says so.
struct NumericOperations {
  static Value Add(const Value& left, const Value& right);
  static Value Substract(const Value& left, const Value& right);
  static Value Multiply(const Value& left, const Value& right);
  static Value Divide(const Value& left, const Value& right);
  static Value Modulo(const Value& left, const Value& right);
  static double Power(const Value& left, const Value& right);
  static Value Negate(const Value& value);
  /// Below, at or above zero. Texts compare letter by letter, in the order of Unicode.
  static int Compare(const Value& left, const Value& right);
  /// What two kinds are compared as.
  static Kind GetMostPreciseType(Kind one, Kind other);
};

}  // namespace expressions
