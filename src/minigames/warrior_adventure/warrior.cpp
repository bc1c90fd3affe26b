#include "minigames/warrior_adventure/warrior.h"

namespace minigames::warrior_adventure {
using engine::Ease;
using engine::Task;
using engine::Tween;
using engine::Vector2;

Task<void> Warrior::Init(WorldType world) {
  this->world = world;
  animator->SetTruth("fantasy", world == WorldType::Fantasy);
  Walk();
  const float start = startBuilding->node.WorldPosition().x + .1f;
  co_await Tween::Value(node, node.position.x, start, .5f).Eases(Ease::Linear);
  animator->SetTrigger("idle");
  StopMove();
}

void Warrior::Walk() {
  animator->SetTrigger("walk");
  fxWalk->Play();
}

Task<void> Warrior::StartMove() {
  audioManager->Play(*audioWalk, {}, Gone());
  Walk();
  const auto& points = guideline->Points();
  float length = 0;
  for (size_t i = 1; i < points.size(); i++) length += (points[i] - points[i - 1]).Length();
  const float speed = std::max(moveSpeed, length / longestWalk);
  Tween way = Tween::Sequence(node);
  Vector2 at = node.WorldPosition().Flat();
  for (size_t i = 0; points.size() > 1 && i < points.size(); i++) {
    const float distance = (points[i] - at).Length();
    if (distance < .1f && i + 1 < points.size()) continue;
    way.Append(Tween::WorldPosition(node, points[i], distance / speed).Eases(Ease::Linear));
    at = points[i];
  }
  co_await way;
  if (!way.IsComplete()) co_return;  // something stopped him
  co_await engine::Delay(.1);
  if (!collider->Enabled()) co_return;
  collider->SetEnabled(false);
  onTouchBoss(nullptr);
}

void Warrior::StopMove() {
  audioManager->Stop(*audioWalk);
  fxWalk->Stop();
  Tween::KillAll(&node);
}

void Warrior::OnTriggerEnter(engine::Collider& other) {
  auto* renderer = other.node.Find<WarriorAdventureMapItemRenderer>();
  if (!renderer) return;
  if (renderer == bossRenderer) {
    collider->SetEnabled(false);
    onTouchBoss(dynamic_cast<WarriorAdventureBoss*>(renderer->targetMapItem));
  } else if (auto* building = dynamic_cast<WarriorAdventureBuilding*>(renderer->targetMapItem)) {
    onTouchBuilding(*building);
    passedBuilding.push_back(building);
  }
}

// ---------------------------------------------------------------- how it ends

Task<void> Warrior::SuccessFeedback() {
  auto& boss = dynamic_cast<WarriorAdventureBoss&>(*bossRenderer->targetMapItem);
  StopMove();
  const auto [width, height] = bossRenderer->WorldSize();
  const engine::Vector3 middle = bossRenderer->node.WorldPosition();
  const float offset = world == WorldType::Fantasy ? .3f : -.2f;
  co_await Tween::WorldPosition(node, middle + engine::Vector3{offset - width, -height / 2}, .2f);
  audioManager->Play(*audioWin);
  animator->SetTrigger("win");
  if (world == WorldType::Fantasy) {
    boss.Prick();
    co_await engine::Delay(.35);
    boss.FlyAway();
  } else {
    boss.Dance();
    fxRich->Play();
  }
  startBuilding->WinAnimation();
  for (auto* building : passedBuilding) building->WinAnimation();
}

void Warrior::FailedFeedback() {
  StopMove();
  audioManager->Play(*audioLose);
  animator->SetTrigger("lose");
}

}  // namespace minigames::warrior_adventure
