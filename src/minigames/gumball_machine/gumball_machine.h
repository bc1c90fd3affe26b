// A machine full of numbered gumballs, its crank, and who eats them.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/physics.h"
#include "minigames/framework/mult_answer_base.h"
#include "minigames/gumball_machine/fair.h"

namespace minigames::gumball_machine {

class GumballMachineKid : public engine::Component {
 public:
  engine::Event<int> onEatGumball;  // its number
  void Eat(const framework::MultAnswer3DBase& gumball) { onEatGumball(gumball.currentValue); }
};

class Gumball : public framework::MultAnswer3DBase, public engine::ITrigger {
 public:
  // ---- set by the scene
  GumballPicture* image = nullptr;
  engine::Body* rb = nullptr;
  engine::Collider* collider = nullptr;

  /// Once it has fallen out.
  bool CanDrag() const { return canDrag; }
  /// Nothing of the machine holds it any more.
  void Drop(const std::vector<engine::Collider*>& machine);
  void DragStart();
  void Drag(engine::Vector2 position) { node.SetWorldPosition(position); }
  /// Let go of by a finger, it can be eaten for a moment.
  void DragEnd(bool canBeEaten);

  void Awake() override;
  void LateUpdate() override { textValue->node.SetWorldRotation({}); }  // 6 is no 9
  void OnTriggerStay(engine::Collider& other) override;
  void OnTriggerEnter(engine::Collider& other) override { OnTriggerStay(other); }

 private:
  void Kill();
  bool canDrag = false;
  double canBeEatUntil = 0;
};

class GumballMachine : public engine::Component {
 public:
  // ---- set by the scene
  Gumball& (*gumballPrefab)(engine::Node& parent) = nullptr;
  std::vector<engine::Collider*> machineColliders;
  engine::Node *gumballMachineParent = nullptr, *gumballOutPoint = nullptr,
               *gumballOutsideParent = nullptr;

  /// In the order in which they fall out; also those that have.
  const std::vector<Gumball*>& Gumballs() const { return gumballs; }
  engine::Task<void> Init(std::vector<int> values);
  void DropGumball();

 private:
  engine::Inject<app::IAudioEventManager> audio;
  std::vector<Gumball*> gumballs;
};

/// Turns clockwise under a finger. After some whole turns a gumball falls out.
class GumballMachineSwitch : public engine::Component {
 public:
  engine::Event<> onTurn;

  // ---- set by the scene
  GumballMachine* gumballMachine = nullptr;
  int needTurnCount = 2;

  void Reset() { node.rotation = {}; }
  void StartTurn(engine::Vector2 position);
  void Turn(engine::Vector2 position);
  void TurnEnd() { isTurning = false; }

  void Update() override;

 private:
  float AngleTo(engine::Vector2 position) const;
  float Rotation() const;

  engine::Inject<app::IAudioEventManager> audio;
  int turnCount = 0;  // since the last gumball
  float zOffset = 0;
  bool isTurning = false;
  double turnEnds = 0;  // while a whole turn clicks in
};

}  // namespace minigames::gumball_machine
