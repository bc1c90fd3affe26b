#include "expressions/viewer/expression_view.h"

#include "expressions/viewer/expression_token_view.h"

namespace expressions::viewer {
using engine::Tween;

void ExpressionView::RequestLayout(bool animated) { requested = animated; }

engine::Size ExpressionView::Room() const {
  const engine::Size size = node.Need<engine::Widget>().GetSize();
  return {std::min(size.width, maxSize.width), std::min(size.height, maxSize.height)};
}

void ExpressionView::LateUpdate() {
  const engine::Size now = Room();
  if (std::exchange(room, now) != now) requested = false;
  if (requested) Arrange(*std::exchange(requested, {}));
}

void ExpressionView::Arrange(bool animated) {
  sequence.Kill();
  sequence = Tween::Sequence(*this);
  for (engine::Node* child : content->Children()) {
    if (!child->IsOn()) continue;
    auto& top = child->Need<ExpressionNodeView>();
    const float scale =
        std::min(room.width / top.Width(), room.height / ExpressionTokenView::height);
    if (animated)
      sequence.Insert(0, Tween::Scale(*content, scale, animatedLayoutDuration));
    else
      content->scale = {scale, scale, 1};
    Place(top, {}, animated);
  }
}

void ExpressionView::Place(ExpressionNodeView& view, engine::Vector2 at, bool animated) {
  if (animated)
    sequence.Insert(0, Tween::Position(view.node, at, animatedLayoutDuration));
  else
    view.node.position = at;
  float x = view.Width() / -2;
  for (auto* child : view.Children()) {
    const float width = child->Width();
    Place(*child, {x + width / 2, 0}, animated);
    x += width;
  }
}

}  // namespace expressions::viewer
