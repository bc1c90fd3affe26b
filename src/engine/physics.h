// Bodies that fall and push each other, in the plane. Each scene has a world of its own, with its
// own gravity. Sizes, speeds and forces count in the units of the node: in canvas units on a
// canvas.
#pragma once

#include <set>

#include "engine/node.h"

class b2Body;
class b2Fixture;

namespace engine {

class Collider;
class PhysicsWorld;

/// Static ones stand, kinematic ones go where they are told, dynamic ones fall.
enum class BodyKind { Static, Kinematic, Dynamic };

/// Moves its node. It weighs 1, whatever its size. Colliders at its node and below are its shape
/// and go off with it. While a node above is scaled to nothing, it waits.
class Body : public Component {
 public:
  float gravityScale = 1;
  float damping = 0;  // how fast it slows down by itself: at 1, to a third in a second
  bool freezesX = false, freezesY = false, freezesRotation = false;

  explicit Body(BodyKind kind = BodyKind::Dynamic) : kind(kind) {}
  BodyKind Kind() const { return kind; }
  void SetKind(BodyKind to);
  Vector2 Velocity() const;
  void SetVelocity(Vector2 to);
  /// Degrees a second.
  float AngularVelocity() const;
  void SetAngularVelocity(float to);
  /// Pushes for one step of physics: call it in every FixedUpdate for a lasting push.
  void AddForce(Vector2 force);
  void AddTorque(float torque);
  /// Changes the speed at once.
  void AddImpulse(Vector2 impulse);

  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class Collider;
  friend class PhysicsWorld;
  BodyKind kind;
  b2Body* body = nullptr;
  bool isWeighed = false;
  Vector2 velocity, force;  // to go on with when it comes on
  float angularVelocity = 0, torque = 0;
};

/// Below a body, it shows what is here between its last two steps: a screen has more frames than
/// physics has steps, and fast things would stutter.
class SmoothMotion : public Component {
 public:
  void OnEnable() override { Remember(); }
  void FixedUpdate() override { Remember(); }
  void LateUpdate() override;

 private:
  void Remember();
  Vector3 position;  // of the body before its last step
  Quaternion rotation;
};

/// What bodies and rays meet. Without a body above, it stands. It is off while it is as good as
/// flat: thinner than a hundredth in the world.
class Collider : public Component {
 public:
  /// Reports what comes into it instead of pushing it away.
  bool isTrigger = false;
  float friction = .2f;  // 0 is ice; of two that touch, both count
  float bounce = 0;      // 1 gives back all speed; of two that touch, the higher one counts

  static constexpr size_t mostCorners = 8;
  /// All that lies between these corners, around its node; one with a radius is a circle.
  explicit Collider(std::vector<Vector2> corners, float radius = 0);
  explicit Collider(Size box, Vector2 middle = {});
  explicit Collider(float radius, Vector2 middle = {}) : Collider(std::vector{middle}, radius) {}

  /// These two never touch.
  void Ignore(Collider& other);
  bool Covers(Vector2 worldPoint);

  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class Body;
  friend class PhysicsWorld;
  static inline size_t lastNumber = 0;
  const size_t number = ++lastNumber;
  std::vector<Vector2> corners;
  float radius;
  Body* owner = nullptr;
  b2Body* own = nullptr;         // where no body is above
  b2Fixture* fixture = nullptr;  // none while it is off
  std::vector<Vector2> placed;   // its corners, as the body sees them
  bool isBeyondMeasure = false;
  std::set<size_t> ignored;  // by their numbers
};

// Components beside a collider, or at its body, that want to hear of what it meets. Both sides are
// told, after the step, so that a handler may change or destroy whatever it likes. Who was
// destroyed is still named in its last exit, with the components beside it.

/// Bodies that push each other, or something that stands.
struct IContact {
  virtual void OnContactEnter(Collider& /*other*/) {}
  virtual void OnContactStay(Collider& /*other*/) {}
  virtual void OnContactExit(Collider& /*other*/) {}
};
/// At least one of the two is a trigger. How the nodes move doesn't matter, and the other may stand
/// or be a trigger, too: where only bodies count, ask for `other.node.FindAbove<Body>()`.
struct ITrigger {
  virtual void OnTriggerEnter(Collider& /*other*/) {}
  virtual void OnTriggerStay(Collider& /*other*/) {}
  virtual void OnTriggerExit(Collider& /*other*/) {}
};

struct RayHit {
  Collider* collider;
  Vector2 point;
  float distance;
};

/// `Home().Physics()`
class PhysicsWorld {
 public:
  Vector2 gravity{0, -9.81f};

  PhysicsWorld();
  ~PhysicsWorld();
  /// Nodes of these two layers don't touch.
  void IgnoreLayers(int one, int other, bool ignores = true);

  // Both of these see the nodes as they are now, also those that were just made.

  /// The front-most one there: the nearest to the camera, then the newest.
  Collider* ColliderAt(Vector2 worldPoint);
  /// What a ray meets, the nearest first. The direction needs no particular length.
  std::vector<RayHit> Cast(Vector2 from, Vector2 direction, float distance = 1e5f);
  void Step();

 private:
  friend class Body;
  friend class Collider;
  struct Meeting {
    Collider *one, *other;  // the older one first
    bool isTrigger;
    bool operator<(const Meeting& by) const;
  };
  using Meetings = std::vector<Meeting>;  // in order

  b2Body* AddBody(Component& owner, BodyKind kind);
  void FollowNodes();
  void Follow(b2Body& body);
  void Shape(Collider& collider);
  static std::vector<Vector2> Place(const Collider& collider, const b2Body& body);
  static void Strip(Collider& collider);
  static void Coat(const Collider& collider);
  static void Weigh(Body& body);
  void Push(Body& body);
  void MoveNodes();
  bool MayMeet(const Collider& one, const Collider& other) const;
  Meetings FindMeetings();
  void Tell(Meetings now);
  void KeepForExits(const Collider& collider);

  struct Box;
  std::unique_ptr<Box> box;
  std::vector<Body*> bodies;
  std::vector<Collider*> colliders;
  Meetings meetings;
  std::vector<std::shared_ptr<const Living>> leaving;  // what the next exits speak of
  std::set<std::pair<int, int>> ignoredLayers;
};

}  // namespace engine
