#include "expressions/viewer/expression_view_builder.h"

#include "engine/culture.h"

namespace expressions::viewer {
using Kind = ExpressionTokenView::Kind;

void ExpressionViewBuilder::Visit(ExpressionOperand& operand) {
  views[operand.id] = &AddTokenView(*parent, Kind::Operand, OperandText(operand));
}

void ExpressionViewBuilder::Visit(ExpressionBinaryOperator& binary) {
  const Token& token = *binary.token;
  auto& view = parent->AddChild("Operator").Add<ExpressionBinaryOperatorView>();
  views[binary.id] = &view;
  engine::Node* above = std::exchange(parent, &view.node);
  const Token* around = std::exchange(outer, &token);
  view.parenthesisLeft = &AddTokenView(view.node, Kind::Parenthesis, "(");
  binary.left->Accept(*this);
  view.operation = &AddTokenView(view.node, Kind::Sign, token.text);
  binary.right->Accept(*this);
  view.parenthesisRight = &AddTokenView(view.node, Kind::Parenthesis, ")");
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
  return engine::Culture::Device().Format(isRounded ? "{0:0.##…}" : "{0:0.##}", *number);
}

}  // namespace expressions::viewer
