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

void Button::OnPointerDown(const PointerEvent& event) {
  if (!isInteractable) return;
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
