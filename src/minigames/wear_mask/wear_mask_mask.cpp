#include "minigames/wear_mask/wear_mask_mask.h"

#include "engine/tween.h"

namespace minigames::wear_mask {
using engine::Ease;
using engine::Tween;
using engine::Vector3;

void WearMaskMask::Awake() {
  rb = node.Find<engine::Body>();
  rb->SetKind(engine::BodyKind::Kinematic);
  textValue->text = std::to_string(value);
  startDist = dragTarget->node.WorldPosition().x - node.WorldPosition().x;
  defaultSpriteBounds = RopeWidth();
  mask->position = {defaultSpriteBounds / -2.5f, 0, 0};
  defaultScale = rope->scale.x;
  eachNumberScale = (maxScale - defaultScale) / 9;
  dragTarget->onDragBegin.Add(this, &WearMaskMask::OnDragBegin);
  dragTarget->onDrag.Add(this, &WearMaskMask::OnDrag);
  dragTarget->onDragEnd.Add(this, &WearMaskMask::OnDragTargetEnd);
}

void WearMaskMask::RelaxRope(float seconds, Ease ease) {
  Tween::Scale(*rope, 1, seconds).Eases(ease);
  Tween::Value(*mask, mask->position.x, -maskCenter * defaultSpriteBounds, seconds).Eases(ease);
}

void WearMaskMask::OnDragBegin(Vector3, framework::IDraggable&) {
  if (!canDrag) return;
  isPulled = false;  // an earlier pull may have been broken off
  animator->SetEnabled(false);
  RelaxRope(.1f, Ease::OutQuad);
}

void WearMaskMask::OnDrag(Vector3, framework::IDraggable& handle) {
  if (!canDrag || Tween::IsAnyOn(rope)) return;
  const float pulled = startDist + node.WorldPosition().x - handle.Transform().WorldPosition().x;
  rope->scale = {std::clamp(1 + pulled / defaultSpriteBounds, 1.f, maxScale), 1, 0};
  mask->position = {-RopeWidth() * maskCenter, 0, 0};
  isPulled = pulled > leastPull;  // whoever brings it back hasn't answered
  UpdateValue();
}

void WearMaskMask::UpdateValue() {
  const float wider = rope->scale.x - defaultScale;
  const int now = wider <= 0 ? 1 : int(wider / eachNumberScale) + 1;
  if (std::exchange(value, now) == now) return;
  audioManager->Play(*audioChangeValue);
  textValue->text = std::to_string(value);
}

void WearMaskMask::OnDragTargetEnd(Vector3, framework::IDraggable& handle) {
  if (canDrag && Tween::IsAnyOn(rope)) {  // it was too quick for the band
    const Vector3 at = handle.Transform().WorldPosition();
    Tween::WorldPosition(handle.Transform(), {node.WorldPosition().x + startDist, at.y, at.z}, .1f);
  }
  if (!isPulled || handle.EndedByItself() || !std::exchange(canDrag, false)) return;
  onDragEnd();
}

void WearMaskMask::ResultFeedback(bool correct) {
  if (correct) {
    Tween::WorldPosition(node, {RopeWidth() / 2, -2.5f, 0}, .1f);
    return;
  }
  RelaxRope(.25f, Ease::OutBounce);
  rb->SetKind(engine::BodyKind::Dynamic);
  rb->AddForce({400, 100});
}

}  // namespace minigames::wear_mask
