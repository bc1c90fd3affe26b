// An operator with the two sides that it acts on, and parentheses around them where they are
// needed.
#pragma once

#include "expressions/viewer/expression_token_view.h"

namespace expressions::viewer {

class ExpressionBinaryOperatorView : public ExpressionNodeView {
 public:
  // ---- set by the builder
  ExpressionTokenView* operation = nullptr;  // its sign
  ExpressionTokenView *parenthesisLeft = nullptr, *parenthesisRight = nullptr;

  bool Parenthesis() const { return parenthesisLeft->node.IsSwitchedOn(); }
  void SetParenthesis(bool to);
  float Width() const override;
  void Accept(IExpressionViewVisitor& visitor) override { visitor.Visit(*this); }
  /// Shows what the parentheses hold together.
  void Draw(engine::Painter& paint) override;
};

}  // namespace expressions::viewer
