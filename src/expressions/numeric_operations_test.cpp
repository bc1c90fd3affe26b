#include "expressions/numeric_operations.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/errors.h"

namespace expressions {
namespace {
using Operations = NumericOperations;

/// "int -2147483648", or the error.
std::string Told(const std::function<Value()>& operation) {
  constexpr const char* names[] = {"nothing", "bool",    "char", "sbyte", "byte",  "short",
                                   "ushort",  "int",     "uint", "long",  "ulong", "float",
                                   "double",  "decimal", "text", "object"};
  try {
    const Value value = operation();
    return names[value.index()] + (" " + ToText(value));
  } catch (const engine::Exception& error) {
    return std::string(error.TypeName()) + ": " + error.what();
  }
}

const Value sbyte = int8_t(-3), byte = uint8_t(3), shortOne = int16_t(7), ushort = uint16_t(5),
            uint = uint32_t(5), longOne = int64_t(2), ulong = uint64_t(3), decimal = Decimal(1);

TEST(NumericOperationsTest, CombineKindsByTheirRules) {
  struct Case {
    Value (*operation)(const Value&, const Value&);
    Value left, right;
    std::string result;
  };
  const auto add = Operations::Add, subtract = Operations::Substract,
             multiply = Operations::Multiply, divide = Operations::Divide,
             modulo = Operations::Modulo;
  const int least = INT32_MIN;
  const Case cases[] = {
      {add, INT32_MAX, 1, "int -2147483648"},
      {add, sbyte, byte, "int 0"},
      {add, uint, byte, "uint 8"},
      {add, uint, shortOne, "long 12"},
      {subtract, uint32_t(1), 2, "long -1"},
      {subtract, byte, uint, "uint 4294967294"},
      {subtract, 7, byte, "nothing "},
      {multiply, ushort, ulong, "ulong 15"},
      {multiply, longOne, ulong,
       "InvalidOperationException: Operator '*' can't be applied to operands of types 'long' and "
       "'ulong'"},
      {multiply, longOne, .5f, "float 1"},
      {multiply, ulong, 1.5, "double 4.5"},
      {add, .5, decimal, "decimal 1.5"},
      {subtract, .5, decimal,
       "InvalidOperationException: Operator '-' can't be applied to operands of types 'double' and "
       "'decimal'"},
      {divide, decimal, 3, "decimal 0.3333333333333333333333333333"},
      {add, Decimal(1000000000000), Decimal(1, 27), "decimal 1000000000000.0000000000000000"},
      {modulo, Decimal(1000000000000), Decimal(3, 28), "decimal 0.0000000000000000000000000001"},
      {modulo, -7, 3, "int -1"},
      {modulo, 7.5, 2., "double 1.5"},
      {divide, 1., 0, "double Infinity"},
      {divide, 7, 2, "int 3"},
      {divide, 7, 0, "DivideByZeroException: A whole number is divided by zero"},
      {modulo, 7, 0, "DivideByZeroException: A whole number is divided by zero"},
      {divide, least, -1, "OverflowException: The least number has no opposite"},
      {modulo, least, -1, "OverflowException: The least number has no opposite"},
      {add, true, 1,
       "InvalidOperationException: Operator '+' can't be applied to operands of type 'bool'"},
      {multiply, true, 1, "nothing "},
      {multiply, 1, true,
       "InvalidOperationException: Operator '*' can't be applied to operands of types 'int' and "
       "'bool'"},
      {add, 1, std::string("a"), "nothing "},
      {add, {}, 1, "NullReferenceException: An operand is missing"},
  };
  for (auto& [operation, left, right, result] : cases)
    EXPECT_EQ(Told([&] { return operation(left, right); }), result)
        << ToText(left) << " and " << ToText(right);
}

TEST(NumericOperationsTest, NegateAndRaise) {
  EXPECT_EQ(Told([] { return Operations::Negate(uint); }), "long -5");
  EXPECT_EQ(Told([] { return Operations::Negate(byte); }), "nothing ");
  EXPECT_EQ(Told([] { return Operations::Negate(INT32_MIN); }), "int -2147483648");
  EXPECT_EQ(Told([] { return Operations::Negate(ulong); }),
            "InvalidOperationException: Operator unary '-' can't be applied to operands of types "
            "'ulong'");
  EXPECT_EQ(Operations::Power(2, 10), 1024);
  EXPECT_EQ(Operations::Power({}, 0), 1);
}

TEST(NumericOperationsTest, CompareAsTheMostPreciseKind) {
  struct Case {
    Value left, right;
    int result;
  };
  const Case cases[] = {{1, 1., 0},
                        {true, 5, 0},
                        {std::nan(""), std::nan(""), 0},
                        {std::nan(""), -1e300, -1},
                        {std::string("10"), std::string("9"), -1},
                        {10, std::string("9"), -1},
                        {longOne, 2.5, 0},
                        {sbyte, 4, -1},
                        {Decimal(25, 1), 2, 1},
                        {Decimal(1000000000000), Decimal(1, 27), 1},
                        {true, std::string(" TRUE "), 0}};
  for (auto& [left, right, result] : cases) {
    const int compared = Operations::Compare(left, right);
    EXPECT_EQ((compared > 0) - (compared < 0), result) << ToText(left) << " and " << ToText(right);
  }
  EXPECT_THROW(Operations::Compare({}, 1), engine::NullReferenceException);
  EXPECT_THROW(Operations::Compare(longOne, 1e300), engine::OverflowException);
  EXPECT_THROW(Operations::Compare(byte, 300), engine::OverflowException);
}

}  // namespace
}  // namespace expressions
