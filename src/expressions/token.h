// The smallest piece of an expression's text that means something: a number, a name, an operator.
#pragma once

#include "expressions/value.h"

namespace expressions {

struct Token {
  /// Bit 0x10 marks an operand, 0x700 an operator between two operands, 0x800 one before its
  /// operand. What stands above the lowest eight bits is how tight it binds.
  enum Code : int32_t {
    None,
    Unknown,
    LPAREN,
    RPAREN,
    Comma,
    Null = 0x10,
    Boolean,
    Integer,
    Double,
    String,
    Variable,
    OR = 0x100,
    AND = 0x200,
    EQ = 0x300,
    NE,
    LT = 0x400,
    LTE,
    GT,
    GTE,
    Add = 0x500,
    Subtract,
    Multiply = 0x600,
    Divide,
    Modulus,
    Exp = 0x700,
    Negate = 0x800,
    NOT,
    Function = 0x1000
  };

  Code type = None;
  std::string text;
  bool parenthesis = false;  // an operator that waited for its operand when a parenthesis closed
  int args = 0;              // of a function
  int numCommas = 0, outputSize = 0;  // of an opening parenthesis, while its end is awaited

  bool IsOperand() const { return type & 0x10; }
  bool IsOperator() const { return type & 0xF00; }
  bool IsBinaryOperator() const { return type & 0x700; }
  bool IsUnaryOperator() const { return type & 0x800; }
  int Precedence() const { return type >> 8; }
  /// Whether a chain of them groups from the right.
  bool Associativity() const { return type >= Exp; }
  bool Conmutative() const { return type == Add || type == Multiply; }

  /// Of an operator between two operands: whether it gives a truth.
  static bool IsBooleanOperator(Code type) { return (type & 0x700) < Add; }
  /// That of parentheses and the four basic operators; of all else the empty text.
  static std::string GetTokenText(Code type);
  /// What a value would be in a text.
  static Code GetTokenType(Kind kind);
};

}  // namespace expressions
