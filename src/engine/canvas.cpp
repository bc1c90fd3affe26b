#include "engine/canvas.h"

#include "engine/screen.h"

namespace engine {

Size Canvas::GetSize() { return {height * screen.pixels.width / screen.pixels.height, height}; }

void Canvas::Place() {
  const View view = Camera::MainView();
  const Vector3 middle = view.ViewportToWorld({.5f, .5f}, distance);
  const float seen = (view.ViewportToWorld({.5f, 1}, distance) - middle).Length() * 2;
  node.SetWorldPosition(middle);
  node.SetWorldRotation(view.rotation);
  node.scale = {seen / height, seen / height, seen / height};
}

void Widget::SetAnchoredPosition(Vector2 to) {
  node.position = Vector3(to + anchor, node.position.z);
}

namespace {

/// The rectangle above, as its node sees it.
struct Frame {
  Vector2 corner;
  Size size;
};

Frame FrameAbove(const Node& node) {
  const Node* above = node.Parent();
  if (auto* widget = above->Find<Widget>()) {
    const Size size = widget->GetSize();
    return {{-widget->pivot.x * size.width, -widget->pivot.y * size.height}, size};
  }
  const Size size = above->Find<Canvas>() ? Canvas::GetSize() : Size();
  return {{-size.width / 2, -size.height / 2}, size};
}

}  // namespace

Size Widget::GetSize() const {
  const Size above = anchorMin == anchorMax ? Size() : FrameAbove(node).size;
  return {above.width * (anchorMax.x - anchorMin.x) + sizeDelta.width,
          above.height * (anchorMax.y - anchorMin.y) + sizeDelta.height};
}

Vector2 Widget::Middle() const {
  const Size size = GetSize();
  return {(.5f - pivot.x) * size.width, (.5f - pivot.y) * size.height};
}

void Widget::Place() {
  const Frame above = FrameAbove(node);
  const Vector2 to{above.corner.x + above.size.width * Mix(anchorMin.x, anchorMax.x, pivot.x),
                   above.corner.y + above.size.height * Mix(anchorMin.y, anchorMax.y, pivot.y)};
  node.position += to - anchor;
  anchor = to;
}

}  // namespace engine
