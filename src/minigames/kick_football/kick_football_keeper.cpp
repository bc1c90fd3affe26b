#include "minigames/kick_football/kick_football_keeper.h"

namespace minigames::kick_football {
using engine::Tween;
using engine::Vector2;
using engine::Vector3;

float KickFootballKeeper::Height() const {
  return std::abs(node.WorldPosition().y - shadow->WorldPosition().y);
}

void KickFootballKeeper::Awake() {
  defaultPosition = node.WorldPosition();
  shadowDefaultYDist = Height();
}

void KickFootballKeeper::LateUpdate() {
  shadow->SetWorldPosition({node.WorldPosition().x, shadow->WorldPosition().y});
  const float size = std::max(0.f, 1 - .5f * (Height() - shadowDefaultYDist));
  shadow->scale = {size, size, size};
}

engine::Task<void> KickFootballKeeper::SaveBall(Vector2 pos) {
  animator->SetTrigger("save");
  co_await engine::Delay(.15);
  const Vector2 way = pos - node.WorldPosition().Flat();
  const float lean = std::atan2(way.x, way.y) / engine::radian / -1.5f;
  const Vector3 up = node.WorldRotation() * Vector3(0, 1);
  Tween::WorldRotation(node, {0, 0, lean}, .2f);
  Tween::WorldPosition(node, pos - up.Flat() * 3, 1.5f).Eases(engine::Ease::Linear);
}

void KickFootballKeeper::ResultAnimation(bool isCorrect) {
  Tween::KillAll(&node);
  node.position = defaultPosition.Flat();
  node.rotation = {};
  animator->SetTrigger(isCorrect ? "win" : "lose");
}

}  // namespace minigames::kick_football
