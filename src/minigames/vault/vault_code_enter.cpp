#include "minigames/vault/vault_code_enter.h"

#include "engine/camera.h"
#include "minigames/framework/geometry_tools.h"

namespace minigames::vault {
using engine::PointerEvent;
using framework::AngleTools;

void VaultCodeEnterSwitch::SetCanTurn(bool to) {
  if (std::exchange(canTurn, to) != to) imageSwitch->tint = to ? activeColor : disableColor;
}

/// Of the finger, seen from the middle of the knob.
float VaultCodeEnterSwitch::AngleOf(const PointerEvent& event) const {
  const auto way = engine::Camera::MainView().ScreenToWorld(event.position) - node.WorldPosition();
  return framework::LookAt2DTool::LookAt2D(way.Flat());
}

float VaultCodeEnterSwitch::Rotation() const {
  return AngleTools::To360Degree(node.rotation.EulerAngles().z);
}

void VaultCodeEnterSwitch::OnPointerDown(const PointerEvent& event) {
  if (!canTurn) return;
  zOffset = AngleOf(event) - 90 - Rotation();
  isTurning = true;
}

void VaultCodeEnterSwitch::OnDrag(const PointerEvent& event) {
  if (!canTurn || !isTurning || isAddingTurn) return;
  // A negative angle gets one turn only.
  const float target =
      AngleTools::To360Degree(std::remainder(AngleOf(event) - 90 - zOffset, 360.f));
  const float current = Rotation(), step = current - target;
  if (current < 10)
    AddTurn();
  else if (step > 0 && step < 20)
    node.rotation = engine::Quaternion::Euler(0, 0, target);
}

engine::Task<void> VaultCodeEnterSwitch::AddTurn() {
  isAddingTurn = true;
  node.rotation = {};
  co_await engine::Delay(.1);
  isAddingTurn = false;
  if (canTurn) onCompleteOneTurn();
}

// ---------------------------------------------------------------- its number

void VaultCodeEnter::SetMaxValue(int value, bool setCurrentValueToMax) {
  maxValue = value;
  if (!setCurrentValueToMax && value >= currentValue) return;
  Init(value);
  BlockSwitch();
}

void VaultCodeEnter::AddValue() {
  Init(currentValue + 1);
  onAddValue(currentValue);
  if (currentValue >= maxValue) BlockSwitch();
}

}  // namespace minigames::vault
