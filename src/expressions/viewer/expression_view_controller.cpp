#include "expressions/viewer/expression_view_controller.h"

#include "engine/scene.h"
#include "engine/texts.h"
#include "expressions/viewer/expression_view_builder.h"

namespace expressions::viewer {
using engine::Tween;

void ExpressionViewController::SetExpression(Expression to) {
  expression = std::move(to);
  for (engine::Node* old : view->content->Children()) Remove(*old);
  const auto build = [this](engine::Node& content) -> engine::Node& {
    ExpressionViewBuilder builder(content, keepNonDiacriticParenthesis);
    expression.Accept(builder);
    expressionNodeViewMap = std::move(builder.views);
    return content;
  };
  engine::Instantiate(build, *view->content);
  view->RequestLayout(false);
  onExpressionSet(*view, expression);
}

Tween ExpressionViewController::SetExpressionAsync(Expression to) {
  setSequence.Kill();
  setSequence = Tween::Sequence(*this);
  auto& group = view->node.Need<engine::Group>();
  group.isInteractable = false;  // what would be merged now is about to go
  if (group.alpha > 0) setSequence.Append(Tween::Value(group, group.alpha, 0, .25f));
  setSequence.Call([this, &group, next = std::make_shared<Expression>(std::move(to))] {
    SetExpression(std::move(*next));
    group.isInteractable = true;
  });
  setSequence.Append(Tween::Scale(view->node, 1.05f, .5f));
  setSequence.Join(Tween::Value(group, group.alpha, 1, .5f));
  setSequence.Append(Tween::Scale(view->node, 1, .5f).Eases(engine::Ease::OutBack));
  return setSequence;
}

NodePointer ExpressionViewController::GetExpressionNode(const ExpressionNodeView& nodeView) const {
  for (auto& [id, view] : expressionNodeViewMap)
    if (view == &nodeView) return GetNode(expression, id);
  return nullptr;
}

void ExpressionViewController::Awake() {
  engine::GetTexts().onChange.Add(this, &ExpressionViewController::OnLocaleSet);
}

/// Decimals are written in the language that people read.
void ExpressionViewController::OnLocaleSet() {
  for (auto& [id, nodeView] : expressionNodeViewMap)
    if (const auto operand = std::dynamic_pointer_cast<ExpressionOperand>(GetNode(expression, id)))
      dynamic_cast<ExpressionTokenView&>(*nodeView).SetToken(OperandText(*operand));
  view->RequestLayout(true);
}

}  // namespace expressions::viewer
