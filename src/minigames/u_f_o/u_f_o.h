// The UFO: it pulls up whom its beam touches, as long as a finger holds the beam.
#pragma once

#include "engine/particle_effect.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/u_f_o/u_f_o_laser.h"

namespace minigames::u_f_o {

/// A collider beside it says where a kid has arrived.
class UFO : public engine::Component, public engine::ITrigger {
 public:
  // ---- set by the scene
  engine::Animator* UfoAnimator = nullptr;  // knows "win" and "lose"
  UFOLaser* laser = nullptr;
  float attractSpeed = 5;
  engine::ParticleEffect *fxSuccess = nullptr, *fxFailed = nullptr;
  std::shared_ptr<app::AudioEvent> audioIdle;

  engine::Event<UFOKid&> onCatchChild;

  void OnPointerDown(engine::Vector2 pos);
  void OnPointerUp(engine::Vector2 pos);
  void OnTouchChild(UFOKid& kid);
  /// What everybody looks at.
  engine::Vector3 InSight() const { return (targetKid ? targetKid->node : node).WorldPosition(); }
  void SuccessFeedback();
  void FailedFeedback();

  void Start() override;
  void Update() override;
  void OnTriggerEnter(engine::Collider& other) override;

 private:
  engine::Task<void> PlayIdle();
  float DistanceTo(const UFOKid& kid) const;

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Inject<framework::InputController2D> controller;
  /// Without it no beam is shot: before the UFO is there, and once it has caught somebody.
  app::IAudioEventManager::Instance idleAudioInstance;
  UFOKid* targetKid = nullptr;  // that hangs in the beam
  float kidOriginDist = 1;
};

}  // namespace minigames::u_f_o
