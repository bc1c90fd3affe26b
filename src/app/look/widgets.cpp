#include "app/look/widgets.h"

#include "engine/scene.h"

namespace app::look {

namespace {

struct Sinks : engine::Component {
  const engine::Button* button = nullptr;
  void LateUpdate() override {
    node.Find<engine::Widget>()->SetAnchoredPosition({0, -6 * EaseOut(button->Pressed())});
  }
};

}  // namespace

engine::Node& AddTopStrip(engine::Node& parent, std::string name, float height) {
  engine::Widget& strip = AddFilling(parent, std::move(name), {.bottom = -height});
  strip.anchorMin.y = 1;
  return strip.node;
}

engine::Node& AddDim(engine::Node& canvas) {
  engine::Node& node = AddFilling(canvas, "Dim").node;
  node.Add<engine::TouchArea>();
  node.Add<engine::Drawing>([](Painter& paint, Size size) {
    paint.Gradient({0, 0}, size, palette::ink.Faded(.6f));
  });
  return node;
}

Card AddCard(engine::Node& parent, std::string name, Size size) {
  engine::Node& node = AddWidget(parent, std::move(name), size).node;
  node.Add<engine::TouchArea>();
  auto& button = node.Add<engine::Button>();
  engine::Node& face = AddFilling(node, "Face").node;
  face.Add<PanelPicture>();
  face.Add<Sinks>().button = &button;
  return {button, face};
}

void FillBar::Draw(Painter& paint) {
  const auto [width, height] = GetSize();
  paint.RoundBox({0, 0}, {width, height}, height / 2, palette::creamLip);
  const float filled = engine::Mix(height, width, std::clamp(fillAmount, 0.f, 1.f));
  if (fillAmount > 0) paint.RoundBox({(filled - width) / 2, 0}, {filled, height}, height / 2, fill);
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

void PaintScreen(Painter& paint, const std::string& name,
                 const std::function<void(float width)>& draw) {
  const Size screen = engine::Canvas::GetSize();
  auto corner = paint.Place({screen.width / -2, screen.height / -2});
  paint.Cached(name, screen, [&] {
    const float larger = screen.height / engine::Canvas::height;
    auto whole = paint.Place({0, 0}, 0, larger);
    draw(screen.width / larger);
  });
}

void Place::Draw(Painter& paint) {
  PaintScreen(paint, "place " + std::to_string(reinterpret_cast<size_t>(draw)), [&](float width) {
    constexpr float height = engine::Canvas::height;
    paint.Gradient({width / 2, height / 2}, {width, height}, palette::white);  // without holes
    draw(paint, width);
  });
}

void WideButton::Draw(Painter& paint) {
  const auto* button = node.FindAbove<engine::Button>();
  const float pressed = EaseOut(button->Pressed()), radius = size.height / 2;
  if (const float part = float(button->SinceTouch() / .25); part < 1) {
    const float grow = 52 * EaseOut(part);
    paint.RoundBox({0, 0}, {size.width + grow, size.height + grow}, radius + grow / 2,
                   palette::white.Faded(.6f * (1 - part)));
  }
  paint.SoftBox({0, 14}, {size.width - 6, size.height}, radius, 18, palette::ink.Faded(.25f));
  paint.RoundBox({0, 9}, size, radius, style->lip);
  auto face = paint.Place({0, pressed * 7});
  paint.RoundBox({0, 0}, size, radius, {style->top, style->face});
  const float left = radius * 1.1f - size.width / 2;
  paint.Line({left, 13 - radius}, {left + 42, 13 - radius}, 7, palette::white.Faded(.5f));
  paint.Ellipse({left + 60, 13 - radius}, {8, 7}, palette::white.Faded(.5f));
  const float room = size.width - radius;
  paint.Text(text, {0, -2}, std::min(54.f, 54 * room / paint.TextWidth(text, 54)), style->ink);
}

}  // namespace app::look
