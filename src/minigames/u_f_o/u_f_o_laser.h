// The beam below the UFO. It points at the finger, as far as it can swing, until that lifts.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "minigames/u_f_o/u_f_o_kid.h"

namespace minigames::u_f_o {

/// Its node lies where the beam leaves the UFO; the width of the beam is its scale in x.
class UFOLaser : public engine::Component, public engine::ITrigger {
 public:
  // ---- set by the scene
  float rotationRange = 60;  // degrees to each side from straight down
  std::shared_ptr<app::AudioEvent> audioLaser;

  engine::Event<UFOKid&> onTouchChild;

  void Shoot(engine::Vector2 pointerPos);
  void Stop();
  void Active(bool active);

  void Awake() override;
  void Start() override;
  void OnTriggerEnter(engine::Collider& other) override;
  void Update() override;

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Collider* collider2D = nullptr;
  engine::Vector2 aim;
  std::vector<UFOKid*> touched;  // in the last step of physics
};

}  // namespace minigames::u_f_o
