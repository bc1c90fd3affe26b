#include "engine/widgets.h"

#include "engine/painter.h"
#include "engine/typesetting.h"

namespace engine {

void Label::Draw(Painter& paint) {
  if (box.width > 0)
    return paint.Text(SetText(text, {.size = height, .smallest = smallest}, box), {0, 0}, color);
  const float width = maxWidth > 0 ? paint.TextWidth(text, height) : 0;
  paint.Text(text, {0, 0}, width > maxWidth ? height * maxWidth / width : height, color);
}

/// No group around it locks it.
bool Button::CanPress() const {
  if (!isInteractable) return false;
  for (const Node* above = &node; above; above = above->Parent())
    if (auto* group = above->Find<Group>(); group && group->IsOn() && !group->isInteractable)
      return false;
  return true;
}

void Button::OnPointerDown(const PointerEvent&) {
  if (!CanPress()) return;
  isDown = true;
  touched = loop.unscaledTime;
  Update();
}

void Button::OnPointerUp(const PointerEvent&) { isDown = false; }

void Button::OnPointerClick(const PointerEvent&) {
  if (CanPress()) onClick();
}

void Button::Update() {
  constexpr float sinks = 1 / .05f, rises = 1 / .2f;
  const float step = loop.unscaledDelta * (isDown ? sinks : -rises);
  pressed = std::clamp(pressed + step, 0.f, 1.f);
}

}  // namespace engine
