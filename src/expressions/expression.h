// A calculation or a condition, read from a text:
//
//   Expression("3 * 45").Evaluate()            // the int 135
//   Expression("stars >= 2 and not lost").Evaluate(&context)
#pragma once

#include "expressions/parser.h"

namespace expressions {

class Expression {
 public:
  NodePointer root;

  /// To be built node by node.
  Expression() = default;
  /// See `Parser::BuildTree` for what it throws.
  explicit Expression(const std::string& text) : root(Parser().BuildTree(text)) {}
  Expression(Expression&&) = default;
  Expression& operator=(Expression&&) = default;

  /// Throws a NullReferenceException if there is none.
  ExpressionNode& Root() const;
  bool IsBoolean() const { return Root().IsBoolean(); }
  Value Evaluate(const EvaluationContext* context = nullptr) const {
    return Root().Evaluate(context);
  }
  void Accept(IExpressionVisitor& visitor) { visitor.Visit(*this); }
};

// ---- its text

/// The tokens in the order in which they are read, with parentheses where they are needed or were
/// written, behind those that are already in the list. Unary operators and calls aren't
/// implemented.
std::vector<TokenPointer> ProcessTokens(const Expression& expression,
                                        std::vector<TokenPointer> tokens = {});
/// Their texts, with nothing in between: for a text that reads back see expression_history.h.
std::string Print(const Expression& expression);
std::string Print(const Expression& expression,
                  const std::function<std::string(const Token&)>& tokenFormatter);

// ---- its nodes

/// New nodes with the same ids, and the same tokens: what a merge writes into one shows in both.
Expression Clone(const Expression& expression);
/// None if there is none.
NodePointer GetNode(const Expression& expression, int id);
NodePointer GetNode(const NodePointer& node, int id);
/// Whether there is a node with the same id.
bool ContainsNode(const Expression& expression, const ExpressionNode& node);
/// The root is its own parent. None for the node of another expression.
NodePointer GetParent(const Expression& expression, const ExpressionNode& node);

}  // namespace expressions
