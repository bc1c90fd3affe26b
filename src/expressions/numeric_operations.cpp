#include "expressions/numeric_operations.h"

#include <cmath>
#include <optional>

#include "engine/errors.h"
#include "engine/format.h"

namespace expressions {
using engine::Format;
using engine::InvalidOperationException;
namespace {

constexpr const char* keywords[] = {"",    "bool", "",     "sbyte", "byte",  "short",  "ushort",
                                    "int", "uint", "long", "ulong", "float", "double", "decimal"};

bool IsNumber(Kind kind) { return Kind::SByte <= kind && kind <= Kind::Decimal; }
bool IsFloating(Kind kind) { return kind == Kind::Float || kind == Kind::Double; }
bool IsUnsigned(Kind kind) {
  return kind == Kind::Byte || kind == Kind::UShort || kind == Kind::UInt || kind == Kind::ULong;
}

/// The kind in which two numbers meet, if there is one.
std::optional<Kind> Common(char operation, Kind left, Kind right) {
  auto either = [&](Kind kind) { return left == kind || right == kind; };
  if (either(Kind::Decimal)) {
    if ((IsFloating(left) || IsFloating(right)) && operation != '+') return {};
    return Kind::Decimal;
  }
  if (either(Kind::Double)) return Kind::Double;
  if (either(Kind::Float)) return Kind::Float;
  const bool areUnsigned = IsUnsigned(left) && IsUnsigned(right);
  if (either(Kind::ULong)) return areUnsigned ? std::optional(Kind::ULong) : std::nullopt;
  if (either(Kind::Long)) return Kind::Long;
  if (either(Kind::UInt)) return areUnsigned ? Kind::UInt : Kind::Long;
  return Kind::Int;
}

template <std::integral T>
Value Calculate(char operation, T left, T right) {
  using Wrapping = std::make_unsigned_t<T>;
  switch (operation) {
    case '+':
      return T(Wrapping(left) + Wrapping(right));
    case '-':
      return T(Wrapping(left) - Wrapping(right));
    case '*':
      return T(Wrapping(left) * Wrapping(right));
  }
  if (right == 0) throw engine::DivideByZeroException("A whole number is divided by zero");
  if (std::is_signed_v<T> && left == std::numeric_limits<T>::min() && right == T(-1))
    throw engine::OverflowException("The least number has no opposite");
  return operation == '/' ? T(left / right) : T(left % right);
}

template <class T>
Value Calculate(char operation, T left, T right) {
  switch (operation) {
    case '+':
      return left + right;
    case '-':
      return left - right;
    case '*':
      return left * right;
    case '/':
      return left / right;
  }
  if constexpr (std::is_floating_point_v<T>)
    return std::fmod(left, right);
  else
    return left % right;
}

void NeedBoth(const Value& left, const Value& right) {
  if (KindOf(left) == Kind::Nothing || KindOf(right) == Kind::Nothing)
    throw engine::NullReferenceException("An operand is missing");
}

Value Combine(char operation, const Value& left, const Value& right) {
  NeedBoth(left, right);
  const Kind one = KindOf(left), other = KindOf(right);
  const std::string symbol(1, operation);
  const InvalidOperationException noTruths("Operator '" + symbol +
                                           "' can't be applied to operands of type 'bool'");
  auto wrongPair = [&] {
    return InvalidOperationException(
        Format("Operator '{0}' can't be applied to operands of types '{1}' and '{2}'", symbol,
               keywords[int(one)], keywords[int(other)]));
  };
  if (one == Kind::Boolean && (operation == '+' || operation == '-')) throw noTruths;
  if (!IsNumber(one)) return {};
  if (other == Kind::Boolean) throw operation == '+' ? noTruths : wrongPair();
  if (!IsNumber(other) || (other == Kind::Byte && operation != '+')) return {};
  const auto kind = Common(operation, one, other);
  if (!kind) throw wrongPair();
  const Value converted = Convert(right, *kind);
  return std::visit(
      [&]<class T>(T number) -> Value {
        if constexpr (std::is_same_v<T, int32_t> || std::is_same_v<T, uint32_t> ||
                      std::is_same_v<T, int64_t> || std::is_same_v<T, uint64_t> ||
                      std::is_floating_point_v<T> || std::is_same_v<T, Decimal>)
          return Calculate(operation, number, std::get<T>(converted));
        else
          return {};
      },
      Convert(left, *kind));
}

}  // namespace

Value NumericOperations::Add(const Value& left, const Value& right) {
  return Combine('+', left, right);
}
Value NumericOperations::Substract(const Value& left, const Value& right) {
  return Combine('-', left, right);
}
Value NumericOperations::Multiply(const Value& left, const Value& right) {
  return Combine('*', left, right);
}
Value NumericOperations::Divide(const Value& left, const Value& right) {
  return Combine('/', left, right);
}
Value NumericOperations::Modulo(const Value& left, const Value& right) {
  return Combine('%', left, right);
}

double NumericOperations::Power(const Value& left, const Value& right) {
  return std::pow(ToDouble(left), ToDouble(right));
}

Value NumericOperations::Negate(const Value& value) {
  switch (KindOf(value)) {
    case Kind::Nothing:
      throw engine::NullReferenceException("The operand is missing");
    case Kind::Boolean:
    case Kind::ULong:
      throw InvalidOperationException(
          Format("Operator unary '-' can't be applied to operands of types '{0}'",
                 keywords[value.index()]));
    case Kind::SByte:
    case Kind::Short:
    case Kind::UShort:
    case Kind::Int:
      return Calculate('-', 0, std::get<int32_t>(Convert(value, Kind::Int)));
    case Kind::UInt:
    case Kind::Long:
      return Calculate('-', int64_t(0), std::get<int64_t>(Convert(value, Kind::Long)));
    case Kind::Float:
      return -std::get<float>(value);
    case Kind::Double:
      return -std::get<double>(value);
    case Kind::Decimal:
      return -std::get<Decimal>(value);
    default:
      return {};
  }
}

Kind NumericOperations::GetMostPreciseType(Kind one, Kind other) {
  for (Kind common : {Kind::Long, Kind::Double, Kind::Boolean, Kind::Text, Kind::Decimal})
    if (one == common || other == common) return common;
  return one;
}

int NumericOperations::Compare(const Value& left, const Value& right) {
  NeedBoth(left, right);
  const Kind kind = GetMostPreciseType(KindOf(left), KindOf(right));
  const Value converted = Convert(right, kind);
  return std::visit(
      [&]<class T>(const T& one) {
        const T& other = std::get<T>(converted);
        if constexpr (std::is_same_v<T, std::monostate> || std::is_same_v<T, HostObject>) {
          throw engine::ArgumentException("The values have no order");
          return 0;
        } else {
          if constexpr (std::is_floating_point_v<T>)  // what is no number comes before all others
            if (std::isnan(one) || std::isnan(other)) return std::isnan(other) - std::isnan(one);
          return one < other ? -1 : one == other ? 0 : 1;
        }
      },
      Convert(left, kind));
}

}  // namespace expressions
