#include "expressions/parser.h"

#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include "engine/errors.h"

namespace expressions {
using engine::FormatException;
namespace {

constexpr size_t longestSymbol = 256;
constexpr int deepestNesting = 1000;  // each level takes a piece of the stack

std::string ToUtf8(std::u16string_view units) {
  std::string text;
  icu::UnicodeString(units.data(), int32_t(units.size())).toUTF8String(text);
  return text;
}

TokenPointer Pop(std::vector<TokenPointer>& stack) {
  if (stack.empty()) throw engine::InvalidOperationException("Stack empty.");
  TokenPointer token = stack.back();
  stack.pop_back();
  return token;
}

}  // namespace

// ---- tokens

void Parser::SetExpression(const std::string& expression) {
  const auto units = icu::UnicodeString::fromUTF8(expression);
  text.assign(units.getBuffer(), units.length());
  offset = 0;
  previous = nullptr;
}

void Parser::Take() {
  if (offset >= text.size())
    throw engine::IndexOutOfRangeException("The text ends within a symbol");
  if (symbol.size() == longestSymbol)
    throw engine::IndexOutOfRangeException("A symbol is too long");
  symbol += text[offset++];
}

bool Parser::Consume(char16_t unit) {
  if (offset >= text.size() || text[offset] != unit) return false;
  Take();
  return true;
}

TokenPointer Parser::Collected(Token::Code type) const {
  return std::make_shared<Token>(type, ToUtf8(symbol));
}

TokenPointer Parser::GetNextToken() {
  while (offset < text.size() && u_isUWhiteSpace(text[offset])) ++offset;
  symbol.clear();
  previous = offset < text.size() ? Scan() : nullptr;
  return previous;
}

TokenPointer Parser::Scan() {
  Take();
  const char16_t first = symbol.front();
  switch (first) {
    case '!':
      return Collected(Consume('=') ? Token::NE : Token::NOT);
    case '=':
      Consume('=');
      return Collected(Token::EQ);
    case '&':
      Consume('&');
      return Collected(Token::AND);
    case '|':
      Consume('|');
      return Collected(Token::OR);
    case '<':
      return Collected(Consume('=') ? Token::LTE : Token::LT);
    case '>':
      return Collected(Consume('=') ? Token::GTE : Token::GT);
    case '(':
      return Collected(Token::LPAREN);
    case ')':
      return Collected(Token::RPAREN);
    case ',':
      return Collected(Token::Comma);
    case '+':
      return Collected(Token::Add);
    case '*':
      return Collected(Token::Multiply);
    case '/':
      return Collected(Token::Divide);
    case '%':
      return Collected(Token::Modulus);
    case '^':
      return Collected(Token::Exp);
    case '-':
      return ReadMinus();
    case '"':
    case '\'':
      return ReadText(first);
    default:
      break;
  }
  if (u_isdigit(first) || (first == '.' && u_isdigit(Peek()))) return ReadNumber();
  if (u_isalpha(first) || first == '$') return ReadName();
  return std::make_shared<Token>(Token::Unknown);
}

TokenPointer Parser::ReadMinus() {
  if (previous && !previous->IsOperator() && previous->type != Token::Comma &&
      previous->type != Token::LPAREN)
    return Collected(Token::Subtract);
  return u_isdigit(Peek()) ? ReadNumber() : Collected(Token::Negate);
}

TokenPointer Parser::ReadNumber() {
  const size_t start = offset - 1;
  const auto skipDigits = [this] {
    while (u_isdigit(Peek())) ++offset;
  };
  bool isWhole = text[start] != '.';
  skipDigits();
  if (Peek() == '.') {
    isWhole = false;
    ++offset;
    skipDigits();
  }
  if (Peek() == 'e') {
    isWhole = false;
    ++offset;
    if (Peek() == '+' || Peek() == '-') ++offset;
    skipDigits();
  }
  return std::make_shared<Token>(isWhole ? Token::Integer : Token::Double,
                                 ToUtf8(std::u16string_view(text).substr(start, offset - start)));
}

TokenPointer Parser::ReadText(char16_t quote) {
  symbol.clear();
  while (offset < text.size() && text[offset] != quote) {
    if (text[offset] == '\\') ++offset;
    Take();
  }
  if (offset < text.size()) ++offset;
  return Collected(Token::String);
}

TokenPointer Parser::ReadName() {
  while (u_isalpha(Peek()) || u_isdigit(Peek()) || Peek() == '.') Take();
  const std::pair<std::u16string_view, Token::Code> keywords[] = {
      {u"true", Token::Boolean}, {u"false", Token::Boolean}, {u"null", Token::Null},
      {u"and", Token::AND},      {u"or", Token::OR},         {u"not", Token::NOT}};
  for (auto& [keyword, type] : keywords)
    if (symbol == keyword) return Collected(type);
  while (u_isUWhiteSpace(Peek())) ++offset;
  return Collected(Peek() == '(' ? Token::Function : Token::Variable);
}

// ---- their order

void Parser::Parse(const std::string& expression, const TokenConsumer& consumer) {
  SetExpression(expression);
  std::vector<TokenPointer> operators;
  int outputs = 0;
  const auto output = [&](const TokenPointer& token) {
    consumer(token);
    ++outputs;
  };
  const auto outputUntilParenthesis = [&](bool isClosed) {
    while (!operators.empty() && operators.back()->type != Token::LPAREN) {
      if (isClosed) operators.back()->parenthesis = true;
      output(Pop(operators));
    }
  };

  while (const TokenPointer token = GetNextToken()) {
    if (token->IsOperand()) {
      output(token);
    } else if (token->type == Token::Function) {
      operators.push_back(token);
    } else if (token->type == Token::LPAREN) {
      token->outputSize = outputs;
      operators.push_back(token);
    } else if (token->type == Token::RPAREN) {
      outputUntilParenthesis(true);
      if (operators.empty()) throw FormatException("Mismatched parentheses");
      const TokenPointer opening = Pop(operators);
      if (!operators.empty() && operators.back()->type == Token::Function) {
        operators.back()->args = opening->numCommas + (outputs > opening->outputSize);
        output(Pop(operators));
      }
    } else if (token->type == Token::Comma) {
      outputUntilParenthesis(false);
      if (operators.empty()) throw FormatException("Mismatched parentheses or misplaced comma");
      ++operators.back()->numCommas;
    } else if (token->IsOperator()) {
      const int precedence = token->Precedence() + token->Associativity();
      while (!operators.empty() && precedence <= operators.back()->Precedence())
        output(Pop(operators));
      operators.push_back(token);
    } else {
      throw FormatException("Unknown symbol in input stream");
    }
  }
  while (!operators.empty()) {
    if (operators.back()->type == Token::LPAREN) throw FormatException("Mismatched parentheses");
    output(Pop(operators));
  }
}

// ---- the tree

NodePointer Parser::BuildTree(const std::string& expression) {
  input.clear();
  Parse(expression, [this](const TokenPointer& token) { input.push_back(token); });
  if (input.empty()) throw FormatException("Invalid expression,  no symbols found");
  NodePointer root = CreateExpression(1);
  if (!input.empty()) throw FormatException("Invalid expression");
  return root;
}

/// A node is numbered after all below it, and what stands on the right before what stands on the
/// left.
NodePointer Parser::CreateExpression(int depth) {
  if (depth > deepestNesting) throw FormatException("The expression is nested too deeply");
  const TokenPointer token = Pop(input);
  if (token->IsOperand()) return std::make_shared<ExpressionOperand>(nodeIndex++, token);
  if (token->IsBinaryOperator()) {
    const NodePointer right = CreateExpression(depth + 1), left = CreateExpression(depth + 1);
    return std::make_shared<ExpressionBinaryOperator>(nodeIndex++, token, left, right);
  }
  if (token->IsUnaryOperator()) {
    const NodePointer operand = CreateExpression(depth + 1);
    return std::make_shared<ExpressionUnaryOperator>(nodeIndex++, token, operand);
  }
  if (token->type == Token::Function) {
    std::vector<NodePointer> arguments(token->args);
    for (auto argument = arguments.rbegin(); argument != arguments.rend(); ++argument)
      *argument = CreateExpression(depth + 1);
    return std::make_shared<ExpressionFunction>(nodeIndex++, token, arguments);
  }
  throw FormatException("Unexpected token type " + std::to_string(token->type));
}

}  // namespace expressions
