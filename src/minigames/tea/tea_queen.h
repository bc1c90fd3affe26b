// The queen, who knows exactly how much tea she wants.
#pragma once

#include "engine/animator.h"
#include "engine/particle_effect.h"

namespace minigames::tea {

class TeaQueen : public engine::Component {
 public:
  // ---- set by the scene
  engine::ParticleEffect *queenfetti = nullptr, *spillFX = nullptr, *sleepFX = nullptr;

  void GiveFeedBack(bool isCorrect);
  void WinShakeSequence();
  // Her animations call these.
  void PlayTeaSpill() { spillFX->Play(); }
  void PlaySleepFX() { sleepFX->Play(); }

  void Awake() override { animator = node.Find<engine::Animator>(); }

 private:
  engine::Animator* animator = nullptr;
};

}  // namespace minigames::tea
