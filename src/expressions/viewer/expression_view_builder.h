// Makes the views of an expression.
#pragma once

#include "expressions/expression.h"
#include "expressions/viewer/expression_binary_operator_view.h"

namespace expressions::viewer {

/// Negation, "not" and calls have no views yet: they throw a NotImplementedException.
class ExpressionViewBuilder : public IExpressionVisitor {
 public:
  std::map<int, ExpressionNodeView*> views;  // by the ids of their nodes

  ExpressionViewBuilder(engine::Node& parent, bool keepNonDiacriticParenthesis)
      : parent(&parent), keepNonDiacriticParenthesis(keepNonDiacriticParenthesis) {}
  void Visit(Expression& expression) override { expression.Root().Accept(*this); }
  void Visit(ExpressionOperand& operand) override;
  void Visit(ExpressionBinaryOperator& binary) override;
  void Visit(ExpressionUnaryOperator& unary) override;
  void Visit(ExpressionFunction& function) override;

 private:
  engine::Node* parent;
  const Token* outer = nullptr;  // that of the operator around
  const bool keepNonDiacriticParenthesis;
};

/// What a child reads: at most two decimals, and "…" where there are more.
std::string OperandText(const ExpressionOperand& operand);

}  // namespace expressions::viewer
