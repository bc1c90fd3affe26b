// A hand that shows where to pull, until somebody does: it comes back after a mere tap.
#pragma once

#include "engine/picture.h"
#include "minigames/framework/draggable.h"

namespace minigames::framework {

class HandHint : public engine::Picture {
 public:
  /// It reaches out from its node, this far and back.
  HandHint(DraggableBase& handle, engine::Vector2 way) : handle(handle), way(way) {}
  void Awake() override {
    handle.onDragBegin.Add(this, &HandHint::Hide);
    handle.onDragEnd.Add(this, &HandHint::ComeBack);
  }
  void Draw(engine::Painter& paint) override;

 private:
  void Hide(engine::Vector3 pos, IDraggable&) {
    grabbed = pos;
    SetEnabled(false);
  }
  void ComeBack(engine::Vector3 pos, IDraggable& from) {
    SetEnabled(!from.EndedByItself() && (pos - grabbed).Length() < .15f);
  }

  DraggableBase& handle;
  const engine::Vector2 way;
  engine::Vector3 grabbed;
};

}  // namespace minigames::framework
