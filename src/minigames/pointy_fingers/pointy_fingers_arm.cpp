#include "minigames/pointy_fingers/pointy_fingers_arm.h"

#include <ranges>

#include "minigames/framework/geometry_tools.h"
#include "minigames/pointy_fingers/pointy_fingers_sounds.h"

namespace minigames::pointy_fingers {
using engine::Tween;
using engine::Vector2;
using framework::LookAt2DTool;

// ---------------------------------------------------------------- the numbers

void PointyFingersNumber::Init(int to) {
  value = to;
  numberText->text = std::to_string(value);
  circle->SetSprite(circles[0]);
  isInteractable = true;
}

void PointyFingersNumber::SetChosen(bool status) {
  if (!isInteractable) return;
  circle->SetSprite(circles[status]);
  Tween::Value(*numberText, numberText->color, status ? chosenColor : engine::Color(), .15f);
  Tween::Scale(node, status ? 1.05f : 1, .15f);
}

void PointyFingersNumber::OnTriggerEnter(engine::Collider& other) {
  auto* arm = other.node.Find<PointyFingersArm>();
  if (!arm) return;
  arm->SelectNumber(*this);
  SetChosen(true);
}

void PointyFingersNumber::OnTriggerExit(engine::Collider& other) {
  auto* arm = other.node.Find<PointyFingersArm>();
  if (!arm) return;
  arm->UnselectNumber(*this);
  SetChosen(false);
}

// ---------------------------------------------------------------- the arm

void PointyFingersArm::Grab() {
  Tween::KillAll(&node);
  onGrab();
}

void PointyFingersArm::MoveArm(Vector2 dragPosition) {
  const Vector2 way = dragPosition - node.WorldPosition().Flat();
  const float side = negativeRotation ? -1 : 1;
  const float angle = 90 + LookAt2DTool::LookAt2D(Vector2{side * way.x, way.y});
  node.SetWorldRotation(engine::Quaternion::Euler(
      0, 0, side * std::clamp(angle, rotationalClamp.x, rotationalClamp.y)));
}

void PointyFingersArm::AdjustRotation() {
  // A quick arm may have left its number since the last step of physics.
  const Vector2 hand = handTransform->WorldPosition().Flat();
  if (currentNumber && currentNumber->node.Need<engine::Collider>().Covers(hand)) return;
  const auto distance = [hand](const PointyFingersNumber* number) {
    return (number->node.WorldPosition().Flat() - hand).Length();
  };
  const auto* nearest =
      *std::ranges::min_element(targetNumbers | std::views::reverse, {}, distance);
  const auto way = node.WorldPosition() - nearest->node.WorldPosition();
  Tween::KillAll(&node);
  Tween::WorldRotation(node, {0, 0, LookAt2DTool::LookAt2D(way) - 90}, .2f);
}

void PointyFingersArm::SelectNumber(PointyFingersNumber& number) {
  if (!isActive) return;
  audioManager->Play(*GetPointyFingersSounds().numberHighlight);
  currentNumber = &number;
}

void PointyFingersArm::UnselectNumber(PointyFingersNumber& number) {
  if (isActive && currentNumber == &number) currentNumber = nullptr;
}

}  // namespace minigames::pointy_fingers
