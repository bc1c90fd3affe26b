// How a screen between two steps comes and goes.
#pragma once

#include "engine/animator.h"
#include "engine/particle_effect.h"

namespace menus::stages {

class StageStepAnimation : public engine::Component {
 public:
  // ---- set by the scene
  engine::Animator* animator = nullptr;  // knows "in" and "out"
  engine::ParticleEffect* fxBg = nullptr;

  void Play(bool show) {
    animator->SetTrigger(show ? "in" : "out");
    if (!show) fxBg->Stop();
  }
};

}  // namespace menus::stages
