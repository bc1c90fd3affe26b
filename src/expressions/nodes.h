// What an expression is built of: operands, and operators with the nodes that they act on.
#pragma once

#include <functional>
#include <vector>

#include "expressions/token.h"

namespace expressions {

class Expression;
class ExpressionNode;
class ExpressionOperand;
class ExpressionBinaryOperator;
class ExpressionUnaryOperator;
class ExpressionFunction;
using TokenPointer = std::shared_ptr<Token>;
using NodePointer = std::shared_ptr<ExpressionNode>;

/// What the names in an expression mean. As long as nobody says so: nothing.
struct EvaluationContext {
  using ParameterDelegate = std::function<Value(const std::string& name, const EvaluationContext&)>;
  /// It evaluates those of its arguments that it needs.
  using FunctionDelegate =
      std::function<Value(const std::string& name, const std::vector<NodePointer>& arguments,
                          const EvaluationContext&)>;

  ParameterDelegate EvaluateParameter = [](auto&...) { return Value(); };
  FunctionDelegate InvokeFunction = [](auto&...) { return Value(); };
};

class IExpressionVisitor {
 public:
  virtual ~IExpressionVisitor() = default;
  virtual void Visit(Expression& expression) = 0;
  virtual void Visit(ExpressionOperand& operand) = 0;
  virtual void Visit(ExpressionBinaryOperator& binary) = 0;
  virtual void Visit(ExpressionUnaryOperator& unary) = 0;
  virtual void Visit(ExpressionFunction& function) = 0;
};

class ExpressionNode {
 public:
  const int id;
  const TokenPointer token;  // clones share it
  Token::Code type;          // the token's at first

  virtual ~ExpressionNode() = default;
  /// Without a context, names and calls give nothing.
  virtual Value Evaluate(const EvaluationContext* context = nullptr) const = 0;
  virtual bool IsBoolean() const = 0;
  virtual void Accept(IExpressionVisitor& visitor) = 0;
  /// The places of the nodes right below, from left to right.
  virtual std::vector<NodePointer*> Children() { return {}; }
  virtual std::string ToText() const = 0;

 protected:
  ExpressionNode(int id, TokenPointer token) : id(id), token(token), type(token->type) {}
  /// Refuses a token that makes another kind of node.
  void Expect(bool isRight);
};

class ExpressionOperand : public ExpressionNode {
 public:
  Value value;

  ExpressionOperand(int id, TokenPointer token);
  /// Reads the value from the token again.
  void RefreshValue();
  Value Evaluate(const EvaluationContext* context = nullptr) const override;
  bool IsBoolean() const override;
  void Accept(IExpressionVisitor& visitor) override { visitor.Visit(*this); }
  std::string ToText() const override { return "ferv.Expressions.ExpressionOperand"; }
};

class ExpressionOperator : public ExpressionNode {
 public:
  int Precedence() const { return token->Precedence(); }

 protected:
  using ExpressionNode::ExpressionNode;
};

class ExpressionUnaryOperator : public ExpressionOperator {
 public:
  NodePointer operand;

  ExpressionUnaryOperator(int id, TokenPointer token, NodePointer operand = nullptr);
  Value Evaluate(const EvaluationContext* context = nullptr) const override;
  bool IsBoolean() const override { return type == Token::NOT; }
  void Accept(IExpressionVisitor& visitor) override { visitor.Visit(*this); }
  std::vector<NodePointer*> Children() override { return {&operand}; }
  std::string ToText() const override { return "ferv.Expressions.ExpressionUnaryOperator"; }
};

class ExpressionBinaryOperator : public ExpressionOperator {
 public:
  NodePointer left, right;

  ExpressionBinaryOperator(int id, TokenPointer token, NodePointer left = nullptr,
                           NodePointer right = nullptr);
  Value Evaluate(const EvaluationContext* context = nullptr) const override;
  bool IsBoolean() const override { return Token::IsBooleanOperator(type); }
  void Accept(IExpressionVisitor& visitor) override { visitor.Visit(*this); }
  std::vector<NodePointer*> Children() override { return {&left, &right}; }
  std::string ToText() const override { return "ferv.Expressions.ExpressionBinaryOperator"; }
};

class ExpressionFunction : public ExpressionOperator {
 public:
  const std::string name;
  std::vector<NodePointer> args;

  ExpressionFunction(int id, TokenPointer token, std::vector<NodePointer> args = {});
  Value Evaluate(const EvaluationContext* context = nullptr) const override;
  bool IsBoolean() const override { return false; }
  void Accept(IExpressionVisitor& visitor) override { visitor.Visit(*this); }
  std::vector<NodePointer*> Children() override;
  std::string ToText() const override { return "ferv.Expressions.ExpressionFunction"; }
};

}  // namespace expressions
