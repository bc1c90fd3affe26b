#include "minigames/train/hand_counter_animation.h"

#include "engine/tween.h"

namespace minigames::train {
using engine::Ease;
using engine::Tween;

void HandCounterAnimation::PlayResultFeedback(bool success) {
  auto move = success
                  ? Tween::PunchPosition(*target, {0, 35, 0}, .2f, {.vibrato = 10, .elasticity = 1})
                  : Tween::ShakePosition(*target, {20, 20, 0}, 5,
                                         {.vibrato = 50, .randomness = 180, .fadesOut = false})
                        .After(.2f);
  move.Loops(Tween::forever).Named(this);
}

void HandCounterAnimation::OnDisable() { Tween::KillAll(this); }

void HandCounterOpenAnimation::Awake() {
  root->SetAnchoredPosition({root->AnchoredPosition().x, startYPos});
  root->node.scale = defaultScale;
}

engine::Routine HandCounterOpenAnimation::SetVisibleAnimation(bool visible) {
  co_yield engine::NextFrame();
  if (std::exchange(isVisible, visible) == visible) co_return;
  Tween::KillAll(&root->node);
  if (visible) {
    root->node.Switch(true);  // it was off at the beginning
    Tween::AnchoredPosition(*root, {root->AnchoredPosition().x, targetYPos}, .6f)
        .Eases(Ease::OutBack);
  } else {
    Tween::Scale(root->node, 1, .2f).Eases(Ease::OutBack);
    Tween::WorldPosition(root->node, resultPoint->WorldPosition(), .1f);
  }
}

}  // namespace minigames::train
