// A number with its exponent above it. It has no layout yet: the builder shows powers with a sign.
#pragma once

#include "engine/errors.h"
#include "expressions/viewer/expression_node_view.h"

namespace expressions::viewer {

class ExpressionExponentialOperatorView : public ExpressionNodeView {
 public:
  ExpressionNodeView *base = nullptr, *exponent = nullptr;

  /// The base comes first.
  void AddChild(ExpressionNodeView& child) {
    if (base && exponent)
      throw engine::InvalidOperationException("Already base and exponent children");
    (base ? exponent : base) = &child;
    child.node.SetParent(node);
  }
  float Width() const override {
    throw engine::NotImplementedException("Exponents have no layout yet");
  }
  void Accept(IExpressionViewVisitor& visitor) override { visitor.Visit(*this); }
  void Draw(engine::Painter&) override {}
};

}  // namespace expressions::viewer
