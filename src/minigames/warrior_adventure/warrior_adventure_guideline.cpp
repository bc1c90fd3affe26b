#include "minigames/warrior_adventure/warrior_adventure_guideline.h"

#include "engine/random.h"
#include "engine/scene.h"

namespace minigames::warrior_adventure {
using engine::Vector2;

void WarriorAdventureGuideline::Start() {
  controller->onDragStart.Add(this, &WarriorAdventureGuideline::OnStrokeStart);
  controller->onDrag.Add(this, &WarriorAdventureGuideline::OnStroke);
  controller->onPointerUp.Add(this, &WarriorAdventureGuideline::OnStrokeEnd);
}

// ---------------------------------------------------------------- how to begin

void WarriorAdventureGuideline::DrawNotice() {
  drawNotice.emplace();
  Wave(*drawNotice);
}

void WarriorAdventureGuideline::StopNotice() {
  if (!IsNoticeShown()) return;
  points.clear();
  drawNotice->Cancel();
}

engine::Task<void> WarriorAdventureGuideline::Wave(engine::Token cancellation) {
  const Vector2 start = node.WorldPosition().Flat();
  while (true) {
    points.clear();
    for (int i = 1; i <= 10; i++) {
      points.push_back(start + Vector2{i * .2f, engine::random.Float(-.1f, .1f)});
      co_await engine::Delay(.05, cancellation);
    }
  }
}

// ---------------------------------------------------------------- the child draws

void WarriorAdventureGuideline::OnStrokeStart(Vector2 at) {
  if (!drawNotice) return;
  const bool isBeginning = (at - node.WorldPosition().Flat()).Length() <= beginPointDistance;
  if (!isBeginning && IsNoticeShown()) return;
  StopNotice();
  if (isBeginning) {
    points = {at};
    touchBoss = false;
  }
  startDraw = true;
  audioManager->Play(*audioDraw);
}

void WarriorAdventureGuideline::OnStroke(Vector2 at) {
  constexpr float least = .1f, step = .2f;  // from point to point
  constexpr size_t most = 200;
  if (!startDraw || (at - points.back()).Length() < least) return;
  for (Vector2 point : framework::WayBetween(points.back(), at, step, most)) {
    points.push_back(point);
    Touch(point);
  }
}

void WarriorAdventureGuideline::Touch(Vector2 at) {
  const auto* collider = Home().Physics().ColliderAt(at);
  const auto* renderer =
      collider ? collider->node.Find<WarriorAdventureMapItemRenderer>() : nullptr;
  if (!renderer || renderer->targetMapItem == lastTouchItem) return;
  audioManager->Play(*audioTouchItem);
  lastTouchItem = renderer->targetMapItem;
  lastTouchItem->OnTouchFeedback();
  if (dynamic_cast<WarriorAdventureBoss*>(lastTouchItem)) touchBoss = true;
}

void WarriorAdventureGuideline::OnStrokeEnd(Vector2) {
  lastTouchItem = nullptr;
  startDraw = false;
  if (touchBoss && !controller->EndedByItself()) onTouchBoss();
}

}  // namespace minigames::warrior_adventure
