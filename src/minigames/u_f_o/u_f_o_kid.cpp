#include "minigames/u_f_o/u_f_o_kid.h"

#include "engine/canvas.h"
#include "engine/random.h"
#include "engine/rounding.h"

namespace minigames::u_f_o {
using engine::BodyKind;
using engine::Node;
using engine::random;
using engine::Tween;
using engine::Vector2;

void UFOKid::Awake() {
  rb = &node.Need<engine::Body>();
  rb->SetKind(BodyKind::Kinematic);
  xRange = engine::Camera::MainView().ViewportToWorld({1.1f, .5f}).x;
}

void UFOKid::Init(float speed) {
  defaultMoveSpeed = speed;
  Vector2 best;
  float most = -1;
  for (int tries = 0; tries < 20 && most < 1; tries++) {
    const Vector2 place{random.Float(LeftEnd(), RightEnd()), random.Float(minYPos, maxYPos)};
    if (const float room = RoomAt(place); room > most) most = room, best = place;
  }
  node.position = best;
  RefreshSortingOrder();
  direction = random.Integer(-1, 2) == 1 ? 1 : -1;
  SetVisualDirection();
  SetMoveSpeed();
}

void UFOKid::SetMoveSpeed() {
  const float most = .4f + defaultMoveSpeed / 5;
  nowMoveSpeed = defaultMoveSpeed + random.Float(-most, most);
  animator->SetNumber("speed", nowMoveSpeed * .5f);
}

void UFOKid::SetVisualDirection() {
  body->rotation = engine::Quaternion::Euler(0, direction < 1 ? 180 : 0, 0);
}

void UFOKid::RefreshSortingOrder() {
  sortingGroup->order = engine::RoundToEven(node.position.y * -100);
}

// ---------------------------------------------------------------- the walk

float UFOKid::LeftEnd() const {
  return engine::Camera::MainView().ViewportToWorld({0, .5f}).x + .9f;
}

float UFOKid::RightEnd() const { return timerView->node.WorldPosition().x - 2.1f; }

float UFOKid::RoomAt(Vector2 place) const {
  float room = INFINITY;
  for (Node* other : node.Parent()->Children()) {
    if (other == &node || !other->IsOn()) continue;
    const Vector2 away = other->position.Flat() - place;
    room = std::min(
        room, std::max(std::abs(away.x) / elbowRoom.width, std::abs(away.y) / elbowRoom.height));
  }
  return room;
}

bool UFOKid::MayGo(Vector2 step) const {
  const Vector2 from = node.position.Flat();
  const float room = RoomAt(from + step);
  return room >= 1 || room >= RoomAt(from);
}

void UFOKid::Update() {
  if (!canMove) return;
  if (node.position.y - maxYPos > .1f) return rb->SetKind(BodyKind::Dynamic);
  if (IsFalling()) StopFall();
  const float way = nowMoveSpeed * float(engine::loop.delta);
  Drift(way * .3f);
  Walk(way);
  RefreshSortingOrder();
}

void UFOKid::Drift(float way) {
  const float up = nextYPos ? *nextYPos - node.position.y : 0;
  const Vector2 step{0, std::copysign(way, up)};
  if (std::abs(up) > .1f && MayGo(step))
    node.position += step;
  else
    nextYPos = random.Float(minYPos, maxYPos);
}

void UFOKid::Walk(float way) {
  constexpr double patience = .5;  // seconds, before it turns round for somebody again
  const float x = node.position.x;
  const bool isAtEnd = direction > 0 ? x > RightEnd() : x < LeftEnd();
  const bool isFree = MayGo({way * direction, 0});
  if (isAtEnd || (!isFree && engine::loop.time - turned > patience)) {
    direction = -direction;
    turned = engine::loop.time;
    SetMoveSpeed();
    SetVisualDirection();
  }
  if (const Vector2 step{way * direction, 0}; MayGo(step)) node.position += step;
}

// ---------------------------------------------------------------- what the UFO does to it

void UFOKid::StopFall() {
  rb->SetVelocity({});
  rb->SetKind(BodyKind::Kinematic);
}

void UFOKid::AttractByUFO(bool attract) {
  canMove = !attract;
  StopFall();
  animator->SetTrigger(attract ? "attract" : "walk");
  if (attract) return;
  Tween::KillAll(&node);
  Tween::Scale(node, 1, .25f);
}

void UFOKid::Catch() {
  canMove = false;
  Tween::KillAll(&node);
  Tween::Scale(node, 0, .2f);
}

void UFOKid::RunAway() {
  canMove = false;
  animator->SetTrigger("run");
  const float edge = xRange * direction;
  Tween::Value(node, node.position.x, edge, std::abs(node.position.x - edge) / 18)
      .Eases(engine::Ease::Linear)
      .OnComplete([this] { node.Switch(false); });
  StopFall();
  if (node.position.y > maxYPos)
    Tween::Value(node, node.position.y, maxYPos, .2f).Eases(engine::Ease::InQuad);
}

}  // namespace minigames::u_f_o
