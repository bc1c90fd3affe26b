#include "engine/widgets.h"

#include "engine/canvas.h"
#include "engine/painter.h"

namespace engine {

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

Vector2 Widget::PartAt(Vector2 pixel) const {
  const float distance = node.FindAbove<Canvas>()->distance;
  const Vector3 world = Camera::MainView().ScreenToWorld(pixel, distance);
  const Vector2 fromMiddle = node.World().Inverse().Apply(world).Flat() - Middle();
  return {.5f + fromMiddle.x / GetSize().width, .5f + fromMiddle.y / GetSize().height};
}

void Widget::Place() {
  const Frame above = FrameAbove(node);
  const Vector2 to{above.corner.x + above.size.width * Mix(anchorMin.x, anchorMax.x, pivot.x),
                   above.corner.y + above.size.height * Mix(anchorMin.y, anchorMax.y, pivot.y)};
  node.position += to - anchor;
  anchor = to;
}

Widget& AddWidget(Node& parent, std::string name, Vector2 anchor, Vector2 position, Size size) {
  auto& widget = parent.AddChild(std::move(name), position).Add<Widget>();
  widget.anchorMin = widget.anchorMax = anchor;
  widget.sizeDelta = size;
  return widget;
}

Widget& AddWidget(Node& parent, std::string name, Size size) {
  return AddWidget(parent, std::move(name), {.5f, .5f}, {}, size);
}

Widget& AddFilling(Node& parent, std::string name, Margins margins) {
  const auto& [left, right, top, bottom] = margins;
  Widget& widget = AddWidget(parent, std::move(name), {}, {(left - right) / 2, (bottom - top) / 2},
                             {-left - right, -top - bottom});
  widget.anchorMax = {1, 1};
  return widget;
}

Label& Label::Say(LocalizedText what) {
  said = std::move(what);
  text = translated = said.Text();
  GetTexts().onChange.RemoveAll(this);
  GetTexts().onChange.Add(this, &Label::Translate);
  return *this;
}

void Label::Translate() {
  if (text == translated) text = translated = said.Text();  // else somebody wrote another text
}

void Label::Draw(Painter& paint) {
  Size box = GetSize();
  if (maxWidth > 0 || box.width <= 0) {
    const float width = maxWidth > 0 ? paint.TextWidth(text, height) : 0;
    return paint.Text(text, {0, 0}, width > maxWidth ? height * maxWidth / width : height, color);
  }
  box.height = std::max(box.height, height * lineHeight);  // one line never lacks height
  if (const std::tuple now(text, height, smallest, align, box); now != set) {
    set = now;
    lines = SetText(text, {.size = height, .smallest = smallest, .align = align}, box);
  }
  paint.Text(lines, {0, 0}, color);
}

void Button::OnPointerDown(const PointerEvent& event) {
  if (!isInteractable) return onRefused();
  finger = event.finger;
  touched = loop.unscaledTime;
  Update();
  onPress();
}

void Button::OnPointerUp(const PointerEvent& event) {
  if (finger == event.finger) finger.reset();
}

void Button::OnPointerClick(const PointerEvent&) {
  if (isInteractable) onClick();
}

void Button::Update() {
  constexpr float sinks = 1 / .05f, rises = 1 / .2f;
  const float step = loop.unscaledDelta * (finger ? sinks : -rises);
  pressed = std::clamp(pressed + step, 0.f, 1.f);
}

}  // namespace engine
