// The face that the mask should fit.
#pragma once

#include "engine/animator.h"

namespace minigames::wear_mask {

class WearMaskFace : public engine::Component {
 public:
  // ---- set by the scene
  float defaultScale = .3f;                               // its width for 1; for 10 it is 1
  engine::Node *faceHappy = nullptr, *faceSad = nullptr;  // each with an animator
  std::vector<engine::Node*> keepScaleTransforms;         // what a wide face doesn't stretch

  /// As wide as the right answer, whatever the child's was.
  engine::Task<void> ResultFeedback(int value, bool correct);
  void Awake() override;
};

}  // namespace minigames::wear_mask
