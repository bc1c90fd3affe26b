// Keeps an expression and its views together.
#pragma once

#include "expressions/expression.h"
#include "expressions/viewer/expression_view.h"

namespace expressions::viewer {

class ExpressionViewController : public engine::Component {
 public:
  engine::Event<ExpressionView&, Expression&> onExpressionSet;
  engine::Event<ExpressionView&, Expression&> onExpressionRefresh;  // it is about to change

  // ---- set by the scene
  ExpressionView* view = nullptr;
  /// Written parentheses are shown and respected, also those that change nothing.
  bool keepNonDiacriticParenthesis = true;

  Expression& GetExpression() { return expression; }
  void SetExpression(Expression to);
  /// The old one fades, and the new one pops up.
  engine::Tween SetExpressionAsync(Expression to);
  void RefreshExpression() { onExpressionRefresh(*view, expression); }

  /// None if the expression has no such node any more.
  NodePointer GetExpressionNode(const ExpressionNodeView& nodeView) const;
  ExpressionNodeView& GetExpressionNodeView(const ExpressionNode& expressionNode) const {
    return *expressionNodeViewMap.at(expressionNode.id);
  }
  void Awake() override;

 private:
  void OnLocaleSet();

  Expression expression;
  std::map<int, ExpressionNodeView*> expressionNodeViewMap;
  engine::Tween setSequence;
};

}  // namespace expressions::viewer
