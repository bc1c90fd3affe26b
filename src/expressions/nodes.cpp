#include "expressions/nodes.h"

#include "engine/errors.h"
#include "expressions/numeric_operations.h"

namespace expressions {
namespace {

Value Evaluated(const NodePointer& node, const EvaluationContext* context) {
  if (!node) throw engine::NullReferenceException("An operator has no operand");
  return node->Evaluate(context);
}

}  // namespace

void ExpressionNode::Expect(bool isRight) {
  if (isRight) return;
  type = Token::None;
  throw engine::FormatException("Bad token type");
}

ExpressionOperand::ExpressionOperand(int id, TokenPointer token) : ExpressionNode(id, token) {
  RefreshValue();
}

void ExpressionOperand::RefreshValue() {
  switch (type) {
    case Token::Null:
      break;
    case Token::Boolean:
      value = Convert(token->text, Kind::Boolean);
      break;
    case Token::Integer:
      value = Convert(token->text, Kind::Int);
      break;
    case Token::Double:
      value = Convert(token->text, Kind::Double);
      break;
    case Token::String:
    case Token::Variable:
      value = token->text;
      break;
    default:
      Expect(false);
  }
}

Value ExpressionOperand::Evaluate(const EvaluationContext* context) const {
  if (type != Token::Variable) return value;
  return context ? context->EvaluateParameter(expressions::ToText(value), *context) : Value();
}

bool ExpressionOperand::IsBoolean() const {
  return type == Token::Null || type == Token::Boolean || type == Token::Variable;
}

ExpressionUnaryOperator::ExpressionUnaryOperator(int id, TokenPointer token, NodePointer operand)
    : ExpressionOperator(id, token), operand(std::move(operand)) {
  Expect(token->IsUnaryOperator());
}

Value ExpressionUnaryOperator::Evaluate(const EvaluationContext* context) const {
  const Value value = Evaluated(operand, context);
  return type == Token::Negate ? NumericOperations::Negate(value) : Value(!Truth(value));
}

ExpressionBinaryOperator::ExpressionBinaryOperator(int id, TokenPointer token, NodePointer left,
                                                   NodePointer right)
    : ExpressionOperator(id, token), left(std::move(left)), right(std::move(right)) {
  Expect(token->IsBinaryOperator());
}

Value ExpressionBinaryOperator::Evaluate(const EvaluationContext* context) const {
  using Operations = NumericOperations;
  const Value first = Evaluated(left, context);
  if (type == Token::OR) return Truth(first) || Truth(Evaluated(right, context));
  if (type == Token::AND) return Truth(first) && Truth(Evaluated(right, context));

  const Value second = Evaluated(right, context);
  switch (type) {
    case Token::EQ:
      return Operations::Compare(first, second) == 0;
    case Token::NE:
      return Operations::Compare(first, second) != 0;
    case Token::LT:
      return Operations::Compare(first, second) < 0;
    case Token::LTE:
      return Operations::Compare(first, second) <= 0;
    case Token::GT:
      return Operations::Compare(first, second) > 0;
    case Token::GTE:
      return Operations::Compare(first, second) >= 0;
    case Token::Add:
      if (auto* text = std::get_if<std::string>(&first)) return *text + expressions::ToText(second);
      return Operations::Add(first, second);
    case Token::Subtract:
      return Operations::Substract(first, second);
    case Token::Multiply:
      return Operations::Multiply(first, second);
    case Token::Divide:
      return Operations::Divide(ToDouble(first), second);
    case Token::Modulus:
      return Operations::Modulo(first, second);
    case Token::Exp:
      return Operations::Power(first, second);
    default:
      return {};
  }
}

ExpressionFunction::ExpressionFunction(int id, TokenPointer token, std::vector<NodePointer> args)
    : ExpressionOperator(id, token), name(token->text), args(std::move(args)) {
  Expect(token->type == Token::Function);
}

Value ExpressionFunction::Evaluate(const EvaluationContext* context) const {
  return context ? context->InvokeFunction(name, args, *context) : Value();
}

std::vector<NodePointer*> ExpressionFunction::Children() {
  std::vector<NodePointer*> places;
  for (NodePointer& argument : args) places.push_back(&argument);
  return places;
}

}  // namespace expressions
