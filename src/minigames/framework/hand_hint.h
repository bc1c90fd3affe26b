// A hand that shows where to pull, until somebody does.
#pragma once

#include "engine/picture.h"
#include "minigames/framework/draggable.h"

namespace minigames::framework {

class HandHint : public engine::Picture {
 public:
  /// It reaches out from its node, this far and back.
  HandHint(DraggableBase& handle, engine::Vector2 way) : handle(handle), way(way) {}
  void Awake() override { handle.onDragBegin.Add(this, &HandHint::Hide); }
  void Draw(engine::Painter& paint) override;

 private:
  void Hide(engine::Vector3, IDraggable&) { SetEnabled(false); }

  DraggableBase& handle;
  const engine::Vector2 way;
};

}  // namespace minigames::framework
