#include "menus/hub/random_shake_object.h"

#include "engine/random.h"

namespace menus::hub {
using engine::Ease;
using engine::random;
using engine::Tween;

void RandomShakeObject::Start() {
  originPosition = position = node.position;
  ShakePos();
  ShakeRot();
}

void RandomShakeObject::LateUpdate() {
  constexpr double stepsPerSecond = 10;
  const int now = int(engine::loop.time * stepsPerSecond);
  if (std::exchange(step, now) == now) return;
  node.position = position;
  node.rotation = engine::Quaternion::Euler(0, 0, degrees);
}

void RandomShakeObject::Hold(bool to) {
  for (auto* tween : {&moving, &turning}) tween->SetSpeed(to ? 0 : 1);
}

void RandomShakeObject::ShakePos() {
  if (positionStrength <= 0) return;
  auto near = [this](float middle) {
    return random.Float(middle - positionStrength, middle + positionStrength);
  };
  const engine::Vector3 to{near(originPosition.x), near(originPosition.y)};
  moving = Tween::Value(*this, position, to, (to - position).Length() / moveSpeed);
  moving.Eases(Ease::Linear).OnComplete([this] { ShakePos(); });
}

void RandomShakeObject::ShakeRot() {
  if (rotationStrength <= 0) return;
  const float to = random.Float(-rotationStrength, rotationStrength);
  turning = Tween::Value(*this, degrees, to, std::abs(degrees - to) / rotateSpeed);
  turning.Eases(Ease::Linear).OnComplete([this] { ShakeRot(); });
}

}  // namespace menus::hub
