// Lets a thing float around its place, slowly: in steps that nobody sees, as each has to be drawn.
#pragma once

#include "engine/tween.h"

namespace menus::hub {

class RandomShakeObject : public engine::Component {
 public:
  // ---- set by the scene
  float moveSpeed = 1, rotateSpeed = 2;              // units and degrees a second
  float positionStrength = 4, rotationStrength = 7;  // how far; 0 holds it

  void Start() override;
  void LateUpdate() override;
  /// It rests where it is, and goes on from there.
  void Hold(bool to);

 private:
  void ShakePos();
  void ShakeRot();

  engine::Vector3 originPosition, position;
  float degrees = 0;
  engine::Tween moving, turning;
  int step = 0;
};

}  // namespace menus::hub
