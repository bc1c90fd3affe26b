#include "expressions/expression.h"

#include "engine/errors.h"

namespace expressions {
namespace {

class TokenProcessor : public IExpressionVisitor {
 public:
  explicit TokenProcessor(std::vector<TokenPointer>& tokens) : tokens(tokens) {}

  void Visit(Expression& expression) override { expression.Root().Accept(*this); }
  void Visit(ExpressionOperand& operand) override { tokens.push_back(operand.token); }
  void Visit(ExpressionBinaryOperator& binary) override {
    const int outer = precedence;
    precedence = binary.Precedence();
    const bool isInParentheses = precedence < outer || binary.token->parenthesis;
    if (isInParentheses) AddParenthesis(Token::LPAREN);
    binary.left->Accept(*this);
    tokens.push_back(binary.token);
    binary.right->Accept(*this);
    if (isInParentheses) AddParenthesis(Token::RPAREN);
    precedence = outer;
  }
  void Visit(ExpressionUnaryOperator&) override { Refuse(); }
  void Visit(ExpressionFunction&) override { Refuse(); }

 private:
  void AddParenthesis(Token::Code type) {
    tokens.push_back(std::make_shared<Token>(type, Token::GetTokenText(type)));
  }
  static void Refuse() {
    throw engine::NotImplementedException("Unary operators and calls can't be printed");
  }

  std::vector<TokenPointer>& tokens;
  int precedence = 0;  // of the operator that the visited node belongs to
};

NodePointer Clone(const NodePointer& node) {
  if (!node) return nullptr;
  NodePointer clone;
  if (node->token->IsOperand())
    clone = std::make_shared<ExpressionOperand>(node->id, node->token);
  else if (node->token->IsBinaryOperator())
    clone = std::make_shared<ExpressionBinaryOperator>(node->id, node->token);
  else if (node->token->IsUnaryOperator())
    clone = std::make_shared<ExpressionUnaryOperator>(node->id, node->token);
  else
    clone = std::make_shared<ExpressionFunction>(node->id, node->token,
                                                 std::vector<NodePointer>(node->Children().size()));
  const auto from = node->Children(), to = clone->Children();
  for (size_t i = 0; i < from.size(); ++i) *to[i] = Clone(*from[i]);
  return clone;
}

NodePointer ParentBelow(const NodePointer& node, const ExpressionNode& child) {
  if (!node) return nullptr;
  for (const NodePointer* place : node->Children()) {
    if (place->get() == &child) return node;
    if (NodePointer parent = ParentBelow(*place, child)) return parent;
  }
  return nullptr;
}

}  // namespace

ExpressionNode& Expression::Root() const {
  if (!root) throw engine::NullReferenceException("The expression is empty");
  return *root;
}

std::vector<TokenPointer> ProcessTokens(const Expression& expression,
                                        std::vector<TokenPointer> tokens) {
  TokenProcessor processor(tokens);
  expression.Root().Accept(processor);
  return tokens;
}

std::string Print(const Expression& expression) {
  return Print(expression, [](const Token& token) { return token.text; });
}

std::string Print(const Expression& expression,
                  const std::function<std::string(const Token&)>& tokenFormatter) {
  std::string text;
  for (const TokenPointer& token : ProcessTokens(expression)) text += tokenFormatter(*token);
  return text;
}

Expression Clone(const Expression& expression) {
  Expression clone;
  clone.root = Clone(expression.root);
  return clone;
}

NodePointer GetNode(const NodePointer& node, int id) {
  if (!node || node->id == id) return node;
  for (const NodePointer* child : node->Children())
    if (NodePointer found = GetNode(*child, id)) return found;
  return nullptr;
}
NodePointer GetNode(const Expression& expression, int id) { return GetNode(expression.root, id); }

bool ContainsNode(const Expression& expression, const ExpressionNode& node) {
  return GetNode(expression, node.id) != nullptr;
}

NodePointer GetParent(const Expression& expression, const ExpressionNode& node) {
  return expression.root.get() == &node ? expression.root : ParentBelow(expression.root, node);
}

}  // namespace expressions
