#include "expressions/expression_merge.h"

#include "engine/errors.h"

namespace expressions {
namespace {

bool HoldsText(ExpressionNode& node) {
  return node.token->type == Token::String ||
         std::ranges::any_of(node.Children(), [](auto* child) { return HoldsText(**child); });
}

/// Whether an operator may act on an operand of the one beside it.
bool CanReachInto(ExpressionNode& side, const Token& merged, bool considerParenthesis) {
  const Token& inner = *side.token;
  if (inner.Precedence() != merged.Precedence()) return false;
  // Without parentheses the value has to stay: a+b-c is a+(b-c), but a*b%c isn't a*(b%c), and
  // "a"+1+2 joins three texts.
  if (!inner.parenthesis)
    return inner.Conmutative() && merged.type != Token::Modulus && !HoldsText(side);
  if (considerParenthesis) return false;
  if (merged.Conmutative()) return inner.type == merged.type;
  return merged.type >= Token::Exp || inner.type != merged.type;
}

/// None if the operator can't have it. A unary operator or a call has none.
ExpressionMerge::Operand TouchedOperand(const ExpressionMerge& merge, NodePointer side,
                                        bool isLeft) {
  while (auto inner = std::dynamic_pointer_cast<ExpressionBinaryOperator>(side)) {
    if (!CanReachInto(*inner, *merge.mergeNode->token, merge.considerNonDiacriticParenthesis))
      return nullptr;
    side = isLeft ? inner->right : inner->left;
  }
  return std::dynamic_pointer_cast<ExpressionOperand>(side);
}

void ExpectOnlyBinaryOperators(const NodePointer& node) {
  if (!node->token->IsOperand() && !node->token->IsBinaryOperator())
    throw engine::NotImplementedException("Beside unary operators and calls nothing is merged");
  for (const NodePointer* child : node->Children()) ExpectOnlyBinaryOperators(*child);
}

void Replace(Expression& expression, const NodePointer& node, const NodePointer& by) {
  const NodePointer parent = GetParent(expression, *node);
  if (parent == node) {
    expression.root = by;
    return;
  }
  for (NodePointer* place : parent->Children())
    if (*place == node) *place = by;
}

void CarryOut(const ExpressionMerge& merge) {
  Expression& expression = *merge.expression;
  const NodePointer node = merge.mergeNode;
  if (!GetParent(expression, *node))
    throw engine::ArgumentException("The node belongs to another expression");
  ExpectOnlyBinaryOperators(expression.root);
  const EvaluationContext context;
  const Value value =
      ExpressionBinaryOperator(node->id, node->token, merge.leftOperand, merge.rightOperand)
          .Evaluate(&context);

  const auto result = merge.Result();
  result->value = value;
  result->type = Token::GetTokenType(KindOf(value));
  result->token->text = ToText(value);

  if (node != expression.root) merge.UpgradeRoot()->token->parenthesis = node->token->parenthesis;
  Replace(expression, node, merge.UpgradeRoot());
  if (merge.UpgradeLeaf() != result) Replace(expression, merge.UpgradeLeaf(), merge.DegradeRoot());
}

}  // namespace

ExpressionMerge GetMerge(Expression& expression, const NodePointer& node,
                         bool considerNonDiacriticParenthesis) {
  const auto binary = std::dynamic_pointer_cast<ExpressionBinaryOperator>(node);
  if (!binary && node->token->IsOperand()) throw engine::InvalidOperationException("");
  if (!binary) throw engine::NotImplementedException("Unary operators and calls can't be merged");

  ExpressionMerge merge{.expression = &expression,
                        .mergeNode = binary,
                        .considerNonDiacriticParenthesis = considerNonDiacriticParenthesis,
                        .leftRoot = binary->left,
                        .rightRoot = binary->right};
  merge.leftOperand = TouchedOperand(merge, binary->left, true);
  merge.rightOperand = TouchedOperand(merge, binary->right, false);
  merge.mergeable = merge.leftOperand && merge.rightOperand;
  return merge;
}

bool CanMerge(Expression& expression, const NodePointer& node,
              bool considerNonDiacriticParenthesis) {
  return GetMerge(expression, node, considerNonDiacriticParenthesis).mergeable;
}

ExpressionMerge TryMerge(Expression& expression, const NodePointer& node,
                         bool considerNonDiacriticParenthesis) {
  ExpressionMerge merge = GetMerge(expression, node, considerNonDiacriticParenthesis);
  if (merge.mergeable) CarryOut(merge);
  return merge;
}

ExpressionMerge Merge(Expression& expression, const NodePointer& node,
                      bool considerNonDiacriticParenthesis) {
  const ExpressionMerge merge = TryMerge(expression, node, considerNonDiacriticParenthesis);
  if (!merge.mergeable)
    throw engine::InvalidOperationException("The expression node " + node->ToText() +
                                            " cannot be merged");
  return merge;
}

}  // namespace expressions
