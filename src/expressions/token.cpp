#include "expressions/token.h"

namespace expressions {

std::string Token::GetTokenText(Code type) {
  switch (type) {
    case LPAREN:
      return "(";
    case RPAREN:
      return ")";
    case Add:
      return "+";
    case Subtract:
      return "-";
    case Multiply:
      return "*";
    case Divide:
      return "/";
    default:
      return "";
  }
}

Token::Code Token::GetTokenType(Kind kind) {
  if (kind == Kind::Boolean) return Boolean;
  if (kind >= Kind::SByte && kind <= Kind::ULong) return Integer;
  if (kind >= Kind::Float && kind <= Kind::Decimal) return Double;
  return Null;
}

}  // namespace expressions
