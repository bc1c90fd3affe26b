#include "minigames/bridge/bridge_feedback.h"

#include "engine/random.h"

namespace minigames::bridge {
using engine::Delay;
using engine::Task;
using engine::Tween;

constexpr float margin = 2.5f;  // between the edge of the screen and what must be seen

void BridgeFeedback::Initialize(int table) {
  currentTable = table;
  planks = plankContainer->FindAllBelow<Plank>();
  std::ranges::sort(planks, {}, &Plank::Value);
  for (auto* plank : planks) plank->onPlankSelected.Add(this, [this](Plank& to) { StepTo(to); });
  PlaceCameras();
}

engine::Vector3 BridgeFeedback::NextNumber(int value) const {
  const auto next = std::ranges::find_if(
      planks, [&](auto* plank) { return plank->IsCorrectAnswer() && plank->Value() > value; });
  return (next == planks.end() ? *goalPlank : **next).plankValueText->node.WorldPosition();
}

/// They see 30 units, more on a wide screen, whose sign would hide the goat else, and always from a
/// multiple to the next one.
void BridgeFeedback::PlaceCameras() {
  const float start = character->position.x, first = NextNumber(0).x;
  float longest = first - start;
  for (auto* plank : planks)
    if (plank->IsCorrectAnswer())
      longest = std::max(longest, NextNumber(plank->Value()).x - plank->node.position.x);
  const float aspect = std::max(4 / 3.f, camera->GetView().Aspect());
  orthographicWidth = std::max({30.f, 30 * aspect * 9 / 16, longest + 2 * margin});
  cameraShiftRatio = orthographicWidth / 30;
  const float x = std::max(orthographicWidth / 2 - 16, first + margin - orthographicWidth / 2);
  for (auto* one : {camera, foregroundCamera}) {
    one->halfHeight = orthographicWidth / 2 / aspect;
    one->node.position.x = x;
  }
  limitBeforeCameraShift = x + (8 - currentTable) * cameraShiftRatio;
}

Task<void> BridgeFeedback::StepTo(Plank& plank) {
  hint->Switch(false);
  audio->Play(*stepSound);
  const engine::Vector3 before = characterSprite->WorldPosition();
  character->position = plank.node.position + engine::Vector3(0, 2, 0);
  characterSprite->rotation = characterSprite->rotation.Inverse();
  characterSprite->SetWorldPosition(before);
  Tween::Jump(*characterSprite, {}, 1.5f, 1, .2f);
  co_await Delay(.1);
  if (plank.IsCorrectAnswer()) {
    plank.plankAnimator->SetTrigger("Hold");
    co_await MoveCamera(plank);
    co_return onReady();
  }
  plank.PlayFallAnimation();
  audio->Play(*fallSound);
  co_await Delay(.1);
  characterAnimator->SetTrigger("Fall");
}

Task<void> BridgeFeedback::MoveCamera(const Plank& plank) {
  const float now = camera->node.position.x, goal = goalPlank->node.position.x;
  const float left = now - orthographicWidth / 2, right = now + orthographicWidth / 2;
  const float at = plank.node.position.x, next = NextNumber(plank.Value()).x;
  const bool isFar = at > limitBeforeCameraShift && goal > right - 10;
  if (!isFar && next < right - margin) co_return;
  float shift = engine::random.Float(.74f, .96f) * (at - left);
  if (goal < right + at - left) shift = goal - right + 10;
  // Who stands there stays in view, and the next number comes into it.
  shift = std::max(std::min(shift, at - margin - left), next + margin - right);
  limitBeforeCameraShift = now + shift + (8 - currentTable) * cameraShiftRatio;
  const float seconds = shift / 160 + .2f;
  auto& near = foregroundCamera->node.position.x;
  Tween::Value(foregroundCamera->node, near, std::max(near, now + 1.7f * shift + 5), seconds)
      .Eases(engine::Ease::OutCubic);
  co_await Tween::Value(camera->node, camera->node.position.x, now + shift, seconds)
      .Eases(engine::Ease::OutCubic);
}

Task<void> BridgeFeedback::WinAnimation() {
  characterAnimator->SetTrigger("Win");
  audio->Play(*winSound);
  return Show(*winScreen);
}

Task<void> BridgeFeedback::LoseAnimation() {
  audio->Play(*loseSound);
  return Show(*loseScreen);
}

Task<void> BridgeFeedback::Show(engine::Node& screen) {
  co_await Delay(.5);
  // The timer would hide it at the right edge.
  const float most = camera->node.position.x + orthographicWidth / 2 - 9;
  screen.position.x = std::min(character->position.x, most);
  screen.Switch(true);
  co_await Delay(.1);
}

}  // namespace minigames::bridge
