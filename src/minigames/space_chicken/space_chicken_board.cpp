#include "minigames/space_chicken/space_chicken_board.h"

#include "engine/random.h"
#include "minigames/space_chicken/space_chicken_sounds.h"

namespace minigames::space_chicken {
using engine::Ease;
using engine::random;
using engine::Tween;
using engine::Vector3;

// ---------------------------------------------------------------- a rocket

void SpaceChickenRocketPlace::ShowRocket(bool show) {
  Tween::Scale(*rocket, show ? 1 : 0, .2f).Eases(Ease::OutBack);
}

void SpaceChickenRocketPlace::EnterChicken(SpaceChicken& chicken) {
  chicken.EnterRocket(*rocketInside, {0, 6});
  Tween::PunchScale(*rocket, {.5f, .5f, 0}, .15f, {});
}

void SpaceChickenRocketPlace::LaunchRocket() {
  picture->isFlying = true;
  Tween::ShakePosition(*rocket, {1.5f, 1.5f, 0}, 1, {.vibrato = 40, .fadesOut = false})
      .Loops(Tween::forever);
}

void SpaceChickenRocketPlace::LaunchRocketFailed() {
  picture->isFlying = true;
  RocketRandomRotate();
  RocketRandomMove();
}

void SpaceChickenRocketPlace::RocketRandomRotate() {
  const float degrees = random.Integer(90, 130) * (random.Integer(-1, 2) < 0 ? -1.f : 1.f);
  Tween::Turn(*rocket, {0, 0, degrees}, .1f).Eases(Ease::Linear).OnComplete([this] {
    RocketRandomRotate();
  });
}

void SpaceChickenRocketPlace::RocketRandomMove() {
  const Vector3 up = rocket->WorldRotation() * Vector3(0, .8f);
  Tween::WorldPosition(*rocket, rocket->WorldPosition() + up, .05f)
      .Eases(Ease::Linear)
      .OnComplete([this] { RocketRandomMove(); });
}

// ---------------------------------------------------------------- the handle

void SpaceChickenBoardHandle::OnDragAwaited(const engine::PointerEvent& event) {
  grabbedAt = engine::Camera::MainView().ScreenToWorld(event.position).x - node.WorldPosition().x;
}

void SpaceChickenBoardHandle::OnDragBegin(const engine::PointerEvent&) { Tween::KillAll(&node); }

void SpaceChickenBoardHandle::OnDrag(const engine::PointerEvent& event) {
  if (!timer->IsPlaying()) return;
  const Vector3 pointer = engine::Camera::MainView().ScreenToWorld(event.position);
  const Vector3 place = node.WorldPosition();
  node.SetWorldPosition({pointer.x - grabbedAt, place.y, place.z});
  node.position.x = std::clamp(node.position.x, 0.f, maxPosX);
  onDrag(pointer.Flat(), *this);
}

// ---------------------------------------------------------------- the board

void SpaceChickenBoard::Start() {
  handle->onDrag.Add(this, [this](Vector3, framework::IDraggable&) {
    // Who only touches the handle again loses no column: it goes when a quarter of it is in.
    const float out = handle->node.position.x / caseWidth;
    DisplayRockets(std::clamp(nowValue, int(out + .05f), int(out + .25f)));
  });
  handle->onDragEnd.Add(this, [this](Vector3, framework::IDraggable&) {  // whole columns stay out
    Tween::Value(handle->node, handle->node.position.x, caseWidth * nowValue, .1f);
  });
}

void SpaceChickenBoard::Init(int multiplier) {
  picture->places = multiplier;
  const float height = caseWidth * picture->CaseScale();
  handle->Init(caseWidth * maxTable);
  for (int column = 0; column < maxTable; column++) {
    const float x = -caseWidth * (column + .5f);  // the first lies beside the handle
    auto& places = rocketPlaces.emplace_back();
    for (int i = 0; i < multiplier; i++) {
      auto& place = engine::Instantiate(rocketPlacePrefab, node);
      place.node.position = {x, height * (i + .5f)};
      place.node.scale = Vector3(1, 1, 1) * picture->CaseScale();
      place.rocket->scale = {};
      places.push_back(&place);
    }
    auto& label = engine::Instantiate(gridTextPrefab, node);
    label.text = std::to_string(column + 1);
    label.node.position = {x, height * multiplier + 22};
  }
}

void SpaceChickenBoard::DisplayRockets(int value) {
  if (value == nowValue) return;
  audioManager->Play(*GetSpaceChickenSounds().appearRocket);
  nowValue = value;
  for (int column = 0; column < maxTable; column++)
    for (auto* place : rocketPlaces[column]) place->ShowRocket(column < value);
}

Vector3 SpaceChickenBoard::GetCaseWorldPos(int index) const {
  return rocketPlaces[std::max(0, nowValue - 1)][index]->node.WorldPosition();
}

void SpaceChickenBoard::EnterRockets(const std::vector<SpaceChicken*>& chickens, int index) {
  const int column = nowValue - 1 - index;
  for (size_t k = 0; k < chickens.size(); k++)
    if (column >= 0) {
      auto* place = rocketPlaces[column][k];
      place->EnterChicken(*chickens[k]);
      active.push_back(place);
    } else {  // beside the board
      auto* first = rocketPlaces.front()[k];
      if (nowValue == 0) first->ShowFullRocket();
      chickens[k]->EnterEmpty(*first->rocket, {caseWidth * -column, 0});
    }
  audioManager->Play(*GetSpaceChickenSounds().enterRocket);
}

}  // namespace minigames::space_chicken
