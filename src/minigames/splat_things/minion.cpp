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
  node.position = place / engine::Picture::perWorldUnit;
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
