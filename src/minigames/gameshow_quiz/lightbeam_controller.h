// Lets the beams of the stage's lamps swing.
#pragma once

#include "engine/picture.h"
#include "engine/tween.h"

namespace minigames::gameshow_quiz {

class LightbeamController : public engine::Component {
 public:
  // ---- set by the scene
  std::vector<engine::Picture*> beamRenderers;
  std::vector<float> rotationalModifier;  // where each of them swings to, in degrees
  float tweenDuration = 1.5f;

  void Start() override {
    for (size_t i = 0; i < beamRenderers.size(); i++)
      engine::Tween::Rotation(beamRenderers[i]->node, {0, 0, rotationalModifier[i]}, tweenDuration)
          .Eases(engine::Ease::InOutSine)
          .Loops(engine::Tween::forever, true);
  }
};

}  // namespace minigames::gameshow_quiz
