// How the pad moves on which the child types: it is held up to the child, then put down beside the
// station, where it dances or trembles.
#pragma once

#include "app/views/view.h"
#include "engine/widgets.h"

namespace minigames::train {

class HandCounterAnimation : public engine::Component {
 public:
  engine::Node* target = nullptr;  // what moves, without end

  void PlayResultFeedback(bool success);
  void OnDisable() override;
};

/// Beside the pad's view. Whoever was hidden shows on, smaller, at the result's point.
class HandCounterOpenAnimation : public app::ViewHandler {
 public:
  // ---- set by the scene
  engine::Widget* root = nullptr;  // what moves
  engine::Vector3 defaultScale;
  float startYPos = 0, targetYPos = 0;
  engine::Node* resultPoint = nullptr;

  void Awake() override;
  engine::Routine SetVisibleAnimation(bool visible) override;

 private:
  bool isVisible = false;
};

}  // namespace minigames::train
