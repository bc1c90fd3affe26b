#include "expressions/expression_merge.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/errors.h"

namespace expressions {
namespace {

/// The expression after the operator with that number is merged, "-" if it can't be.
std::string Merged(const std::string& text, int id, bool considerParenthesis = false) {
  Expression expression(text);
  const auto merge = TryMerge(expression, GetNode(expression, id), considerParenthesis);
  return merge.mergeable ? Print(expression) : "-";
}

TEST(ExpressionMergeTest, ActsOnWhatTheOperatorTouches) {
  struct Case {
    std::string text;
    int id;
    std::string merged;
    bool considersParentheses = false;
  };
  const Case cases[] = {
      {"1+2", 2, "3"},         {"1/2", 2, "0.5"},         {"2+3*4", 2, "2+12"},
      {"1+2+3", 4, "1+5"},     {"1+2+3", 3, "3+3"},       {"1-2-3", 4, "-"},
      {"(1-2)+3", 4, "-"},     {"8+2-1", 4, "8+1"},       {"2*3+4", 4, "-"},
      {"(1+2)+3", 4, "(1+5)"}, {"(1+2)+3", 4, "-", true}, {"(1+2)+(3+4)", 6, "((1+5)+4)"},
      {"(2^3)^2", 4, "(2^9)"}, {"'a'+1+2", 4, "-"},       {"-x+1", 3, "-"},
      {"f(1)+1", 3, "-"},
  };
  for (auto& [text, id, merged, considersParentheses] : cases)
    EXPECT_EQ(Merged(text, id, considersParentheses), merged) << text << " at " << id;
}

TEST(ExpressionMergeTest, KeepsTheValueOfWhatHasNoParentheses) {
  const std::string signs[] = {"|",  "&", "=", "!=", "<", "<=", ">",
                               ">=", "+", "-", "*",  "/", "%",  "^"};
  for (auto& first : signs)
    for (auto& second : signs)
      for (auto& third : signs)
        for (int id = 0; id < 7; ++id) {
          const std::string text = "8" + first + "3" + second + "2" + third + "2";
          Expression expression(text);
          const double value = ToDouble(expression.Evaluate());
          const NodePointer node = GetNode(expression, id);
          if (node->token->IsOperand() || !TryMerge(expression, node, false).mergeable) continue;
          EXPECT_NEAR(ToDouble(expression.Evaluate()), value, 1e-9 * std::abs(value))
              << text << " became " << Print(expression);
        }
}

TEST(ExpressionMergeTest, AFailedOneChangesNothing) {
  Expression sum("x*2+1"), product("(1+2)*-x");
  const auto message = [](Expression& expression, int id) {
    try {
      Merge(expression, GetNode(expression, id), false);
    } catch (const engine::Exception& error) {
      return std::string(error.TypeName()) + ": " + error.what();
    }
    return std::string("merged");
  };
  EXPECT_EQ(message(sum, 4),
            "InvalidOperationException: The expression node "
            "ferv.Expressions.ExpressionBinaryOperator cannot be merged");
  EXPECT_EQ(message(sum, 3), "NullReferenceException: An operand is missing");
  EXPECT_EQ(message(sum, 0), "InvalidOperationException: ");
  EXPECT_EQ(Print(sum), "x*2+1");
  EXPECT_EQ(message(product, 1),
            "NotImplementedException: Unary operators and calls can't be merged");
  EXPECT_EQ(message(product, 4),
            "NotImplementedException: Beside unary operators and calls nothing is merged");
  EXPECT_EQ(ToText(GetNode(product, 4)->Evaluate()), "3");
}

}  // namespace
}  // namespace expressions
