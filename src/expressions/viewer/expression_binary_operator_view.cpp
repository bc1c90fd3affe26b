#include "expressions/viewer/expression_binary_operator_view.h"

#include "app/look/kit.h"

namespace expressions::viewer {

void ExpressionBinaryOperatorView::SetParenthesis(bool to) {
  parenthesisLeft->node.Switch(to);
  parenthesisRight->node.Switch(to);
}

float ExpressionBinaryOperatorView::Width() const {
  float width = 0;
  for (auto* child : Children()) width += child->Width();
  return width;
}

void ExpressionBinaryOperatorView::Draw(engine::Painter& paint) {
  if (!Parenthesis()) return;
  const float left = parenthesisLeft->node.position.x - parenthesisLeft->Width() / 2;
  const float right = parenthesisRight->node.position.x + parenthesisRight->Width() / 2;
  paint.RoundBox({(left + right) / 2, 0}, {right - left, ExpressionTokenView::height}, 44,
                 app::look::palette::white.Faded(.5f * parenthesisLeft->tint.alpha));
}

}  // namespace expressions::viewer
