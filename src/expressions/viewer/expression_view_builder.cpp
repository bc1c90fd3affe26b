#include "expressions/viewer/expression_view_builder.h"

#include "engine/texts.h"

namespace expressions::viewer {
using Kind = ExpressionTokenView::Kind;

void ExpressionViewBuilder::Visit(ExpressionOperand& operand) {
  views[operand.id] = &AddTokenView(*parent, "Operand" + std::to_string(operand.id), Kind::Operand,
                                    OperandText(operand));
}

void ExpressionViewBuilder::Visit(ExpressionBinaryOperator& binary) {
  const Token& token = *binary.token;
  auto& view = parent->AddChild("Operator").Add<ExpressionBinaryOperatorView>();
  views[binary.id] = &view;
  engine::Node* above = std::exchange(parent, &view.node);
  const Token* around = std::exchange(outer, &token);
  view.parenthesisLeft = &AddTokenView(view.node, "Left", Kind::Parenthesis, "(");
  binary.left->Accept(*this);
  view.operation =
      &AddTokenView(view.node, "Sign" + std::to_string(binary.id), Kind::Sign, token.text);
  binary.right->Accept(*this);
  view.parenthesisRight = &AddTokenView(view.node, "Right", Kind::Parenthesis, ")");
  parent = above;
  outer = around;
  view.SetParenthesis((outer && token.Precedence() < outer->Precedence()) ||
                      (keepNonDiacriticParenthesis && token.parenthesis));
}

void ExpressionViewBuilder::Visit(ExpressionUnaryOperator&) {
  throw engine::NotImplementedException("Unary operators have no view yet");
}

void ExpressionViewBuilder::Visit(ExpressionFunction&) {
  throw engine::NotImplementedException("Calls have no view yet");
}

std::string OperandText(const ExpressionOperand& operand) {
  const auto* number = std::get_if<double>(&operand.value);
  if (!number) return operand.token->text;
  const bool isRounded = std::abs(*number * 100 - std::round(*number * 100)) > 1e-6;
  const engine::Culture spoken(engine::GetTexts().Selected());
  return spoken.Format(isRounded ? "{0:0.##…}" : "{0:0.##}", *number);
}

}  // namespace expressions::viewer
