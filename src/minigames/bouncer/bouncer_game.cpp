#include "minigames/bouncer/bouncer_game.h"

#include "engine/physics.h"
#include "engine/random.h"
#include "engine/scene.h"
#include "minigames/framework/answer_generator.h"

namespace minigames::bouncer {
using engine::Task;
using framework::AnswerGenerator;

namespace {

int QueueLength(core::ActivityDifficulty difficulty) { return 2 * int(difficulty) + 3; }

}  // namespace

void BouncerGame::Start() {
  MultiplicationActivityController::Start();
  Home().Physics().gravity = {0, -40};
  queue->onCheckEnd.Add(this, &BouncerGame::QueueOnCheckEnd);
  queue->onReadyToAnswer.Add(this, &BouncerGame::OnReadyToAnswer);
  queue->onComplete.Add(this, &BouncerGame::QueueOnComplete);
  controller->onDragEnd.Add(this, &BouncerGame::OnDragEnd);
}

float BouncerGame::GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) {
  return MultiplicationActivityController::GetTimer(speed, difficulty) +
         eachPlayerTime * QueueLength(difficulty);
}

Task<bool> BouncerGame::Play(engine::Token) {
  playCompletionSource = {};
  const int table = Target().multiplier, queueLength = QueueLength(Setting().difficulty);
  textMeshTable->text = std::to_string(table);
  const auto values = AnswerGenerator::GenerateInTableAnswerList(
      {.table = table,
       .totalAnswerCount = queueLength,
       .correctAnswerCount = engine::random.Integer(0, queueLength + 1),
       .minMultRange = MinPotentialMultiplicand(),
       .maxMultRange = MaxPotentialMultiplicand(),
       .canRepeatNumber = true});
  billboard->Init(table);
  queue->Init(values);
  return playCompletionSource;
}

// ---------------------------------------------------------------- judging

bool BouncerGame::IsInTable(int number) const {
  return AnswerGenerator::IsInTable(number, Target().multiplier);
}

/// Quick swipes count, and slow ones to a side that are as long as a guest is wide.
void BouncerGame::OnDragEnd(engine::Vector2, engine::Vector2 force, float magnitude) {
  constexpr float slowest = 5, guestWidth = 1.6f;  // units a second, units
  const bool isMeant =
      magnitude >= slowest * slowest || std::abs(controller->Way().x) >= guestWidth;
  if (!isMeant || !canDrag || controller->EndedByItself()) return;
  canDrag = false;
  isEnter = force.x > 0;
  const int number = queue->CurrentPlayer()->CurrentValue();
  bouncer->PlayEnterAnimation(isEnter);
  queue->PlayerEnter(isEnter, Target().multiplier);
  AddResult(number);
}

/// Whoever sends a stranger away knows the neighbours in the table, of which 0 is none.
void BouncerGame::AddResult(int number) {
  const int table = Target().multiplier, factor = number / table;
  if (IsInTable(number)) {
    activityQuestionResults.push_back({{table, factor}, .5f, isEnter});
    return;
  }
  activityQuestionResults.push_back({{table, factor + 1}, .5f, !isEnter});
  if (factor > 0) activityQuestionResults.push_back({{table, factor}, .5f, !isEnter});
}

void BouncerGame::QueueOnCheckEnd(BouncerPlayer& player) {
  lastValue = player.CurrentValue();
  if (IsInTable(lastValue) != isEnter) return PlayTaskComplete();
  bouncer->Reset();
  queue->MoveQueue();
}

void BouncerGame::QueueOnComplete() {
  isComplete = true;
  PlayTaskComplete();
}

void BouncerGame::PlayTaskComplete() {
  StopListening();
  playCompletionSource.Complete(IsAnswerCorrect());
}

void BouncerGame::StopListening() {
  queue->onCheckEnd.RemoveAll(this);
  queue->onReadyToAnswer.RemoveAll(this);
  queue->onComplete.RemoveAll(this);
  canDrag = false;
}

// ---------------------------------------------------------------- the verdict

Task<void> BouncerGame::PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                     std::shared_ptr<PlayFeedbackFlowPatch> patch) {
  StopListening();
  if (isAnswerCorrect) {
    bouncer->PlaySuccessAnimation();
  } else {
    bouncer->PlayLoseAnimation(lastValue, isEnter);
    queue->AllPlayersOut();
  }
  patch->needsExternalWait = false;
  co_await engine::Delay(1.5, cancellation);
}

}  // namespace minigames::bouncer
