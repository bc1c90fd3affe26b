#include "minigames/framework/keypad/numerical_input_animators.h"

namespace minigames::framework {
using engine::Ease;
using engine::Tween;

engine::Routine NumericalInputOpenAnimator::SetVisibleAnimation(bool visible) {
  co_yield engine::NextFrame();
  if (std::exchange(isVisible, visible) == visible) co_return;
  Tween::KillAll(&root->node);
  if (visible) {
    root->node.Switch(true);
    root->node.Find<engine::Group>()->alpha = 1;
  }
  Tween tween = Move(visible);
  if (!visible) tween.OnComplete([this] { root->node.Switch(false); });
}

Tween NumericalInputOpenAnimator::Move(bool visible) {
  if (auto& group = *root->node.Find<engine::Group>(); !visible)  // or a tiny pad bounces back
    Tween::Value(group, group.alpha, 0, .1f).Named(&root->node);
  return Tween::Scale(root->node, visible ? 1 : 0, .3f).Eases(Ease::OutBounce);
}

Tween NumericalInputOpenAnimator::Slide(engine::Vector2 to) {
  return Tween::AnchoredPosition(*root, to, .4f).Eases(Ease::OutBack).Named(&root->node);
}

void NumericalInputOpenAnimator::Dock(engine::Vector2 at, engine::Vector2 position) {
  root->anchorMin = root->anchorMax = root->pivot = at;
  root->Place();
  root->SetAnchoredPosition(position);
}

// ---------------------------------------------------------------- pads with a place at an edge

void NumericalInputHorizontalOpenAnimator::Awake() {
  PlaceRoot();
  settings->onDisplaySideChanged.Add(this, &NumericalInputHorizontalOpenAnimator::PlaceRoot);
}

void NumericalInputHorizontalOpenAnimator::PlaceRoot() {
  if (settings->CurrentDisplaySide() == NumericalInputHorizontalSettings::DisplaySide::Bottom) {
    Dock({.5f, 0}, {0, -root->GetSize().height});
    root->node.scale = {1, 1, 1};
  } else {
    Dock({.5f, .5f}, {});
    root->node.scale = {};
  }
  Run(SetVisibleAnimation(false));
}

Tween NumericalInputHorizontalOpenAnimator::Move(bool visible) {
  if (settings->CurrentDisplaySide() == NumericalInputHorizontalSettings::DisplaySide::Default)
    return NumericalInputOpenAnimator::Move(visible);
  return Slide({root->AnchoredPosition().x, visible ? 0 : -root->GetSize().height});
}

void NumericalInputVerticalOpenAnimator::Awake() {
  using enum NumericalInputVerticalSettings::DisplaySide;
  const auto side = settings->CurrentDisplaySide();
  if (side == Default)
    root->node.scale = {};
  else
    Dock({side == Left ? 0.f : 1.f, .5f}, {});
  if (leftSideBorder) leftSideBorder->Switch(side == Left);
  if (rightSideBorder) rightSideBorder->Switch(side == Right);
}

Tween NumericalInputVerticalOpenAnimator::Move(bool visible) {
  using enum NumericalInputVerticalSettings::DisplaySide;
  const auto side = settings->CurrentDisplaySide();
  if (side == Default) return NumericalInputOpenAnimator::Move(visible);
  const float away = root->GetSize().width * (side == Left ? -1 : 1);
  return Slide({visible ? 0 : away, root->AnchoredPosition().y});
}

// ---------------------------------------------------------------- keys

void NumericalInputButtonAnimator::OnPointerDown(const engine::PointerEvent&) {
  if (button->isInteractable) Scale(.9f, .05f, Ease::OutQuad);
}

void NumericalInputButtonAnimator::Scale(float to, float seconds, Ease ease) {
  scale.Kill();  // a quick finger comes back before it has ended
  scale = Tween::Scale(node, {to, to, 1}, seconds).Eases(ease);
}

void NumericalInputButtonAnimator::OnPointerUp(const engine::PointerEvent&) {
  if (button->isInteractable) {
    Scale(1, .1f, Ease::OutBack);
  } else {
    shake.Complete();  // and so ends where it began
    shake = Tween::ShakePosition(node, {3, 3, 0}, .1f,
                                 {.vibrato = 40, .randomness = 200, .fadesOut = false});
  }
}

/// What went off in mid-press comes back at rest.
void NumericalInputButtonAnimator::OnDisable() {
  scale.Kill();
  node.scale = {1, 1, 1};
}

}  // namespace minigames::framework
