#include "minigames/framework/look/widgets.h"

#include "engine/canvas.h"
#include "engine/screen.h"

namespace minigames::framework {

ButtonFace::ButtonFace(const ButtonStyle& style, float diameter, bool floats)
    : style(&style), floats(floats) {
  size = {diameter, diameter};
  isTouchable = true;
}

void ButtonFace::Draw(Painter& paint) {
  const auto* button = node.FindAbove<engine::Button>();
  const float pressed = button ? EaseOut(button->Pressed()) : 0;
  if (button) TouchRing(paint, size.width, float(button->SinceTouch() / .25));
  if (floats)
    RoundButton(paint, size.width, *style, pressed);
  else
    TimerButton(paint, *style, pressed);
}

void Place::Draw(Painter& paint) {
  const float width =
      engine::Canvas::height * engine::screen.pixels.width / engine::screen.pixels.height;
  auto corner = paint.Place({width / -2, engine::Canvas::height / -2});
  draw(paint, width);
}

}  // namespace minigames::framework
