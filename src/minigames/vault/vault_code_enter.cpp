#include "minigames/vault/vault_code_enter.h"

#include "engine/camera.h"
#include "minigames/framework/geometry_tools.h"

namespace minigames::vault {
using engine::PointerEvent;

void VaultCodeEnterSwitch::SetCanTurn(bool to) {
  if (std::exchange(canTurn, to) != to) imageSwitch->tint = to ? activeColor : disableColor;
}

/// Of the finger, seen from the middle of the knob.
float VaultCodeEnterSwitch::AngleOf(const PointerEvent& event) const {
  const auto way = engine::Camera::MainView().ScreenToWorld(event.position) - node.WorldPosition();
  return framework::LookAt2DTool::LookAt2D(way.Flat());
}

void VaultCodeEnterSwitch::OnPointerDown(const PointerEvent& event) {
  fingerAngle = AngleOf(event);
  lead = 0;
}

/// A finger that went back moves the knob again where it left it.
void VaultCodeEnterSwitch::OnDrag(const PointerEvent& event) {
  if (!canTurn) return;
  const float before = std::exchange(fingerAngle, AngleOf(event));
  lead = std::fmod(lead + std::remainder(before - fingerAngle, 360.f), 360.f);
  if (lead <= 0) return;
  left -= std::exchange(lead, 0.f);
  if (left < 10) {  // it snaps to the top
    lead = std::min(-left, 0.f);
    left = 360 + std::min(left, 0.f);
    AddTurn();
  }
  node.rotation = engine::Quaternion::Euler(0, 0, left);
}

engine::Task<void> VaultCodeEnterSwitch::AddTurn() {
  co_await engine::Delay(.1);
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
