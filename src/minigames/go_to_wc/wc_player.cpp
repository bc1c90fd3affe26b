#include "minigames/go_to_wc/wc_player.h"

#include "engine/scene.h"
#include "engine/tween.h"

namespace minigames::go_to_wc {
using engine::Delay;
using engine::Ease;
using engine::Task;
using engine::Tween;
using engine::Vector3;

constexpr float step = 5;  // from one place of the corridor to the next

void WCPlayer::Start() {
  cameraOriginPosition = camera->node.position.Flat();
  controller->onPointerUp.Add(this, &WCPlayer::OnPointerUp);
  node.Find<engine::SpaceBox>()->onEnter.Add(this, &WCPlayer::OnEnter);
  Begin();
}

/// There may be no corridor yet.
Task<void> WCPlayer::Begin() {
  co_await engine::Until([this] { return !questionsWalks.empty(); });
  MoveToQuestion();
}

void WCPlayer::SetMoving(bool to) {
  if (std::exchange(isMoving, to) == to) return;
  if (to) {
    audioManager->Play(*audioWalk, {}, Gone());
    Tween::PunchPosition(camera->node, {0, .15f, 0}, 2 / moveSpeed, {.vibrato = 1})
        .Loops(Tween::forever);
  } else {
    audioManager->Stop(*audioWalk);
    Tween::KillAll(&camera->node);
    Tween::Position(camera->node, cameraOriginPosition, .1f);
  }
}

Vector3 WCPlayer::Ahead(float forward, float right) const {
  return node.position + node.rotation * Vector3(right, 0, forward);
}

void WCPlayer::MoveToQuestion() {
  SetMoving(true);
  Tween::Position(node, Ahead(step, 0), step / moveSpeed).Eases(Ease::Linear).OnComplete([this] {
    SetMoving(false);
    onBeginAnswer();
  });
}

void WCPlayer::OnPointerUp(engine::Vector2 pos) {
  if (isMoving || controller->EndedByItself()) return;
  onStartMove();
  SetMoving(true);
  const float side = pos.x < 0 ? -1 : 1, seconds = step / moveSpeed;
  const float yaw = node.rotation.EulerAngles().y + side * 90;
  Tween::Rotation(node, {0, yaw, 0}, seconds).Eases(Ease::Linear);
  Tween::Position(node, Ahead(step, side * 2), seconds).Eases(Ease::Linear).OnComplete([this] {
    MoveToQuestion();
  });
  const auto& wall = *questionsWalks[currentStep++];
  if (currentStep == questionsWalks.size()) timer->PauseTimer(true);
  onQuestionAnswered(wall.IsCorrect() == (side > 0), wall.Table(), wall.Multiplier());
}

void WCPlayer::OnEnter(engine::SpaceBox& other) {
  if (!isMoving) return;
  auto* door = other.node.Find<WCDoor>();
  const bool isDeadEnd = other.node.Find<WCDeadEndWall>();
  Tween::KillAll(&node);
  if (isDeadEnd) {
    other.SetEnabled(false);
    onArrived(false);
  } else if (door) {
    wcDoor = door;
    door->Open();
    onArrived(true);
  }
}

void WCPlayer::OnTimeElapsed() {
  const auto& wall = *questionsWalks[std::min(currentStep, questionsWalks.size() - 1)];
  onQuestionAnswered(false, wall.Table(), wall.Multiplier());
}

void WCPlayer::End(Mood to) {
  mood = to;
  Tween::KillAll(&node);
  cameraRig->SetParent(*node.Parent());
}

Task<void> WCPlayer::Dead() {
  SetMoving(false);
  End(Mood::Fallen);
  const Vector3 right = node.rotation * Vector3(1, 0, 0);
  node.Find<engine::ThrownBody>()->Throw({0, 1.5f, 0}, right * -300);
  Tween::KillAll(&camera->node);
  camera->node.position = cameraOriginPosition;
  Tween::ShakePosition(camera->node, {.3f, .3f, .3f}, .4f, {.vibrato = 30});
  audioManager->Play(*audioFartLose);
  // From above it sees the face of who lies there.
  Tween::Position(*cameraRig, cameraRig->position + Vector3(0, .9f, 0), .7f);
  Tween::Turn(*cameraRig, {17, 0, 0}, .7f);
  co_await Delay(.7);
  Fart();
}

Task<void> WCPlayer::GoToToilet() {
  SetMoving(true);
  End(Mood::Urgent);
  node.SetParent(wcDoor->node);  // which hides it when it closes
  const Vector3 target = wcDoor->ToiletTargetPoint().WorldPosition();
  const float way = (target - node.WorldPosition()).Length() / moveSpeed;
  const float yaw = node.rotation.EulerAngles().y - 180;
  Tween::Position(*cameraRig, Mix(cameraRig->position, target + Vector3(0, 1.3f, 0), .1f), 1);
  co_await Tween::Sequence(node)
      .Insert(.4f, Tween::WorldPosition(node, target, way).Eases(Ease::Linear))
      .Insert(.4f + way, Tween::Rotation(node, {0, yaw, 0}, .3f).Eases(Ease::Linear))
      .Insert(.3f + way, Tween::Value(node, node.position.y, target.y - .4f, .5f))
      .Insert(.4f + way, Tween::Sequence(node).Call([this] { mood = Mood::Relieved; }));
  SetMoving(false);
  wcDoor->Close();
  co_await Delay(.9);
  audioManager->Play(*audioFartWin);
  Fart();
}

Task<void> WCPlayer::Fart() {
  co_await Delay(.1);
  fxFart->node.SetWorldPosition(node.WorldPosition() + Vector3(0, .8f, 0));
  fxFart->node.SetWorldRotation(cameraRig->WorldRotation());
  fxFart->Play();
}

}  // namespace minigames::go_to_wc
