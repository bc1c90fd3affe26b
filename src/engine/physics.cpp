#include "engine/physics.h"

#include <box2d/box2d.h>

#include "engine/canvas.h"
#include "engine/errors.h"
#include "engine/scene.h"
#include "engine/tween.h"

namespace engine {
namespace {

b2Vec2 ToBox(Vector2 vector) { return {vector.x, vector.y}; }
Vector2 FromBox(b2Vec2 vector) { return {vector.x, vector.y}; }

/// How long a unit of the node's speeds and forces is in the world.
float Unit(const Node& node) {
  const auto* canvas = node.FindAbove<Canvas>();
  return canvas ? canvas->node.WorldScale().x : 1;
}

/// Which way its x axis points.
float Angle(const Node& node) {
  const Vector3 axis = node.WorldRotation() * Vector3(1, 0, 0);
  return std::atan2(axis.y, axis.x);
}

b2BodyType Type(BodyKind kind) {
  constexpr b2BodyType types[] = {b2_staticBody, b2_kinematicBody, b2_dynamicBody};
  return types[int(kind)];
}

Node& NodeOf(const b2Body* body) {
  return reinterpret_cast<Component*>(const_cast<b2Body*>(body)->GetUserData().pointer)->node;
}

Collider* ColliderOf(b2Fixture* fixture) {
  return reinterpret_cast<Collider*>(fixture->GetUserData().pointer);
}

/// Wakes what rests on it.
void WakeNeighbours(b2Body* body) {
  for (auto* edge = body->GetContactList(); edge; edge = edge->next) edge->other->SetAwake(true);
}

/// And what sleeps where it is now: otherwise that would not notice.
void WakeAround(b2Body* body) {
  struct Waker : b2QueryCallback {
    bool ReportFixture(b2Fixture* fixture) override {
      fixture->GetBody()->SetAwake(true);
      return true;
    }
  } waker;
  for (auto* fixture = body->GetFixtureList(); fixture; fixture = fixture->GetNext())
    if (!fixture->IsSensor())
      for (int i = 0; i < fixture->GetShape()->GetChildCount(); i++)
        body->GetWorld()->QueryAABB(&waker, fixture->GetAABB(i));
}

}  // namespace

// ---------------------------------------------------------------- bodies

void Body::SetKind(BodyKind to) {
  kind = to;
  if (!body) return;
  body->SetType(Type(kind));
  Home().Physics().Weigh(*this);
}

Vector2 Body::Velocity() const {
  return body ? FromBox(body->GetLinearVelocity()) / Unit(node) : velocity;
}

void Body::SetVelocity(Vector2 to) {
  velocity = to;
  if (body) body->SetLinearVelocity(ToBox(to * Unit(node)));
}

float Body::AngularVelocity() const {
  return body ? body->GetAngularVelocity() / radian : angularVelocity;
}

void Body::SetAngularVelocity(float to) {
  angularVelocity = to;
  if (body) body->SetAngularVelocity(to * radian);
}

void Body::AddForce(Vector2 more) { force += more; }

void Body::AddTorque(float more) { torque += more; }

void Body::AddImpulse(Vector2 impulse) { SetVelocity(Velocity() + impulse); }

void Body::OnEnable() {
  auto& physics = Home().Physics();
  body = physics.AddBody(*this, kind);
  physics.bodies.push_back(this);
  SetVelocity(velocity);
  SetAngularVelocity(angularVelocity);
  physics.Weigh(*this);
}

void Body::OnDisable() {
  velocity = Velocity();
  angularVelocity = AngularVelocity();
  auto& physics = Home().Physics();
  for (auto* collider : physics.colliders)
    if (collider->owner == this) collider->fixture = nullptr;  // goes with the body
  physics.RemoveBody(std::exchange(body, nullptr));
  std::erase(physics.bodies, this);
}

void SmoothMotion::Remember() {
  position = node.Parent()->WorldPosition();
  rotation = node.Parent()->WorldRotation();
}

void SmoothMotion::LateUpdate() {
  const Node& body = *node.Parent();
  const float part = loop.PartOfStep();
  node.SetWorldPosition(Mix(position, body.WorldPosition(), part));
  node.SetWorldRotation(Mix(rotation, body.WorldRotation(), part));
}

// ---------------------------------------------------------------- colliders

Collider::Collider(std::vector<Vector2> corners, float radius)
    : corners(std::move(corners)), radius(radius) {
  const size_t count = this->corners.size();
  if (count > mostCorners || (count < 3 && !(count == 1 && radius > 0)))
    throw ArgumentException("A collider has 3 to 8 corners, or one and a radius");
}

Collider::Collider(Size box, Vector2 middle)
    : Collider({middle + Vector2{box.width, box.height} * -.5f,
                middle + Vector2{box.width, -box.height} * .5f,
                middle + Vector2{box.width, box.height} * .5f,
                middle + Vector2{-box.width, box.height} * .5f}) {}

void Collider::Ignore(Collider& other) {
  ignored.insert(&other);
  other.ignored.insert(this);
  if (fixture) fixture->Refilter();
}

bool Collider::Covers(Vector2 point) const { return fixture && fixture->TestPoint(ToBox(point)); }

void Collider::OnEnable() { Home().Physics().colliders.push_back(this); }

void Collider::OnDisable() {
  auto& physics = Home().Physics();
  std::erase(physics.colliders, this);
  if (own)
    physics.RemoveBody(own);
  else if (fixture)
    fixture->GetBody()->DestroyFixture(fixture);
  own = nullptr;
  fixture = nullptr;
  placed.clear();
}

// ---------------------------------------------------------------- the world

namespace {

class Filter : public b2ContactFilter {
 public:
  std::function<bool(const Collider&, const Collider&)> mayMeet;
  bool ShouldCollide(b2Fixture* one, b2Fixture* other) override {
    return mayMeet(*ColliderOf(one), *ColliderOf(other));
  }
};

}  // namespace

struct PhysicsWorld::Box {
  Filter filter;
  b2World world{{0, 0}};
};

PhysicsWorld::PhysicsWorld() : box(std::make_unique<Box>()) {
  box->filter.mayMeet = [this](auto& one, auto& other) { return MayMeet(one, other); };
  box->world.SetContactFilter(&box->filter);
}

PhysicsWorld::~PhysicsWorld() = default;

bool PhysicsWorld::Meeting::operator<(const Meeting& by) const {
  return std::tuple(one->number, other->number, isTrigger) <
         std::tuple(by.one->number, by.other->number, by.isTrigger);
}

void PhysicsWorld::IgnoreLayers(int one, int other, bool ignores) {
  ignoredLayers[one * 32 + other] = ignoredLayers[other * 32 + one] = ignores;
}

bool PhysicsWorld::MayMeet(const Collider& one, const Collider& other) const {
  return !ignoredLayers[one.node.layer * 32 + other.node.layer] && !one.ignored.contains(&other);
}

b2Body* PhysicsWorld::AddBody(Component& owner, BodyKind kind) {
  b2BodyDef definition;
  definition.type = Type(kind);
  definition.position = ToBox(owner.node.WorldPosition().Flat());
  definition.angle = Angle(owner.node);
  definition.userData.pointer = reinterpret_cast<uintptr_t>(&owner);
  return box->world.CreateBody(&definition);
}

void PhysicsWorld::RemoveBody(b2Body* body) {
  WakeNeighbours(body);
  box->world.DestroyBody(body);
}

/// Gives the body its part of the shape anew where anything about it changed.
void PhysicsWorld::Shape(Collider& collider) {
  Body* above = collider.node.FindAbove<Body>();
  if (above && !above->IsOn()) above = nullptr;
  if (!collider.fixture || above != collider.owner ||
      collider.isTrigger != collider.fixture->IsSensor())
    collider.placed.clear();
  if (!above && !collider.own) collider.own = AddBody(collider, BodyKind::Static);
  b2Body* body = above ? above->body : collider.own;

  const Matrix world = collider.node.World();
  std::vector<Vector2> placed;
  for (Vector2 corner : collider.corners)
    placed.push_back(FromBox(body->GetLocalPoint(ToBox(world.Apply(corner).Flat()))));
  const float radius = collider.radius * std::abs(collider.node.WorldScale().x);
  if (placed.size() == 1) placed.push_back({radius, 0});
  if (placed == collider.placed) return;

  if (collider.fixture) collider.fixture->GetBody()->DestroyFixture(collider.fixture);
  if (above && collider.own) RemoveBody(std::exchange(collider.own, nullptr));
  collider.fixture = nullptr;
  collider.owner = above;
  collider.placed = placed;

  b2FixtureDef definition;
  definition.density = 1;
  definition.isSensor = collider.isTrigger;
  definition.userData.pointer = reinterpret_cast<uintptr_t>(&collider);
  b2CircleShape circle;
  b2PolygonShape polygon;
  if (collider.corners.size() == 1) {
    circle.m_p = ToBox(placed.front());
    circle.m_radius = radius;
    definition.shape = &circle;
  } else {
    b2Vec2 corners[Collider::mostCorners];
    std::ranges::transform(placed, corners, ToBox);
    float area = 0;  // one that is flattened to a line meets nothing
    for (size_t i = 2; i < placed.size(); i++)
      area += std::abs(b2Cross(corners[i - 1] - corners[0], corners[i] - corners[0]));
    if (area < 1e-4f) return;
    polygon.Set(corners, placed.size());
    definition.shape = &polygon;
  }
  collider.fixture = body->CreateFixture(&definition);
  WakeAround(body);
  if (above) Weigh(*above);
}

/// What touches it already feels its new surface, too.
void PhysicsWorld::Coat(const Collider& collider) {
  b2Fixture* fixture = collider.fixture;
  if (!fixture ||
      (fixture->GetFriction() == collider.friction && fixture->GetRestitution() == collider.bounce))
    return;
  fixture->SetFriction(collider.friction);
  fixture->SetRestitution(collider.bounce);
  for (auto* edge = fixture->GetBody()->GetContactList(); edge; edge = edge->next) {
    edge->contact->ResetFriction();
    edge->contact->ResetRestitution();
  }
}

void PhysicsWorld::Weigh(Body& body) {
  if (body.kind != BodyKind::Dynamic) return;
  b2MassData mass{1, {0, 0}, 1};
  body.body->ResetMassData();
  if (body.body->GetFixtureList() && body.body->GetInertia() > 0) {
    body.body->GetMassData(&mass);
    mass.I /= mass.mass;
    mass.mass = 1;
  }
  body.body->SetMassData(&mass);
}

/// Takes over what code did to the nodes since the last step.
void PhysicsWorld::FollowNodes() {
  for (auto* body = box->world.GetBodyList(); body; body = body->GetNext()) {
    const Node& node = NodeOf(body);
    const Vector2 place = node.WorldPosition().Flat();
    const float angle = Angle(node), turned = std::remainder(angle - body->GetAngle(), 2 * b2_pi);
    if ((place - FromBox(body->GetPosition())).Length() < 1e-4f && std::abs(turned) < 1e-4f)
      continue;
    body->SetTransform(ToBox(place), body->GetAngle() + turned);
    body->SetAwake(true);
    WakeNeighbours(body);
    WakeAround(body);
  }
  for (auto* collider : std::vector(colliders)) {
    Shape(*collider);
    Coat(*collider);
  }
  for (auto* body : bodies) {
    const float unit = Unit(body->node);
    if (body->body->IsFixedRotation() != body->freezesRotation) {
      body->body->SetFixedRotation(body->freezesRotation);
      Weigh(*body);
    }
    body->body->SetGravityScale(body->gravityScale);
    if (body->force == Vector2() && body->torque == 0) continue;
    body->body->ApplyForceToCenter(ToBox(body->force * unit), true);
    body->body->ApplyTorque(body->torque, true);
    body->force = {};
    body->torque = 0;
  }
}

void PhysicsWorld::MoveNodes() {
  for (auto* body : bodies) {
    b2Body& moved = *body->body;
    if (body->kind == BodyKind::Static || !moved.IsAwake()) continue;
    const Vector3 from = body->node.WorldPosition();
    Vector2 to = FromBox(moved.GetPosition());
    Vector2 speed = FromBox(moved.GetLinearVelocity());
    if (body->freezesX) to.x = from.x, speed.x = 0;
    if (body->freezesY) to.y = from.y, speed.y = 0;
    if (body->freezesX || body->freezesY) {
      moved.SetTransform(ToBox(to), moved.GetAngle());
      moved.SetLinearVelocity(ToBox(speed));
    }
    body->node.SetWorldPosition(Vector3(to, from.z));
    const float turned = moved.GetAngle() - Angle(body->node);
    body->node.SetWorldRotation(Quaternion::Euler(0, 0, turned / radian) *
                                body->node.WorldRotation());
  }
}

void PhysicsWorld::Step() {
  if (bodies.empty() && colliders.empty() && meetings.empty()) return;
  FollowNodes();
  box->world.SetGravity(ToBox(gravity));
  box->world.Step(loop.fixedStep, 8, 3);
  MoveNodes();
  Tell(Meetings());
}

/// Box2D reports nothing between two bodies that aren't dynamic, so triggers are looked for here.
std::set<PhysicsWorld::Meeting> PhysicsWorld::Meetings() const {
  std::set<Meeting> now;
  auto meet = [&](Collider* one, Collider* other, bool isTrigger) {
    if (one->number > other->number) std::swap(one, other);
    now.insert({one, other, isTrigger});
  };
  for (auto* contact = box->world.GetContactList(); contact; contact = contact->GetNext())
    if (contact->IsTouching() && !contact->GetFixtureA()->IsSensor() &&
        !contact->GetFixtureB()->IsSensor())
      meet(ColliderOf(contact->GetFixtureA()), ColliderOf(contact->GetFixtureB()), false);
  for (auto* trigger : colliders) {
    if (!trigger->isTrigger || !trigger->fixture) continue;
    for (auto* other : colliders) {
      if (!other->fixture || other == trigger) continue;
      auto *one = trigger->fixture, *two = other->fixture;
      if (one->GetBody() == two->GetBody() || !MayMeet(*trigger, *other)) continue;
      if (b2TestOverlap(one->GetShape(), 0, two->GetShape(), 0, one->GetBody()->GetTransform(),
                        two->GetBody()->GetTransform()))
        meet(trigger, other, true);
    }
  }
  return now;
}

namespace {

template <class Listener>
void TellSide(Collider& side, Collider& other, void (Listener::*what)(Collider&)) {
  std::vector<Listener*> listeners = side.node.FindAll<Listener>();
  auto* body = side.node.FindAbove<Body>();
  if (body && &body->node != &side.node)
    std::ranges::copy(body->node.FindAll<Listener>(), std::back_inserter(listeners));
  for (auto* listener : listeners)
    if (side.Alive()) loop.Call([&] { (listener->*what)(other); });
}

template <class Listener>
void TellBoth(Collider& one, Collider& other, void (Listener::*what)(Collider&)) {
  TellSide(one, other, what);
  TellSide(other, one, what);
}

}  // namespace

void PhysicsWorld::Tell(const std::set<Meeting>& now) {
  const auto before = std::exchange(meetings, now);
  for (auto& [one, other, isTrigger] : before)
    if (!now.contains({one, other, isTrigger})) {
      if (isTrigger)
        TellBoth(*one, *other, &ITrigger::OnTriggerExit);
      else
        TellBoth(*one, *other, &IContact::OnContactExit);
    }
  for (auto& meeting : now) {
    const auto& [one, other, isTrigger] = meeting;
    const bool stays = before.contains(meeting);
    if (isTrigger)
      TellBoth(*one, *other, stays ? &ITrigger::OnTriggerStay : &ITrigger::OnTriggerEnter);
    else
      TellBoth(*one, *other, stays ? &IContact::OnContactStay : &IContact::OnContactEnter);
  }
}

Collider* PhysicsWorld::ColliderAt(Vector2 point) const {
  Collider* front = nullptr;
  for (auto* collider : colliders)
    if (collider->Covers(point) &&
        (!front || collider->node.WorldPosition().z <= front->node.WorldPosition().z))
      front = collider;
  return front;
}

std::vector<RayHit> PhysicsWorld::Cast(Vector2 from, Vector2 direction, float distance) const {
  std::vector<RayHit> hits;
  const float length = direction.Length();
  if (length == 0) return hits;
  const Vector2 to = from + direction * (distance / length);
  for (auto* collider : colliders) {
    b2RayCastOutput hit;
    if (!collider->fixture || !collider->fixture->RayCast(&hit, {ToBox(from), ToBox(to), 1}, 0))
      continue;
    hits.push_back({collider, Mix(from, to, hit.fraction), hit.fraction * distance});
  }
  std::ranges::stable_sort(hits, {}, &RayHit::distance);
  return hits;
}

}  // namespace engine
