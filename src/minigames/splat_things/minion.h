// A jelly that walks about with its number until a hand comes down on it.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/particle_effect.h"
#include "engine/pointers.h"
#include "engine/widgets.h"

namespace minigames::splat_things {

/// All lengths count in the units of what is drawn.
class MinionTrajectory : public engine::Component {
 public:
  float maxXPos = 400, maxYPos = 130, minYPos = -140;
  float speed = 90, speedVariationAmplitude = 15;  // units a second
  engine::Size room{132, 136};                     // that the others leave it
  // ---- set by the scene
  bool invertDirectionSwitch = false;             // its picture faces left
  engine::Node* childrenRectTransform = nullptr;  // that picture
  engine::Node* textValue = nullptr;              // can always be read

  void EnableMovement(bool enable) { canMove = enable; }
  engine::Vector2 GetRandomPos() const;

  void Awake() override;
  void Update() override;

 private:
  void Face(bool left);
  engine::Vector2 Sidestep() const;

  bool canMove = true;
  float speedVariation = 0;
  engine::Vector2 place, targetPosition;
};

class Minion : public engine::Component, public engine::IPointerDown {
 public:
  engine::Event<bool, int> onMinionSelect;  // whether it is an intruder, and its number
  // For what it looks like.
  engine::Event<bool> onMinionDeath;  // whether it is frightened first
  engine::Event<> onMinionLose;
  engine::Event<const engine::Sprite*> onMinionVictory;
  engine::Event<> onSplat;

  // ---- set by the scene
  MinionTrajectory* trajectory = nullptr;
  engine::TouchArea* collider = nullptr;

  int Value() const { return value; }
  bool IsIntruder() const { return isIntruder; }
  bool IsDead() const { return isDead; }

  void Initialize(int number, bool intruder) { value = number, isIntruder = intruder; }
  void Death(bool fearBeforeDeath);
  void Lose();
  void Victory(const engine::Sprite* winSprite);
  void EnableCollider(bool enable) { collider->SetEnabled(enable); }

  void OnPointerDown(const engine::PointerEvent& event) override;

 private:
  int value = 0;
  bool isIntruder = false, isDead = false;
};

}  // namespace minigames::splat_things
