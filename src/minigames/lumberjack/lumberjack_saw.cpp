#include "minigames/lumberjack/lumberjack_saw.h"

#include "engine/random.h"

namespace minigames::lumberjack {
using engine::Tween;

void LumberjackSaw::Init() {
  Tween::KillAll(&node);
  SetDirection(engine::random.Float(-1, 1) > 0 ? 1 : -1);
  node.position = {cutWoodXPos * -cutDirection, startYPos, node.position.z};
  nowCutCount = 0;
  nowSawDistance = 0;
  SetStroke(0);
}

void LumberjackSaw::SetDirection(int to) {
  cutDirection = to;
  cutDirectionArrow->SetDirection(to);
}

void LumberjackSaw::SetStroke(float part) {
  SetRotation(cutRotation * cutDirection * (2 * part - 1));
  const float right = cutDirection > 0 ? part : 1 - part;
  lumberjack0->SetCutBlend(right);
  lumberjack1->SetCutBlend(1 - right);
}

void LumberjackSaw::Saw(float posX) {
  constexpr float fingerWay = 3.5f;  // for one unit of the saw
  const float way = (posX - std::exchange(lastDragXPos, posX)) / fingerWay * cutDirection;
  if (way <= 0) return;
  const float left = cutWoodXPos - node.position.x * cutDirection;
  const float step = std::min(way, left);  // a finger that jumps doesn't throw it away
  nowSawDistance += step;
  SetStroke(SawProgress() * needCutCount - nowCutCount);
  node.position = {node.position.x + step * cutDirection,
                   engine::Mix(startYPos, endYPos, SawProgress()), 0};
  if (step == left) EndStroke();  // at once: the finger may leave with this move
}

void LumberjackSaw::EndStroke() {
  const bool goesLeft = cutDirection < 0;
  cameraZoom->SawZoom();
  audioManager->Play(goesLeft ? *audioHop0 : *audioHop1);
  node.position.x = cutWoodXPos * cutDirection;
  if (nowCutCount < needCutCount - 1) {
    audioManager->Play(*audioSaw);
    nowCutCount++;
  } else {
    audioManager->Play(*audioCutWood);
    onCutWood(cutDirection);
    nowCutCount = 0;
    nowSawDistance = 0;
    Tween::KillAll(&node);
    Tween::Value(node, node.position.y, startYPos, .1f);
  }
  (goesLeft ? lumberjack0 : lumberjack1)->PlaySweat();
  SetDirection(-cutDirection);
}

void LumberjackSaw::GameCompleted(bool success) {
  cutDirectionArrow->Hide();
  for (auto* hand : handsToHide) hand->Switch(false);
  Tween::KillAll(&node);
  Tween::Rotation(node, {}, .1f);
  Tween::Value(node, node.position.y, startYPos * (success ? .85f : .6f), .1f);
}

}  // namespace minigames::lumberjack
