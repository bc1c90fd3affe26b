// Shows one expression on one line, as large as its widget allows.
#pragma once

#include "engine/tween.h"
#include "engine/widgets.h"
#include "expressions/viewer/expression_node_view.h"

namespace expressions::viewer {

class ExpressionView : public engine::Component {
 public:
  engine::Event<ExpressionView&, ExpressionNodeView&> onExpressionNodeClicked;

  // ---- set by the scene
  engine::Node* content = nullptr;  // holds the view at the top
  engine::Size maxSize{1000, 300};
  float animatedLayoutDuration = .6f;

  /// Places all views anew before the next picture.
  void RequestLayout(bool animated);
  /// The last one that things glided or glide in.
  engine::Tween& LayoutAnimation() { return sequence; }
  void Accept(IExpressionViewVisitor& visitor) { visitor.Visit(*this); }
  void LateUpdate() override;

 private:
  engine::Size Room() const;
  void Arrange(bool animated);
  void Place(ExpressionNodeView& view, engine::Vector2 at, bool animated);

  engine::Size room;  // that it was laid out for
  std::optional<bool> requested;
  engine::Tween sequence;
};

}  // namespace expressions::viewer
