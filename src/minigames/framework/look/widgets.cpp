#include "minigames/framework/look/widgets.h"

#include "engine/canvas.h"
#include "minigames/framework/draggable.h"

namespace minigames::framework {

ButtonFace::ButtonFace(const ButtonStyle& style, float diameter, bool floats)
    : style(&style), floats(floats) {
  size = {diameter, diameter};
}

/// A handle leaves its touches to the play area.
void ButtonFace::Awake() { isTouchable = node.FindAbove<engine::Button>(); }

float ButtonFace::Pressed() const {
  if (const auto* button = node.FindAbove<engine::Button>()) return EaseOut(button->Pressed());
  const auto* handle = node.Find<IDraggable>();
  return handle && handle->IsDragging();
}

void ButtonFace::Draw(Painter& paint) {
  if (const auto* button = node.FindAbove<engine::Button>())
    TouchRing(paint, size.width, float(button->SinceTouch() / .25));
  if (floats)
    RoundButton(paint, size.width, *style, Pressed());
  else
    TimerButton(paint, *style, Pressed());
}

void Place::Draw(Painter& paint) {
  const Size screen = engine::Canvas::GetSize();
  auto corner = paint.Place({screen.width / -2, screen.height / -2});
  paint.Cached("place " + std::to_string(reinterpret_cast<size_t>(draw)), screen,
               [&] { draw(paint, screen.width); });
}

}  // namespace minigames::framework
