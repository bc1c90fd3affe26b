#include "minigames/pointy_fingers/pointy_fingers_arm.h"

#include "engine/tween.h"
#include "minigames/framework/geometry_tools.h"
#include "minigames/pointy_fingers/pointy_fingers_sounds.h"

namespace minigames::pointy_fingers {
using engine::Tween;
using engine::Vector2;
using framework::LookAt2DTool;

void PointyFingersNumber::SetChosen(bool status) {
  circle->glows = status;
  const auto color = status ? app::look::palette::white : engine::Color();
  Tween::Value(*textValue, textValue->color, color, .15f);
  Tween::Scale(node, status ? 1.05f : 1, .15f);
}

void PointyFingersNumber::OnTriggerEnter(engine::Collider& other) {
  if (auto* arm = other.node.Find<PointyFingersArm>()) arm->SelectNumber(*this);
}

void PointyFingersNumber::OnTriggerExit(engine::Collider& other) {
  if (auto* arm = other.node.Find<PointyFingersArm>()) arm->UnselectNumber(*this);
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
  const Vector2 hand = handTransform->WorldPosition().Flat();
  // A quick one may have left its number since the last step of physics.
  if (currentNumber && currentNumber->node.Need<engine::Collider>().Covers(hand)) return;
  const auto wayFrom = [](const PointyFingersNumber* number, Vector2 to) {
    return to - number->node.WorldPosition().Flat();
  };
  const auto* nearest = *std::ranges::min_element(
      targetNumbers, {}, [&](auto* number) { return wayFrom(number, hand).Length(); });
  const Vector2 way = wayFrom(nearest, node.WorldPosition().Flat());
  Tween::KillAll(&node);
  Tween::WorldRotation(node, {0, 0, LookAt2DTool::LookAt2D(way) - 90}, .2f);
}

void PointyFingersArm::SelectNumber(PointyFingersNumber& number) {
  if (!isActive) return;
  audioManager->Play(*GetPointyFingersSounds().numberHighlight);
  currentNumber = &number;
  number.SetChosen(true);
}

void PointyFingersArm::UnselectNumber(PointyFingersNumber& number) {
  if (!isActive) return;
  if (currentNumber == &number) currentNumber = nullptr;
  number.SetChosen(false);
}

}  // namespace minigames::pointy_fingers
