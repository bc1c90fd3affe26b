// For people who can't see what they touch. A touch goes to a thing, which is read to them then,
// and only the next one there presses it. A pull to a side goes to the next thing, or back.
#pragma once

#include "app/look/keyboard_focus.h"
#include "engine/pointers.h"

namespace accounts::accessibility {

/// In front of all else, which no finger reaches by itself then.
class TouchBlocker : public engine::TouchArea,
                     public engine::IPointerClick,
                     public engine::IPointerDrag {
 public:
  engine::Ref<app::look::KeyboardFocus> focus;

  void Start() override { focus->staysWhenTouched = true; }
  void OnDestroy() override {
    if (focus) focus->staysWhenTouched = false;
  }
  void OnPointerClick(const engine::PointerEvent& event) override;
  void OnDragBegin(const engine::PointerEvent&) override {}
  void OnDrag(const engine::PointerEvent&) override {}
  void OnDragEnd(const engine::PointerEvent& event) override;

 private:
  void Press(engine::Node& thing);
};
/// Also in front of what services ask.
TouchBlocker& AddTouchBlocker(app::look::KeyboardFocus& focus);

}  // namespace accounts::accessibility
