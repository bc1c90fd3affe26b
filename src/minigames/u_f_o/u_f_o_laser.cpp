#include "minigames/u_f_o/u_f_o_laser.h"

namespace minigames::u_f_o {
using engine::Tween;
using engine::Vector2;

void UFOLaser::Awake() { collider2D = &node.Need<engine::Collider>(); }

void UFOLaser::Start() {
  node.scale = {0, 1, 1};
  Stop();
}

void UFOLaser::Shoot(Vector2 pointerPos) {
  audioManager->Play(*audioLaser, {}, Gone());
  aim = pointerPos;
  const Vector2 way = aim - node.WorldPosition().Flat();
  const float angle = std::atan2(way.x, -way.y) / engine::radian;
  node.rotation = engine::Quaternion::Euler(0, 0, std::clamp(angle, -rotationRange, rotationRange));
  Active(true);
}

void UFOLaser::Stop() {
  audioManager->StopAndDispose(*audioLaser);
  touched.clear();
  Active(false);
}

void UFOLaser::Active(bool active) {
  collider2D->SetEnabled(active);
  Tween::KillAll(&node);
  Tween::Value(node, node.scale.x, active ? 1 : 0, .2f);
}

void UFOLaser::OnTriggerEnter(engine::Collider& other) {
  if (auto* kid = other.node.Find<UFOKid>()) touched.push_back(kid);
}

/// Where several stand one behind the other, the child means the one under its finger.
void UFOLaser::Update() {
  if (touched.empty()) return;
  const auto fromAim = [this](UFOKid* kid) {
    return (kid->answer->node.WorldPosition().Flat() - aim).Length();
  };
  UFOKid& meant = **std::ranges::min_element(touched, {}, fromAim);
  touched.clear();
  onTouchChild(meant);
}

}  // namespace minigames::u_f_o
