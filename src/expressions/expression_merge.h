// One step of simplifying, as a child does it: 2+3*4 becomes 2+12. An operator may be merged when
// it may act on the two operands written next to it, so the second plus of 1+2+3 gives 1+5.
#pragma once

#include "expressions/expression.h"

namespace expressions {

struct ExpressionMerge {
  using Operand = std::shared_ptr<ExpressionOperand>;

  Expression* expression;
  std::shared_ptr<ExpressionBinaryOperator> mergeNode;
  /// Refuses to reach into what was written in parentheses.
  bool considerNonDiacriticParenthesis;
  bool mergeable = false;

  // ---- if it is mergeable

  NodePointer leftRoot, rightRoot;    // what the operator stands between
  Operand leftOperand, rightOperand;  // what it touches: the same, or the nearest operand inside

  bool RequiresRestructuring() const { return !IsPlain(leftRoot) || !IsPlain(rightRoot); }
  /// What takes the operator's place.
  NodePointer UpgradeRoot() const { return IsPlain(rightRoot) ? leftRoot : rightRoot; }
  Operand UpgradeLeaf() const { return IsPlain(rightRoot) ? leftOperand : rightOperand; }
  /// What moves down into the operator's place.
  NodePointer DegradeRoot() const { return IsPlain(rightRoot) ? rightRoot : leftRoot; }
  Operand DegradeLeaf() const { return IsPlain(rightRoot) ? rightOperand : leftOperand; }
  /// The operand that receives the value.
  Operand Result() const {
    return IsPlain(leftRoot) && !IsPlain(rightRoot) ? rightOperand : leftOperand;
  }

  /// Whether that side is a single operand.
  bool IsPlain(const NodePointer& side) const {
    return side == leftOperand || side == rightOperand;
  }
};

/// Only plans it. What isn't an operator between two operands throws.
ExpressionMerge GetMerge(Expression& expression, const NodePointer& node,
                         bool considerNonDiacriticParenthesis);
bool CanMerge(Expression& expression, const NodePointer& node,
              bool considerNonDiacriticParenthesis);
/// Does it if it can. An error, like that of a missing value, leaves the expression as it was.
ExpressionMerge TryMerge(Expression& expression, const NodePointer& node,
                         bool considerNonDiacriticParenthesis);
/// Throws an InvalidOperationException if it can't.
ExpressionMerge Merge(Expression& expression, const NodePointer& node,
                      bool considerNonDiacriticParenthesis);

}  // namespace expressions
