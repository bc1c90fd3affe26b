#include "minigames/wear_mask/wear_mask_face.h"

#include "engine/tween.h"

namespace minigames::wear_mask {

void WearMaskFace::Awake() {
  faceHappy->Switch(false);
  faceSad->Switch(false);
}

engine::Task<void> WearMaskFace::ResultFeedback(int value, bool correct) {
  engine::Node& face = correct ? *faceHappy : *faceSad;
  face.Switch(true);
  face.scale = {defaultScale + (1 - defaultScale) / 9 * (value - 1), 1, 1};
  for (auto* part : keepScaleTransforms) {
    if (part->Parent() != &face) continue;
    part->SetParent(node);
    part->scale = {1, 1, 1};
    part->SetParent(face);
  }
  engine::Vector3 place = node.WorldPosition();
  place.y = -5.1f;
  engine::Tween::WorldPosition(node, place, .1f);
  co_await engine::Delay(.1);
  auto* animator = face.Find<engine::Animator>();
  animator->SetEnabled(true);
  animator->SetTrigger(correct ? "happy" : "sad");
}

}  // namespace minigames::wear_mask
