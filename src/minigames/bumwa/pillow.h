// The answers lie on pillows, which give way under a finger.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/particle_effect.h"
#include "minigames/bumwa/bumwa_button.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::bumwa {

class Pillow : public engine::Component {
 public:
  // ---- set by the scene
  BumwaButton* answer = nullptr;
  engine::Node* face = nullptr;
  engine::ParticleEffect* feathers = nullptr;

  /// It stays pressed until that is judged.
  bool IsChosen() const { return isChosen; }
  /// Shows itself to everybody.
  void ComeForward(engine::Vector2 to);
  void Burst();
  void FallDown(float afterSeconds);

  void Awake() override;
  void LateUpdate() override;

 private:
  engine::Inject<app::IAudioEventManager> audio;
  bool isChosen = false;
};

/// All of them. In the end the right one is left.
class PillowFight : public engine::Component {
 public:
  std::vector<Pillow*> pillows;  // set by the scene

  void Awake() override { game->onFeedback.Add(this, &PillowFight::OnFeedback); }
  /// As near to the middle of the screen as the timer lets them.
  void LateUpdate() override;

 private:
  void OnFeedback(bool);

  engine::Inject<framework::MultiplicationActivityController> game;
};

}  // namespace minigames::bumwa
