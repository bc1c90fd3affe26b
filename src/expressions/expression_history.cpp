#include "expressions/expression_history.h"

#include <cmath>

#include "engine/errors.h"

namespace expressions {
namespace {

std::string Quoted(const std::string& text) {
  std::string quoted = "\"";
  for (char letter : text) {
    if (letter == '"' || letter == '\\') quoted += '\\';
    quoted += letter;
  }
  return quoted + '"';
}

/// With a point or an exponent, or it would be read as a whole number.
std::string Decimals(double number) {
  if (std::isnan(number)) return "(0 / 0)";
  if (std::isinf(number)) return number > 0 ? "1e999" : "-1e999";
  std::string text = ToText(number);
  for (char& letter : text) letter = char(std::tolower(letter));
  return text.find_first_of(".e") == std::string::npos ? text + ".0" : text;
}

class Writer : public IExpressionVisitor {
 public:
  std::string text;

  void Visit(Expression& expression) override { Write(expression.Root(), 0); }

  void Visit(ExpressionOperand& operand) override {
    const Kind kind = KindOf(operand.value);
    if (operand.type == Token::Variable)
      text += ToText(operand.value);
    else if (kind == Kind::Nothing)
      text += "null";
    else if (kind == Kind::Boolean)
      text += std::get<bool>(operand.value) ? "true" : "false";
    else if (kind == Kind::Text || kind == Kind::Character)
      text += Quoted(ToText(operand.value));
    else if (kind >= Kind::Float)
      text += Decimals(ToDouble(operand.value));
    else
      text += ToText(operand.value);
  }

  void Visit(ExpressionBinaryOperator& binary) override {
    const bool groupsFromRight = binary.token->Associativity();
    Write(*binary.left, binary.Precedence() + groupsFromRight);
    text += " " + binary.token->text + " ";
    Write(*binary.right, binary.Precedence() + !groupsFromRight);
  }

  void Visit(ExpressionUnaryOperator& unary) override {
    text += unary.token->text == "not" ? "not " : unary.token->text;
    // A minus right before a number would be its sign.
    const Token::Code operand = unary.operand->type;
    const bool isNumber = operand == Token::Integer || operand == Token::Double;
    Write(*unary.operand, unary.Precedence(), isNumber);
  }

  void Visit(ExpressionFunction& function) override {
    text += function.name + "(";
    for (size_t i = 0; i < function.args.size(); ++i) {
      if (i > 0) text += ", ";
      Write(*function.args[i], 0);
    }
    text += ")";
  }

  void Write(ExpressionNode& node, int leastPrecedence, bool isInParentheses = false) {
    const Token& token = *node.token;
    isInParentheses |=
        token.IsOperator() && (token.parenthesis || token.Precedence() < leastPrecedence);
    if (isInParentheses) text += "(";
    node.Accept(*this);
    if (isInParentheses) text += ")";
  }
};

}  // namespace

std::string ToReadableText(const Expression& expression) {
  Writer writer;
  writer.Write(expression.Root(), 0);
  return writer.text;
}

void ExpressionHistory::Push(const Expression& expression) {
  history.push_back(ToReadableText(expression));
  if (Size() > capacity) history.pop_front();
}

void ExpressionHistory::Set(int index, const Expression& expression) {
  Expect(index);
  history[index] = ToReadableText(expression);
  history.resize(index + 1);
}

Expression ExpressionHistory::Pop() {
  if (history.empty()) throw engine::InvalidOperationException("The history is empty");
  Expression expression(history.back());
  history.pop_back();
  return expression;
}

Expression ExpressionHistory::Peek() const {
  if (history.empty()) throw engine::InvalidOperationException("History is empty");
  return Peek(Size() - 1);
}

Expression ExpressionHistory::Peek(int index) const {
  Expect(index);
  return Expression(history[index]);
}

void ExpressionHistory::Expect(int index) const {
  if (index < 0 || index >= Size()) throw engine::ArgumentException("Invalid index");
}

}  // namespace expressions
