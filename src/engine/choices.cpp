#include "engine/choices.h"

namespace engine {

void SliderBase::OnPointerDown(const PointerEvent& event) {
  Press(ValueAt(event));
  OnDrag(event);
}

float SliderBase::ValueAt(const PointerEvent& event) const {
  const float part = node.Find<Widget>()->PartAt(event.position).x;
  return Mix(from, to, std::clamp(part, 0.f, 1.f));
}

void Slider::SetValue(float wanted) {
  const float nearest = std::clamp(wanted, from, to);
  if (std::exchange(value, nearest) != nearest) onValueChanged(nearest);
}

void RangeSlider::Press(float value) { movesHigh = std::abs(value - high) < std::abs(value - low); }

void RangeSlider::Pull(float value) {
  value = std::round(value);
  if (low == high) movesHigh = value > high;  // together they would block each other
  const float newLow = movesHigh ? low : std::min(value, high);
  const float newHigh = movesHigh ? std::max(value, low) : high;
  if (newLow == low && newHigh == high) return;
  low = newLow, high = newHigh;
  onValueChanged(low, high);
}

}  // namespace engine
