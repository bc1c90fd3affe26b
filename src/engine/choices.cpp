#include "engine/choices.h"

namespace engine {

float RangeSlider::ValueAt(const PointerEvent& event) const {
  const auto* widget = node.Find<Widget>();
  const auto* canvas = node.FindAbove<Canvas>();
  const Vector3 world = Camera::MainView().ScreenToWorld(event.position, canvas->distance);
  const float x = node.World().Inverse().Apply(world).x - widget->Middle().x;
  const float part = std::clamp(x / widget->GetSize().width + .5f, 0.f, 1.f);
  return std::round(Mix(from, to, part));
}

void RangeSlider::OnPointerDown(const PointerEvent& event) {
  const float value = ValueAt(event);
  movesHigh = low == high ? value > high : std::abs(value - high) < std::abs(value - low);
  OnDrag(event);
}

void RangeSlider::OnDrag(const PointerEvent& event) {
  const float value = ValueAt(event);
  const float newLow = movesHigh ? low : std::min(value, high);
  const float newHigh = movesHigh ? std::max(value, low) : high;
  if (newLow == low && newHigh == high) return;
  low = newLow, high = newHigh;
  onValueChanged(low, high);
}

}  // namespace engine
