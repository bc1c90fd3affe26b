#include "minigames/splat_things/minion.h"

#include "engine/random.h"

namespace minigames::splat_things {
using engine::random;
using engine::Vector2;

// ---------------------------------------------------------------- walking

Vector2 MinionTrajectory::GetRandomPos() const {
  return {random.Float(-maxXPos, maxXPos + 1), random.Float(minYPos, maxYPos + 1)};
}

void MinionTrajectory::Awake() {
  place = GetRandomPos() * .85f;
  speedVariation = random.Float(-speedVariationAmplitude, speedVariationAmplitude);
  targetPosition = GetRandomPos();
  node.position = place / engine::Picture::perWorldUnit;
}

void MinionTrajectory::Update() {
  if (!canMove) return;
  if ((targetPosition - place).Length() < 1) targetPosition = GetRandomPos();
  const Vector2 way = targetPosition - place;
  if (way.x != 0) Face(way.x < 0);
  const float step = (speed + speedVariation) * float(engine::loop.delta);
  place = way.Length() <= step ? targetPosition : place + way * (step / way.Length());
  const Vector2 aside = Sidestep();
  place = place + aside * step;
  const bool isBarred = aside.x * way.x + aside.y * way.y < -.8f * way.Length();
  if (isBarred && random.Chance(3 * float(engine::loop.delta)))  // sooner or later it turns round
    targetPosition = GetRandomPos();
  place = {std::clamp(place.x, -maxXPos, maxXPos), std::clamp(place.y, minYPos, maxYPos)};
  node.position = place / engine::Picture::perWorldUnit;
}

/// In steps. They walk round each other: whoever is hidden can't be read, and whoever stands before
/// it is hit instead.
Vector2 MinionTrajectory::Sidestep() const {
  Vector2 aside;
  for (const auto* child : node.Parent()->Children()) {
    const auto* other = child->Find<MinionTrajectory>();
    if (!other || other == this || !other->canMove) continue;
    const Vector2 way = place - other->place;
    const float far = Vector2{way.x / room.width, way.y / room.height}.Length();
    if (far < 1 && way != Vector2())
      aside = aside + (way + Vector2{way.y, -way.x} * .5f) * (6 * (1 - far) / way.Length());
  }
  return aside;
}

void MinionTrajectory::Face(bool left) {
  childrenRectTransform->rotation =
      engine::Quaternion::Euler(0, left == invertDirectionSwitch ? 0 : 180, 0);
  textValue->SetWorldRotation({});
}

// ---------------------------------------------------------------- its end

void Minion::OnPointerDown(const engine::PointerEvent&) {
  if (isDead) return;
  Death(true);
  onMinionSelect(isIntruder, value);
}

void Minion::Death(bool fearBeforeDeath) {
  isDead = true;
  trajectory->EnableMovement(false);
  EnableCollider(false);
  onMinionDeath(fearBeforeDeath);
}

void Minion::Lose() {
  trajectory->EnableMovement(false);
  EnableCollider(false);
  onMinionLose();
}

void Minion::Victory(const engine::Sprite* winSprite) {
  trajectory->EnableMovement(false);
  onMinionVictory(winSprite);
}

}  // namespace minigames::splat_things
