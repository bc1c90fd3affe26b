// Components: what a node looks like, does and knows.
#pragma once

#include "engine/object.h"
#include "engine/routine.h"

namespace engine {

class Node;

class Component : public Object {
 public:
  /// Where it sits.
  Node& node;

  Component();

  // Its life, in this order. The loop goes on after an error in any of them.
  virtual void Awake() {}        // once: its Inject members are ready from here on
  virtual void OnEnable() {}     // whenever it comes on
  virtual void Start() {}        // once, before its first frame
  virtual void FixedUpdate() {}  // every 0.02 s of game time
  virtual void Update() {}       // every frame
  virtual void LateUpdate() {}   // after all updates, waits and tweens
  virtual void OnDisable() {}    // whenever it goes off, and before its end
  virtual void OnDestroy() {}    // its neighbours are still whole

  /// A component is on while it is enabled and its node is on.
  bool IsOn() const { return on; }
  bool Enabled() const { return enabled; }
  void SetEnabled(bool to);

  /// Takes a step of the routine at once, then one a frame, and honours what it yields, until this
  /// component goes off.
  Task<void> Run(Routine routine) { return Routine::Run(*this, std::move(routine), off); }
  /// Ends the routines of this component alone; it stays on.
  void StopRoutines();

 private:
  friend class Node;
  friend class Scene;
  enum class Stage { Made, Awake, Started, Gone };

  void WakeIfDue();
  void FollowSwitch();
  void Leave();

  Stage stage = Stage::Made;
  bool enabled = true, on = false;
  CompletionSource<void> off;  // ended while it is off
};

}  // namespace engine
