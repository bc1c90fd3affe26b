// One of the two who saw.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/particle_effect.h"

namespace minigames::lumberjack {

class Lumberjack : public engine::Component {
 public:
  // ---- set by the scene
  engine::Animator* animator = nullptr;  // knows the number "cutBlend", "win" and "lose"
  engine::ParticleEffect* fxSweat = nullptr;

  /// From 0, when it has pulled the saw to itself, to 1.
  void SetCutBlend(float blend) { animator->SetNumber("cutBlend", blend); }
  void PlaySweat() { fxSweat->Play(); }
  void GameCompleted(bool success) { animator->SetTrigger(success ? "win" : "lose"); }
};

}  // namespace minigames::lumberjack
