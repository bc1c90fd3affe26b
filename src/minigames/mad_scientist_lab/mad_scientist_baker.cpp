#include "minigames/mad_scientist_lab/mad_scientist_baker.h"

#include "minigames/mad_scientist_lab/mad_scientist_baker_result.h"

namespace minigames::mad_scientist_lab {
using engine::Delay;
using engine::Tween;

void MadScientistBaker::Awake() {
  MultAnswerBase::Awake();
  defaultPosition = node.WorldPosition();
  defaultSiblingIndex = node.SiblingIndex();
  liquidColor = imageFill->color;
  draggable->onPointerDown.Add(this, [this](engine::Vector3) { audioManager->Play(*audioGrab); });
  draggable->onDragBegin.Add(this, &MadScientistBaker::OnDragBegin);
  draggable->onDragEnd.Add(this, &MadScientistBaker::OnDragEnd);
}

void MadScientistBaker::Init(int value) {
  MultAnswerBase::Init(value);
  node.Switch(true);
  imageFill->fillAmount = 0;
  Tween::Value(*imageFill, imageFill->fillAmount, 1, .3f);
}

void MadScientistBaker::SetupType(BakerType to) {
  type = to;
  if (to == BakerType::Table) textValue->text += "x";
}

// ---------------------------------------------------------------- under the finger

void MadScientistBaker::OnTriggerEnter(engine::Collider& other) {
  if (auto* flask = other.node.Find<MadScientistBakerResult>()) touchedBakerResult = flask;
}

void MadScientistBaker::OnTriggerExit(engine::Collider& other) {
  if (other.node.Find<MadScientistBakerResult>()) touchedBakerResult = nullptr;
}

void MadScientistBaker::OnDragBegin(engine::Vector3, framework::IDraggable&) {
  if (isPouring) return;
  Tween::KillAll(&node);
  imageShadow->SetEnabled(false);
  node.SetSiblingIndex(-1);
}

void MadScientistBaker::OnDragEnd(engine::Vector3, framework::IDraggable& from) {
  if (isPouring) return;
  if (!from.EndedByItself() && touchedBakerResult && touchedBakerResult->CanAddBaker(*this))
    Pour();
  else
    ResetToDefaultParent();
}

void MadScientistBaker::Disable() {
  draggable->SetEnabled(false);
  ResetToDefaultParent();
}

void MadScientistBaker::ResetToDefaultParent() {
  imageShadow->SetEnabled(true);
  node.SetSiblingIndex(defaultSiblingIndex);
  Tween::KillAll(&node);
  Tween::WorldRotation(node, {}, .1f);
  Tween::WorldPosition(node, defaultPosition, .2f);
}

// ---------------------------------------------------------------- the potion

engine::Task<void> MadScientistBaker::Pour() {
  constexpr float turning = .2f, flowing = .3f;
  isPouring = true;
  draggable->moveWithDrag = false;
  co_await Delay(.1);
  if (!draggable->IsOn()) co_return;  // the time is over: it is on its way home
  Tween::KillAll(&node);
  Tween::Position(node, pourTargetPosition, .1f);
  Tween::Rotation(node, {0, 0, type == BakerType::Table ? -95.f : 95.f}, turning);
  co_await Delay(turning);
  if (!draggable->IsOn()) co_return;
  audioManager->Play(*audioPour);
  onPourPotion(flowing);
  Tween::Value(*imageFill, imageFill->fillAmount, 0, flowing);
  fxPour->Play();
  for (int left = currentValue - 1; left >= 0; left--) {
    textValue->text = std::to_string(left);
    co_await Delay(flowing / currentValue);
  }
  fxPour->Stop();
  isPouring = false;
  draggable->moveWithDrag = true;
  ResetToDefaultParent();
}

}  // namespace minigames::mad_scientist_lab
