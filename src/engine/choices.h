// Choosing from a list, and a range between two handles.
#pragma once

#include "engine/canvas.h"
#include "engine/event.h"
#include "engine/pointers.h"

namespace engine {

/// A touch opens its list; the next one chooses, or closes it.
class Dropdown : public Component, public IPointerClick {
 public:
  Event<int> onValueChanged;
  std::vector<std::string> options;
  Node* list = nullptr;  // what shows the options, on while it is open

  int Value() const { return value; }
  const std::string& Text() const { return options.at(value); }
  void SetValue(int to) {
    if (std::exchange(value, to) != to) onValueChanged(to);
  }
  void SetValueWithoutNotify(int to) { value = to; }
  void OnPointerClick(const PointerEvent&) override { list->Switch(!list->IsSwitchedOn()); }

 private:
  int value = 0;
};

/// Whole numbers from `from` to `to`, over the width of its widget. A finger moves the nearer
/// handle.
class RangeSlider : public Component, public IPointerDown, public IPointerDrag {
 public:
  Event<float, float> onValueChanged;
  float from = 1, to = 10, low = 1, high = 10;

  void OnPointerDown(const PointerEvent& event) override;
  void OnDragBegin(const PointerEvent& event) override { OnDrag(event); }
  void OnDrag(const PointerEvent& event) override;
  void OnDragEnd(const PointerEvent&) override {}

 private:
  float ValueAt(const PointerEvent& event) const;
  bool movesHigh = false;
};

}  // namespace engine
