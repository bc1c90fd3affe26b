#include "engine/physics.h"

#include <box2d/box2d.h>

#include "engine/canvas.h"
#include "engine/errors.h"
#include "engine/scene.h"
#include "engine/tween.h"

namespace engine {
namespace {

// Box2D ends the whole program over numbers that are none or too large, so none gets there.

/// Speeds, forces and surfaces.
float Bounded(float number) {
  constexpr float most = 1e4f;
  return std::isnan(number) ? 0 : std::clamp(number, -most, most);
}
b2Vec2 Bounded(Vector2 vector) { return {Bounded(vector.x), Bounded(vector.y)}; }

constexpr float farthest = 1e6f;  // from the middle of the world
constexpr float largest = 1e5f;
constexpr float flat = .01f;

b2Vec2 ToBox(Vector2 vector) { return {vector.x, vector.y}; }
Vector2 FromBox(b2Vec2 vector) { return {vector.x, vector.y}; }

/// For speeds and forces that a caller hands over.
void NeedNumber(const Node& node, float number) {
  if (!std::isfinite(number))
    throw ArgumentException("\"" + node.name + "\" gets a speed or force that is no number");
}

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

/// What is below it can't move: its place there would be lost.
bool IsFlattened(const Node* node) {
  const Vector3 scale = node ? node->WorldScale() : Vector3(1, 1);
  return std::min(std::abs(scale.x), std::abs(scale.y)) < 1e-5f;
}

b2BodyType Type(BodyKind kind) {
  constexpr b2BodyType types[] = {b2_staticBody, b2_kinematicBody, b2_dynamicBody};
  return types[int(kind)];
}

const Node& NodeOf(const b2Body& body) {
  return reinterpret_cast<Component*>(const_cast<b2Body&>(body).GetUserData().pointer)->node;
}

Collider* ColliderOf(b2Fixture* fixture) {
  return reinterpret_cast<Collider*>(fixture->GetUserData().pointer);
}

/// From the longest line between two corners to the corner farthest from it.
float Thickness(const std::vector<Vector2>& placed) {
  if (placed.size() == 2) return placed[1].x;
  Vector2 start, line;
  for (Vector2 one : placed)
    for (Vector2 other : placed)
      if ((other - one).Length() > line.Length()) start = one, line = other - one;
  float thickness = 0;
  for (Vector2 corner : placed)
    thickness = std::max(thickness, std::abs(b2Cross(ToBox(line), ToBox(corner - start))));
  return thickness / std::max(line.Length(), flat);
}

void Remove(b2Body*& body) {
  if (auto* removed = std::exchange(body, nullptr)) removed->GetWorld()->DestroyBody(removed);
}

/// Calls for whatever may touch the fixture.
template <class Call>
void ForAllAround(b2Fixture& fixture, Call call) {
  struct Query : b2QueryCallback {
    explicit Query(Call call) : call(std::move(call)) {}
    bool ReportFixture(b2Fixture* found) override {
      call(*found);
      return true;
    }
    Call call;
  } query(std::move(call));
  fixture.GetBody()->GetWorld()->QueryAABB(&query, fixture.GetAABB(0));
}

/// What sleeps beside something that came would not notice.
void WakeAround(b2Fixture& fixture) {
  if (fixture.IsSensor()) return;
  ForAllAround(fixture, [](b2Fixture& other) { other.GetBody()->SetAwake(true); });
}

}  // namespace

// ---------------------------------------------------------------- bodies

void Body::SetKind(BodyKind to) {
  kind = to;
  isWeighed = false;
  if (body) body->SetType(Type(kind));
}

Vector2 Body::Velocity() const {
  return body ? FromBox(body->GetLinearVelocity()) / Unit(node) : velocity;
}

void Body::SetVelocity(Vector2 to) {
  NeedNumber(node, to.x + to.y);
  velocity = to;
  if (body) body->SetLinearVelocity(Bounded(to * Unit(node)));
}

float Body::AngularVelocity() const {
  return body ? body->GetAngularVelocity() / radian : angularVelocity;
}

void Body::SetAngularVelocity(float to) {
  NeedNumber(node, to);
  angularVelocity = to;
  if (body) body->SetAngularVelocity(Bounded(to * radian));
}

void Body::AddForce(Vector2 more) {
  NeedNumber(node, more.x + more.y);
  force += more;
}

void Body::AddTorque(float more) {
  NeedNumber(node, more);
  torque += more;
}

void Body::AddImpulse(Vector2 impulse) { SetVelocity(Velocity() + impulse); }

void Body::OnEnable() {
  auto& physics = Home().Physics();
  body = physics.AddBody(*this, kind);
  isWeighed = false;
  physics.bodies.push_back(this);
  SetVelocity(velocity);
  SetAngularVelocity(angularVelocity);
}

void Body::OnDisable() {
  velocity = Velocity();
  angularVelocity = AngularVelocity();
  auto& physics = Home().Physics();
  for (auto* fixture = body->GetFixtureList(); fixture; fixture = fixture->GetNext())
    ColliderOf(fixture)->fixture = nullptr;  // goes with the body
  Remove(body);
  std::erase(physics.bodies, this);
}

void SmoothMotion::Remember() {
  position = node.Parent()->WorldPosition();
  rotation = node.Parent()->WorldRotation();
}

void SmoothMotion::LateUpdate() {
  const Node& body = *node.Parent();
  // No body gets farther in a step: this one was put elsewhere.
  if ((body.WorldPosition() - position).Length() > 1.01f * b2_maxTranslation) Remember();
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
  ignored.insert(other.number);
  other.ignored.insert(number);
  if (fixture) fixture->Refilter();
}

bool Collider::Covers(Vector2 point) {
  if (!IsOn()) return false;
  if (owner && owner->body) Home().Physics().Follow(*owner->body);
  Home().Physics().Shape(*this);
  return fixture && fixture->TestPoint(ToBox(point));
}

void Collider::OnEnable() { Home().Physics().colliders.push_back(this); }

void Collider::OnDisable() {
  auto& physics = Home().Physics();
  std::erase(physics.colliders, this);
  physics.KeepForExits(*this);
  physics.Strip(*this);
  Remove(own);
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
  for (std::pair pair : {std::pair(one, other), std::pair(other, one)})
    if (ignores)
      ignoredLayers.insert(pair);
    else
      ignoredLayers.erase(pair);
  for (auto* collider : colliders)
    if (collider->fixture) collider->fixture->Refilter();
}

bool PhysicsWorld::MayMeet(const Collider& one, const Collider& other) const {
  return !ignoredLayers.contains({one.node.layer, other.node.layer}) &&
         !one.ignored.contains(other.number);
}

b2Body* PhysicsWorld::AddBody(Component& owner, BodyKind kind) {
  b2BodyDef definition;
  definition.type = Type(kind);
  definition.userData.pointer = reinterpret_cast<uintptr_t>(&owner);
  return box->world.CreateBody(&definition);
}

/// Takes over what code did to the nodes since the last step.
void PhysicsWorld::FollowNodes() {
  // Whoever reads the log may make more of them.
  for (size_t i = 0; i < bodies.size(); i++) Follow(*bodies[i]->body);
  for (size_t i = 0; i < colliders.size(); i++) Shape(*colliders[i]);
}

/// Brings a body to its node. It is off while that is nowhere.
void PhysicsWorld::Follow(b2Body& body) {
  const Node& node = NodeOf(body);
  const Vector2 place = node.WorldPosition().Flat();
  const float angle = Angle(node);
  const bool isSomewhere = place.Length() < farthest && std::isfinite(angle);
  const bool takesPart = isSomewhere && !IsFlattened(node.Parent()), tookPart = body.IsEnabled();
  if (takesPart != tookPart) body.SetEnabled(takesPart);
  if (!isSomewhere && tookPart) LogError("\"" + node.name + "\" is nowhere: at " + ToText(place));
  if (!takesPart) return;

  const float turned = std::remainder(angle - body.GetAngle(), 2 * b2_pi);
  const float tolerance = 1e-4f + 1e-6f * place.Length();  // for what rounding does
  if ((place - FromBox(body.GetPosition())).Length() < tolerance && std::abs(turned) < 1e-4f)
    return;
  body.SetTransform(ToBox(place), body.GetAngle() + turned);
  body.SetAwake(true);
  for (auto* edge = body.GetContactList(); edge; edge = edge->next) edge->other->SetAwake(true);
  for (auto* fixture = body.GetFixtureList(); fixture; fixture = fixture->GetNext())
    WakeAround(*fixture);
}

/// Its corners, as the body sees them. After that of a circle comes {radius, 0}.
std::vector<Vector2> PhysicsWorld::Place(const Collider& collider, const b2Body& body) {
  const Matrix world = collider.node.World();
  const Node& carrier = NodeOf(body);
  const Vector3 middle =
      &carrier == &collider.node ? Vector3() : world.Position() - carrier.WorldPosition();
  const b2Rot turn(body.GetAngle());
  std::vector<Vector2> placed;
  for (Vector2 corner : collider.corners)
    placed.push_back(FromBox(b2MulT(turn, ToBox((middle + world.ApplyDirection(corner)).Flat()))));
  if (placed.size() == 1) {
    const float across = world.ApplyDirection({collider.radius, 0}).Flat().Length();
    const float up = world.ApplyDirection({0, collider.radius}).Flat().Length();
    placed.push_back({std::min(across, up), 0});
  }
  return placed;
}

/// Gives its body the collider's part of the shape, anew where anything about it changed.
void PhysicsWorld::Shape(Collider& collider) {
  Body* above = collider.node.FindAbove<Body>();
  if (above != collider.owner) Strip(collider);
  collider.owner = above;
  if (above) Remove(collider.own);
  if (!above && !collider.own) collider.own = AddBody(collider, BodyKind::Static);
  if (collider.own) Follow(*collider.own);
  b2Body* body = above ? above->body : collider.own;
  if (!body || !body->IsEnabled()) return Strip(collider);

  auto placed = Place(collider, *body);
  const auto isAlike = [](Vector2 one, Vector2 other) {
    return (one - other).Length() < 2e-4f + 2e-6f * one.Length();
  };
  if (collider.fixture && collider.isTrigger == collider.fixture->IsSensor() &&
      std::ranges::equal(placed, collider.placed, isAlike))
    return;
  Strip(collider);

  float reach = 0;
  for (Vector2 corner : placed) reach += corner.Length();
  const bool wasBeyondMeasure = std::exchange(collider.isBeyondMeasure, !(reach < largest));
  if (collider.isBeyondMeasure && !wasBeyondMeasure)
    LogError("The collider of \"" + collider.node.name + "\" is beyond measure");
  if (collider.isBeyondMeasure || Thickness(placed) < flat + 1e-6f * reach) return;

  b2FixtureDef definition;
  definition.isSensor = collider.isTrigger;
  definition.userData.pointer = reinterpret_cast<uintptr_t>(&collider);
  b2CircleShape circle;
  b2PolygonShape polygon;
  if (collider.corners.size() == 1) {
    circle.m_p = ToBox(placed[0]);
    circle.m_radius = placed[1].x;
    definition.shape = &circle;
  } else {
    b2Vec2 corners[Collider::mostCorners];
    std::ranges::transform(placed, corners, ToBox);
    polygon.Set(corners, placed.size());
    definition.shape = &polygon;
  }
  collider.placed = std::move(placed);
  collider.fixture = body->CreateFixture(&definition);
  if (above) above->isWeighed = false;
  WakeAround(*collider.fixture);
}

void PhysicsWorld::Strip(Collider& collider) {
  if (!collider.fixture) return;
  if (collider.owner) collider.owner->isWeighed = false;
  collider.fixture->GetBody()->DestroyFixture(std::exchange(collider.fixture, nullptr));
}

/// What touches it already feels its new surface, too.
void PhysicsWorld::Coat(const Collider& collider) {
  b2Fixture* fixture = collider.fixture;
  const float friction = std::max(0.f, Bounded(collider.friction));
  const float bounce = std::max(0.f, Bounded(collider.bounce));
  if (!fixture || (fixture->GetFriction() == friction && fixture->GetRestitution() == bounce))
    return;
  fixture->SetFriction(friction);
  fixture->SetRestitution(bounce);
  for (auto* edge = fixture->GetBody()->GetContactList(); edge; edge = edge->next) {
    edge->contact->ResetFriction();
    edge->contact->ResetRestitution();
  }
}

/// All weigh the same. The shape says only how that is spread.
void PhysicsWorld::Weigh(Body& body) {
  b2MassData whole{0, {0, 0}, 0};
  for (auto* fixture = body.body->GetFixtureList(); fixture; fixture = fixture->GetNext()) {
    b2MassData part;
    fixture->GetShape()->ComputeMass(&part, 1);
    whole.mass += part.mass;
    whole.center += part.mass * part.center;
    whole.I += part.I;
  }
  if (whole.mass > 0) {
    whole.center *= 1 / whole.mass;
    // Rounding must not make it lighter than a point at its middle.
    const float least = whole.center.LengthSquared() * 1.0001f + 1e-6f;
    whole.I = std::max(whole.I / whole.mass, least);
  } else {
    whole.I = 1;
  }
  whole.mass = 1;
  body.body->SetMassData(&whole);
  body.isWeighed = true;
}

/// Hands over what the next step needs to know.
void PhysicsWorld::Push(Body& body) {
  b2Body& pushed = *body.body;
  if (pushed.IsFixedRotation() != body.freezesRotation) {
    pushed.SetFixedRotation(body.freezesRotation);
    body.isWeighed = false;
  }
  if (!body.isWeighed) Weigh(body);
  pushed.SetGravityScale(Bounded(body.gravityScale));
  pushed.SetLinearDamping(std::max(0.f, Bounded(body.damping)));
  pushed.SetAngularDamping(std::max(0.f, Bounded(body.damping)));
  if (body.force == Vector2() && body.torque == 0) return;
  pushed.ApplyForceToCenter(Bounded(body.force * Unit(body.node)), true);
  pushed.ApplyTorque(Bounded(body.torque), true);
  body.force = {};
  body.torque = 0;
}

void PhysicsWorld::MoveNodes() {
  for (auto* body : bodies) {
    b2Body& moved = *body->body;
    if (body->kind == BodyKind::Static || !moved.IsAwake() || !moved.IsEnabled()) continue;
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
  for (auto* collider : colliders) Coat(*collider);
  for (auto* body : bodies) Push(*body);
  box->world.SetGravity(Bounded(gravity));
  box->world.Step(loop.fixedStep, 8, 3);
  MoveNodes();
  Tell(FindMeetings());
}

/// Box2D reports nothing between two bodies that aren't dynamic, so triggers are looked for here.
PhysicsWorld::Meetings PhysicsWorld::FindMeetings() {
  Meetings now;
  const auto meet = [&](b2Fixture& first, b2Fixture& second, bool isTrigger) {
    Collider *one = ColliderOf(&first), *other = ColliderOf(&second);
    if (one->number > other->number) std::swap(one, other);
    now.push_back({one, other, isTrigger});
  };
  for (auto* contact = box->world.GetContactList(); contact; contact = contact->GetNext()) {
    auto *one = contact->GetFixtureA(), *other = contact->GetFixtureB();
    if (contact->IsTouching() && !one->IsSensor() && !other->IsSensor()) meet(*one, *other, false);
  }
  for (auto* collider : colliders) {
    b2Fixture* trigger = collider->fixture;
    if (!trigger || !trigger->IsSensor()) continue;
    ForAllAround(*trigger, [&](b2Fixture& other) {
      b2Body &one = *trigger->GetBody(), &two = *other.GetBody();
      if (&one != &two && MayMeet(*collider, *ColliderOf(&other)) &&
          b2TestOverlap(trigger->GetShape(), 0, other.GetShape(), 0, one.GetTransform(),
                        two.GetTransform()))
        meet(*trigger, other, true);
    });
  }
  std::sort(now.begin(), now.end());
  const auto isSame = [](const Meeting& one, const Meeting& other) { return !(one < other); };
  now.erase(std::unique(now.begin(), now.end(), isSame), now.end());  // two triggers, for one
  return now;
}

/// Who goes while it touches something is spoken of once more, after the next step.
void PhysicsWorld::KeepForExits(const Collider& collider) {
  const auto isHere = [&](auto& met) { return met.one == &collider || met.other == &collider; };
  if (std::ranges::none_of(meetings, isHere)) return;
  leaving.push_back(collider.node.weak_from_this().lock());
  for (auto* component : collider.node.FindAll<Component>())
    leaving.push_back(component->weak_from_this().lock());
}

namespace {

template <class Listener>
void TellSide(Collider& side, Collider& other, void (Listener::*what)(Collider&)) {
  if (!side.Alive()) return;
  std::vector<Listener*> listeners = side.node.FindAll<Listener>();
  auto* body = side.node.FindAbove<Body>();
  if (body && &body->node != &side.node)
    std::ranges::copy(body->node.FindAll<Listener>(), std::back_inserter(listeners));
  for (auto* listener : listeners) loop.Call([&] { (listener->*what)(other); });
}

template <class Listener>
void TellBoth(Collider& one, Collider& other, void (Listener::*what)(Collider&)) {
  TellSide(one, other, what);
  TellSide(other, one, what);
}

}  // namespace

void PhysicsWorld::Tell(Meetings now) {
  const auto kept = std::exchange(leaving, {});
  const auto before = std::exchange(meetings, now);
  const auto isIn = [](const Meetings& list, const Meeting& meeting) {
    return std::binary_search(list.begin(), list.end(), meeting);
  };
  for (auto& meeting : before) {
    if (isIn(now, meeting)) continue;
    const auto& [one, other, isTrigger] = meeting;
    if (isTrigger)
      TellBoth(*one, *other, &ITrigger::OnTriggerExit);
    else
      TellBoth(*one, *other, &IContact::OnContactExit);
  }
  for (auto& meeting : now) {
    const auto& [one, other, isTrigger] = meeting;
    const bool stays = isIn(before, meeting);
    if (isTrigger)
      TellBoth(*one, *other, stays ? &ITrigger::OnTriggerStay : &ITrigger::OnTriggerEnter);
    else
      TellBoth(*one, *other, stays ? &IContact::OnContactStay : &IContact::OnContactEnter);
  }
}

Collider* PhysicsWorld::ColliderAt(Vector2 point) {
  FollowNodes();
  Collider* front = nullptr;
  for (auto* collider : colliders)
    if (collider->fixture && collider->fixture->TestPoint(ToBox(point)) &&
        (!front || collider->node.WorldPosition().z <= front->node.WorldPosition().z))
      front = collider;
  return front;
}

std::vector<RayHit> PhysicsWorld::Cast(Vector2 from, Vector2 direction, float distance) {
  FollowNodes();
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
