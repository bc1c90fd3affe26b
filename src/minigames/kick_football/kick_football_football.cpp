#include "minigames/kick_football/kick_football_football.h"

#include "engine/format.h"
#include "engine/physics.h"
#include "engine/scene.h"
#include "engine/tween.h"

namespace minigames::kick_football {
using engine::Ease;
using engine::Tween;
using engine::Vector2;

void KickFootballFootball::SetCurrentTable(int table) {
  text->text = engine::Format("x{0}", table);
}

void KickFootballFootball::RotateArrow() {
  targetArrow->rotation = engine::Quaternion::Euler(0, 0, -30);
  Tween::Rotation(*targetArrow, {0, 0, 30}, 1.5f).Eases(Ease::Linear).Loops(Tween::forever, true);
}

void KickFootballFootball::LateUpdate() {
  if (!timer->IsPlaying()) return;
  const Vector2 direction = (targetArrow->WorldRotation() * engine::Vector3(0, 1)).Flat();
  const auto hits = node.Home().Physics().Cast(node.WorldPosition().Flat(), direction);
  if (hits.empty()) return;
  if (auto* scorable = hits.front().collider->node.Find<KickFootballScorable>()) Select(*scorable);
}

void KickFootballFootball::Select(KickFootballScorable& scorable) {
  if (currentScorable == &scorable) return;
  if (currentScorable) currentScorable->SetSelected(false);
  currentScorable = &scorable;
  scorable.SetSelected(true);
  audioManager->Play(*audioSelectScorable);
}

void KickFootballFootball::WiggleArrow() {
  Tween::RewindAll(this);
  Tween::PunchScale(*targetArrow, {.4f, .15f, 0}, .5f, {.vibrato = 8}).Named(this);
}

Vector2 KickFootballFootball::Kick() {
  hint->Switch(false);
  Tween::KillAll(targetArrow);
  Tween::Scale(*targetArrow, 0, .1f);
  const Vector2 arrival = currentScorable->node.WorldPosition().Flat() + Vector2{0, 2};
  currentScorable->Goal();
  Tween::Turn(node, {0, 0, 360}, .1f).Eases(Ease::Linear).Loops(Tween::forever);
  Tween::Scale(node, .4f, 1.5f);
  Tween::Jump(node, arrival, 2, 1, 1.5f).Eases(Ease::OutExpo);
  return arrival;
}

engine::Task<void> KickFootballFootball::ResultAnimation(bool isCorrect) {
  if (isCorrect) {
    text->node.Switch(false);
    node.SetWorldPosition(currentScorable->node.WorldPosition());
    sortingGroup->order = 1;
    co_return;
  }
  Tween::KillAll(&node);
  node.scale = {2, 2, 2};
  node.rotation = {};
  node.SetWorldPosition({});
  co_await engine::Delay(.4);
  Tween::Value(node, node.position.y, -20, 2).Eases(Ease::InOutExpo);
}

}  // namespace minigames::kick_football
