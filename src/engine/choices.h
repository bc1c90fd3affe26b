// Choosing from a list, and values that a finger moves along a line. They have no look: for that
// see app/look/choices.h.
#pragma once

#include "engine/event.h"
#include "engine/widgets.h"

namespace engine {

/// A touch opens its list.
class Dropdown : public Component, public IPointerClick {
 public:
  Event<int> onValueChanged;
  std::vector<std::string> options;
  Node* list = nullptr;  // what shows the options, on while it is open

  int Value() const { return value; }
  /// Empty where there is no such option.
  std::string Text() const { return value < int(options.size()) ? options[value] : ""; }
  void SetValue(int to) {
    if (std::exchange(value, to) != to) onValueChanged(to);
  }
  void SetValueWithoutNotify(int to) { value = to; }
  void OnPointerClick(const PointerEvent&) override { list->Switch(!list->IsSwitchedOn()); }

 private:
  int value = 0;
};

/// A finger moves something along the width of its widget.
class SliderBase : public Component, public IPointerDown, public IPointerDrag {
 public:
  float from = 0, to = 1;

  void OnPointerDown(const PointerEvent& event) override;
  void OnDragBegin(const PointerEvent& event) override { OnDrag(event); }
  void OnDrag(const PointerEvent& event) override { Pull(ValueAt(event)); }
  void OnDragEnd(const PointerEvent&) override {}

 protected:
  virtual void Press(float) {}
  /// Both are told the value under the finger.
  virtual void Pull(float value) = 0;

 private:
  float ValueAt(const PointerEvent& event) const;
};

class Slider : public SliderBase {
 public:
  Event<float> onValueChanged;
  float Value() const { return value; }
  /// As near as it can be.
  void SetValue(float wanted);

 private:
  void Pull(float value) override { SetValue(value); }
  float value = 0;
};

/// Two whole numbers. A finger moves the nearer one.
class RangeSlider : public SliderBase {
 public:
  Event<float, float> onValueChanged;
  float low = 1, high = 10;
  RangeSlider() { from = 1, to = 10; }

 private:
  void Press(float value) override;
  void Pull(float value) override;
  bool movesHigh = false;
};

}  // namespace engine
