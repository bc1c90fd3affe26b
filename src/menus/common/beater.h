// Decorations that move by themselves, and how they stop.
#pragma once

#include "engine/particle_effect.h"
#include "engine/tween.h"

namespace menus::common {

/// Beats like a heart, with pauses.
class Beater : public engine::Component {
 public:
  // ---- set by the scene
  engine::Vector3 scale{1, 1, 1};                                // what a beat adds
  int pauseVariationMin = 100, pauseVariationMax = 300;          // milliseconds, below the second
  float durationVariationMin = .3f, durationVariationMax = .3f;  // seconds

  void Start() override { Beat(); }

 private:
  engine::Task<void> Beat();
};

class ParticleStopper : public engine::Component {
 public:
  std::vector<engine::ParticleEffect*> fxs;
  void StopFx() {
    for (auto* effect : fxs) effect->Stop();
  }
};

}  // namespace menus::common
