// Lets a thing float around its place.
#pragma once

#include "engine/tween.h"

namespace menus::hub {

class RandomShakeObject : public engine::Component {
 public:
  // ---- set by the scene
  float moveSpeed = 1, rotateSpeed = 2;              // units and degrees a second
  float positionStrength = 4, rotationStrength = 7;  // how far; 0 holds it

  void Start() override;
  /// It rests where it is, and goes on from there.
  void Hold(bool to);

 private:
  void ShakePos();
  void ShakeRot();

  engine::Vector3 originPosition;
  engine::Tween position, rotation;
};

}  // namespace menus::hub
