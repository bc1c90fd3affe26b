#include "minigames/gumball_machine/gumball_machine.h"

#include "engine/random.h"
#include "engine/tween.h"
#include "minigames/framework/answer_generator.h"
#include "minigames/framework/geometry_tools.h"
#include "minigames/gumball_machine/gumball_machine_sounds.h"

namespace minigames::gumball_machine {
using engine::BodyKind;
using engine::random;
using engine::Vector2;
using framework::AngleTools;

// ---------------------------------------------------------------- a gumball

void Gumball::Awake() { image->color = random.Element(gumballColors); }

void Gumball::Drop(const std::vector<engine::Collider*>& machine) {
  canDrag = true;
  rb->AddForce({float(random.Integer(-30, 30)), 200});
  for (auto* part : machine) collider->Ignore(*part);
}

void Gumball::DragStart() {
  rb->SetKind(BodyKind::Kinematic);
  rb->SetVelocity({});
  rb->SetAngularVelocity(0);
}

void Gumball::DragEnd(bool canBeEaten) {
  rb->SetKind(BodyKind::Dynamic);
  canBeEatUntil = canBeEaten ? engine::loop.time + engine::Loop::longestFrame : 0;
}

void Gumball::OnTriggerStay(engine::Collider& other) {
  if (engine::loop.time > canBeEatUntil) return;  // the longest frame takes just as long
  auto* kid = other.node.Find<GumballMachineKid>();
  if (!kid) return;
  kid->Eat(*this);
  Kill();
}

void Gumball::Kill() {
  canBeEatUntil = 0;
  canDrag = false;
  collider->SetEnabled(false);
  DragStart();
  engine::Tween::Scale(node, 0, .2f).OnComplete([this] { Destroy(node); });
}

// ---------------------------------------------------------------- the machine

engine::Task<void> GumballMachine::Init(std::vector<int> values) {
  for (auto* gumball : gumballs) Destroy(gumball->node);
  gumballs.clear();
  for (int value : values) {
    co_await engine::Delay(.15);
    auto& gumball = engine::Instantiate(gumballPrefab, *gumballMachineParent);
    gumball.Init(value);
    gumball.node.position = {random.Float(-.5f, .5f), random.Float(.5f, 1)};
    gumballs.push_back(&gumball);
    audio->Play(*GetGumballMachineSounds().clack);
  }
  framework::AnswerGenerator::Shuffle(gumballs);
}

void GumballMachine::DropGumball() {
  const auto next = std::ranges::find(gumballs, false, &Gumball::CanDrag);
  if (next == gumballs.end()) return;
  (*next)->node.SetParent(*gumballOutsideParent);
  (*next)->node.SetWorldPosition(gumballOutPoint->WorldPosition());
  (*next)->Drop(machineColliders);
  audio->Play(*GetGumballMachineSounds().pop);
}

// ---------------------------------------------------------------- its crank

/// Anticlockwise from the top.
float GumballMachineSwitch::AngleTo(Vector2 position) const {
  const Vector2 way = position - node.WorldPosition().Flat();
  return std::atan2(way.y, way.x) / engine::radian - 90;
}

float GumballMachineSwitch::Rotation() const {
  return AngleTools::To360Degree(node.WorldRotation().EulerAngles().z);
}

void GumballMachineSwitch::StartTurn(Vector2 position) {
  zOffset = AngleTo(position) - Rotation();
  isTurning = true;
}

void GumballMachineSwitch::Turn(Vector2 position) {
  if (!isTurning) return;
  const float current = Rotation();
  // Clockwise, from where it is to where the finger wants it.
  const float step = std::fmod(current - AngleTo(position) + zOffset + 1080, 360.f);
  if (step < 20 && current - step < 10 && !turnEnds) {
    Reset();
    turnEnds = engine::loop.time + .1;
  } else if (step > 0 && step < 20) {
    node.SetWorldRotation(engine::Quaternion::Euler(0, 0, current - step));
    onTurn();
  } else if (step < 180) {
    StartTurn(position);  // the finger was too quick, and is followed from here
  }
}

void GumballMachineSwitch::Update() {
  if (!turnEnds || engine::loop.time < turnEnds) return;
  turnEnds = 0;
  audio->Play(*GetGumballMachineSounds().crank);
  if (++turnCount < needTurnCount) return;
  turnCount = 0;
  gumballMachine->DropGumball();
}

}  // namespace minigames::gumball_machine
