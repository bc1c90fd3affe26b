// What people press and read.
#pragma once

#include "engine/event.h"
#include "engine/geometry.h"
#include "engine/picture.h"
#include "engine/pointers.h"

namespace engine {

class Label : public Picture {
 public:
  std::string text;
  float height = 44;  // of its letters
  Color color;
  float maxWidth = 0;  // longer texts get smaller
  Size box;  // or they fill this one in several lines, and get smaller where they don't fit
  float smallest = 30;

  explicit Label(std::string text = "", float height = 44, Color color = 0x2A2B5A_rgb)
      : text(std::move(text)), height(height), color(color) {}
  void Draw(Painter& paint) override;
};

/// Sits beside or above whatever shows it and catches the touches.
class Button : public Component, public IPointerDown, public IPointerUp, public IPointerClick {
 public:
  Event<> onClick;
  Event<> onPress;  // at once, for what can't wait until the finger leaves
  bool isInteractable = true;

  /// How deep it is pushed, from 0 to 1: a finger must see it in the next frame.
  float Pressed() const { return pressed; }
  /// Seconds since the last touch began.
  double SinceTouch() const { return loop.unscaledTime - touched; }

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnPointerClick(const PointerEvent& event) override;
  void Update() override;
  void OnDisable() override { pressed = 0; }

 private:
  std::optional<int> finger;  // the last one on it
  float pressed = 0;
  double touched = -1e9;
};

/// On or off. Whoever changes it, the handlers hear of a change, and only of a change.
class Toggle : public Component, public IPointerClick {
 public:
  Event<bool> onValueChanged;
  bool Value() const { return value; }
  void SetValue(bool to) {
    if (std::exchange(value, to) != to) onValueChanged(to);
  }
  void OnPointerClick(const PointerEvent&) override { SetValue(!value); }

 private:
  bool value = false;
};

}  // namespace engine
