#include "menus/hub/random_shake_object.h"

#include "engine/random.h"
#include "minigames/framework/geometry_tools.h"

namespace menus::hub {
using engine::Ease;
using engine::random;
using engine::Tween;
using minigames::framework::AngleTools;

void RandomShakeObject::Start() {
  originPosition = node.position;
  ShakePos();
  ShakeRot();
}

void RandomShakeObject::Hold(bool to) {
  for (auto* tween : {&position, &rotation}) tween->SetSpeed(to ? 0 : 1);
}

void RandomShakeObject::ShakePos() {
  if (positionStrength <= 0) return;
  auto near = [this](float middle) {
    return random.Float(middle - positionStrength, middle + positionStrength);
  };
  const engine::Vector3 to{near(originPosition.x), near(originPosition.y)};
  position = Tween::Position(node, to, (to - node.position).Length() / moveSpeed);
  position.Eases(Ease::Linear).OnComplete([this] { ShakePos(); });
}

void RandomShakeObject::ShakeRot() {
  if (rotationStrength <= 0) return;
  const float to = random.Float(-rotationStrength, rotationStrength);
  const float from = AngleTools::To180Degree(node.rotation.EulerAngles().z);
  rotation = Tween::Rotation(node, {0, 0, to}, std::abs(from - to) / rotateSpeed);
  rotation.Eases(Ease::Linear).OnComplete([this] { ShakeRot(); });
}

}  // namespace menus::hub
