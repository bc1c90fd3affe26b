// Bodies that fall and push each other, in the plane. Each scene has a world of its own, with its
// own gravity. Sizes, speeds and forces count in the units of the node: in canvas units on a
// canvas.
#pragma once

#include <bitset>
#include <set>

#include "engine/node.h"

class b2Body;
class b2Fixture;

namespace engine {

class Collider;
class PhysicsWorld;

/// Static ones stand, kinematic ones go where they are told, dynamic ones fall.
enum class BodyKind { Static, Kinematic, Dynamic };

/// Moves its node. It weighs 1, whatever its size. Colliders at its node and below are its shape.
class Body : public Component {
 public:
  float gravityScale = 1;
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
  friend class PhysicsWorld;
  BodyKind kind;
  b2Body* body = nullptr;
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

/// What bodies and rays meet. Without a body above, it stands.
class Collider : public Component {
 public:
  /// Reports what comes into it instead of pushing it away.
  bool isTrigger = false;
  float friction = .2f;  // 0 is ice; of two that touch, both count
  float bounce = 0;      // 1 gives back all speed; of two that touch, the higher one counts

  static constexpr size_t mostCorners = 8;
  /// Convex, counter-clockwise, around its node; one point with a radius is a circle.
  explicit Collider(std::vector<Vector2> corners, float radius = 0);
  explicit Collider(Size box, Vector2 middle = {});
  explicit Collider(float radius, Vector2 middle = {}) : Collider(std::vector{middle}, radius) {}

  /// These two never touch.
  void Ignore(Collider& other);
  bool Covers(Vector2 worldPoint) const;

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
  b2Body* own = nullptr;  // where no body is above
  b2Fixture* fixture = nullptr;
  std::vector<Vector2> placed;  // its corners, as the body sees them
  std::set<const Collider*> ignored;
};

// Components beside a collider, or at its body, that want to hear of what it meets. Both sides are
// told, after the step, so that a handler may change or destroy whatever it likes.
struct IContact {
  virtual void OnContactEnter(Collider& /*other*/) {}
  virtual void OnContactStay(Collider& /*other*/) {}
  virtual void OnContactExit(Collider& /*other*/) {}
};
/// At least one of the two is a trigger. How the nodes move doesn't matter.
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
  /// The front-most one there: the nearest to the camera, then the newest.
  Collider* ColliderAt(Vector2 worldPoint) const;
  /// What a ray meets, the nearest first. The direction needs no particular length.
  std::vector<RayHit> Cast(Vector2 from, Vector2 direction, float distance = 1e5f) const;
  void Step();

 private:
  friend class Body;
  friend class Collider;
  struct Meeting {
    Collider *one, *other;  // the older one first
    bool isTrigger;
    bool operator<(const Meeting& by) const;
  };

  b2Body* AddBody(Component& owner, BodyKind kind);
  void RemoveBody(b2Body* body);
  void FollowNodes();
  void MoveNodes();
  void Shape(Collider& collider);
  static void Coat(const Collider& collider);
  void Weigh(Body& body);
  bool MayMeet(const Collider& one, const Collider& other) const;
  std::set<Meeting> Meetings() const;
  void Tell(const std::set<Meeting>& now);

  struct Box;
  std::unique_ptr<Box> box;
  std::vector<Body*> bodies;
  std::vector<Collider*> colliders;
  std::set<Meeting> meetings;
  std::bitset<32 * 32> ignoredLayers;
};

}  // namespace engine
