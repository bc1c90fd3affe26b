// A button that does something as long as it is held.
#pragma once

#include "engine/event.h"
#include "engine/picture.h"
#include "engine/pointers.h"

namespace minigames::framework {

/// Several fingers hold it once, until the last one to come has left.
class HoldButton : public engine::Component,
                   public engine::IPointerDown,
                   public engine::IPointerUp {
 public:
  engine::Picture* buttonImage = nullptr;  // may be missing
  engine::Color defaultColor{.5f, .5f, .5f}, holdColor{0, 1, 0};
  engine::Event<> onHoldStart, onHolding, onHoldEnd;

  void Start() override { Tint(defaultColor); }
  void Update() override {
    if (finger) onHolding();
  }
  void OnPointerDown(const engine::PointerEvent& event) override {
    if (std::exchange(finger, event.finger)) return;
    Tint(holdColor);
    onHoldStart();
  }
  void OnPointerUp(const engine::PointerEvent& event) override {
    if (finger != event.finger) return;
    finger.reset();
    Tint(defaultColor);
    onHoldEnd();
  }

 private:
  void Tint(engine::Color to) {
    if (buttonImage) buttonImage->tint = to;
  }
  std::optional<int> finger;
};

}  // namespace minigames::framework
