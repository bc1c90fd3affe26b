#include "minigames/crossy_ramen/jump_platform.h"

#include "engine/random.h"

namespace minigames::crossy_ramen {
using engine::Tween;

void JumpPlatform::SetupInfos(JumpPlatform& next, float dist, int direction, float speed) {
  nextPlatform = &next;
  outOfScreenPos = 2 * dist;
  xDist = dist;
  moveDirection = direction;
  moveSpeed = speed;
  if (!collider->IsOn()) return;
  spriteRenderer->SetSprite(engine::random.Element(visualSprites));
  soupFloating->rotation = engine::Quaternion::Euler(0, direction < 0 ? 0 : 180, 0);
}

void JumpPlatform::Update() {
  if (!canMove) return;
  auto& place = node.position;
  place.x += Drift() * float(engine::loop.delta);
  const float x = node.WorldPosition().x;
  if (std::abs(x) > outOfScreenPos && x * moveDirection > 0)
    place = {nextPlatform->node.position.x - moveDirection * xDist, place.y, 0};
}

void JumpPlatform::Disable() {
  collider->SetEnabled(false);
  spriteRenderer->SetEnabled(false);
  soupFloating->Switch(false);
  textValue->text.clear();
}

void JumpPlatform::PlayerStationed(bool stationed) {
  sortingGroup->order = stationed ? 9 : 0;
  const float size = stationed ? .7f : 1;
  Tween::Scale(textValue->node, {size, size, 1}, .1f);
  // Below whoever stands on it, who would hide it.
  Tween::Value(textValue->node, textValue->node.position.y, stationed ? -1.05f : 0, .1f);
  if (stationed) animator->SetTrigger("stationed");
}

void JumpPlatform::HideText() { Tween::Scale(textValue->node, 0, .2f); }

void JumpPlatform::Splash(float duration) {
  canMove = false;
  textValue->node.SetParent(*node.Parent());
  soupFloating->Switch(false);
  spriteRenderer->surface = node.WorldPosition().y - .4f;
  Tween::Value(node, node.position.y, -4, duration);
}

// ---------------------------------------------------------------- the row

void PlatformGroup::Add(JumpPlatform& platform) {
  platform.node.SetParent(*parent);
  platforms.push_back(&platform);
}

void PlatformGroup::InitPlatforms(int direction, float xDist, float speed) {
  const size_t count = platforms.size();
  for (size_t i = 0; i < count; i++)
    platforms[i]->SetupInfos(*platforms[(direction < 0 ? i + count - 1 : i + 1) % count], xDist,
                             direction, speed);
}

void PlatformGroup::Move(bool move) {
  for (auto* platform : platforms) platform->StartMove(move);
}

}  // namespace minigames::crossy_ramen
