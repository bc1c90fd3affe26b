// A finger that shows where to pull, until somebody does: it comes back after a mere tap.
#pragma once

#include "minigames/framework/draggable.h"
#include "minigames/framework/finger_hint.h"

namespace minigames::framework {

class HandHint : public FingerHint {
 public:
  HandHint(DraggableBase& handle, engine::Vector2 way) : FingerHint(way, true), handle(handle) {}
  void Awake() override {
    handle.onDragBegin.Add(this, &HandHint::Hide);
    handle.onDragEnd.Add(this, &HandHint::ComeBack);
  }

 private:
  void Hide(engine::Vector3 pos, IDraggable&) {
    grabbed = pos;
    SetEnabled(false);
  }
  void ComeBack(engine::Vector3 pos, IDraggable& from) {
    SetEnabled(!from.EndedByItself() && (pos - grabbed).Length() < .15f);
  }

  DraggableBase& handle;
  engine::Vector3 grabbed;
};

}  // namespace minigames::framework
