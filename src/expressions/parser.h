// Turns a text like "max(2, x) < 3 * 45" into nodes: first into tokens, then into tokens in the
// order in which they are computed, then into the tree.
#pragma once

#include "expressions/nodes.h"

namespace expressions {

class Parser {
 public:
  using TokenConsumer = std::function<void(TokenPointer)>;

  /// A text that is no expression throws a FormatException, or an InvalidOperationException where
  /// an operator lacks an operand.
  NodePointer BuildTree(const std::string& text);
  /// Hands over operands as they are read, and each operator after all that it acts on.
  void Parse(const std::string& text, const TokenConsumer& consumer);

  // ---- token by token

  void SetExpression(const std::string& text);
  /// None at the end. What it doesn't know becomes an `Unknown` token.
  TokenPointer GetNextToken();

 private:
  char16_t Peek() const { return offset < text.size() ? text[offset] : 0; }
  bool Consume(char16_t unit);
  void Take();
  TokenPointer Scan();
  TokenPointer Collected(Token::Code type) const;
  TokenPointer ReadMinus();
  TokenPointer ReadNumber();
  TokenPointer ReadText(char16_t quote);
  TokenPointer ReadName();
  /// What the last token of the input stands for, with all that it acts on.
  NodePointer CreateExpression(int depth);

  std::u16string text;
  size_t offset = 0;
  std::u16string symbol;  // as much of the token as is read
  TokenPointer previous;
  std::vector<TokenPointer> input;  // the last one is computed last
  int nodeIndex = 0;
};

}  // namespace expressions
