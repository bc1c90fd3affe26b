// A guest: a penguin with a number. It walks, and the bouncer makes it fly.
#pragma once

#include "engine/particle_effect.h"
#include "engine/space.h"
#include "engine/widgets.h"
#include "minigames/bouncer/penguin.h"

namespace minigames::bouncer {

/// Its flying picture, which shows the other side when it flies to the left.
class BouncerPlayerFlyBody : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node* flyBody = nullptr;
  engine::Label* text = nullptr;
  Penguin* face = nullptr;
  engine::ParticleEffect* fxFart = nullptr;

  void Setup(bool enter);
  void Stop() { fxFart->Stop(); }
};

/// What it looks like after it has met the door.
class BouncerPlayerCrashBody : public engine::Component {
 public:
  engine::ThrownBody* helmetRigidbody = nullptr;  // set by the scene
  void Init();
};

/// Sits beside a SpaceBox, which feels the door.
class BouncerPlayer : public engine::Component {
 public:
  engine::Event<bool> onArrivedToTarget;  // false if the door was in the way

  // ---- set by the scene
  std::vector<engine::Label*> textsTable;
  float moveSpeed = 6;  // units a second
  Penguin* defaultSprite = nullptr;
  BouncerPlayerFlyBody* flyBody = nullptr;
  BouncerPlayerCrashBody* crashBody = nullptr;

  void Init(int value);
  int CurrentValue() const { return currentValue; }

  void Move(engine::Vector3 target);
  /// Whoever stands at the bouncer stands in the light.
  void MoveToBouncer(engine::Vector3 target, bool lightUp);
  /// Or out: it flies.
  void Enter(engine::Vector3 target, bool enter);

  void Start() override;

 private:
  void OnArrivedToTarget(bool success);
  void OnTouch(engine::SpaceBox& other);

  int currentValue = 0;
};

}  // namespace minigames::bouncer
