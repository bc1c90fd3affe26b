#include "app/look/widgets.h"

#include "engine/scene.h"

namespace app::look {

engine::Node& AddCanvas(engine::Scene& scene, std::string name, int order) {
  engine::Node& canvas = scene.AddChild(std::move(name));
  canvas.Add<engine::Canvas>();
  canvas.Add<engine::Group>().order = order;
  return canvas;
}

engine::Widget& AddWidget(engine::Node& parent, std::string name, Vector2 anchor, Vector2 position,
                          Size size) {
  auto& widget = parent.AddChild(std::move(name), position).Add<engine::Widget>();
  widget.anchorMin = widget.anchorMax = anchor;
  widget.sizeDelta = size;
  return widget;
}

ButtonFace::ButtonFace(const ButtonStyle& style, float diameter, bool floats)
    : style(&style), floats(floats) {
  size = {diameter, diameter};
}

/// A handle leaves its touches to the play area.
void ButtonFace::Awake() { isTouchable = node.FindAbove<engine::Button>(); }

float ButtonFace::Pressed() const {
  if (const auto* button = node.FindAbove<engine::Button>()) return EaseOut(button->Pressed());
  const auto* handle = node.Find<IHandle>();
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
  paint.Cached("place " + std::to_string(reinterpret_cast<size_t>(draw)), screen, [&] {
    paint.Gradient(Vector2{screen.width, screen.height} / 2, screen,
                   palette::white);  // without holes
    draw(paint, screen.width);
  });
}

}  // namespace app::look
