// The dog that holds up how much it wants to eat, and bites once for each tap.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/widgets.h"
#include "minigames/framework/input_controller_2d.h"

namespace minigames::hot_dog_dog {

class HotDogDoggy : public engine::Component {
 public:
  engine::Event<> onBite;  // its teeth meet

  // ---- set by the scene
  engine::Node* pawTransform = nullptr;  // holds the sign, and waits below the table
  engine::Label* textCorrectValue = nullptr;
  engine::Animator* animator = nullptr;  // knows "bite", "win" and "lose"
  std::shared_ptr<app::AudioEvent> audioIdle, audioBite;

  engine::Task<void> Init(int value);
  /// From now on it bites no more, also where its mouth is just closing.
  engine::Task<void> ShowResultFeedback(bool success);

  void Awake() override;
  void OnDestroy() override { biteCancellation.Cancel(); }

 private:
  void ControllerPointerUp(engine::Vector2);
  engine::Task<void> Bite();

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Inject<framework::InputController2D> controller;
  std::shared_ptr<app::AudioEventInstance> audioIdleInstance;
  engine::CancellationSource biteCancellation;  // of the latest bite
  engine::Vector3 pawOriginPos;
  bool isBiting = false;
};

}  // namespace minigames::hot_dog_dog
