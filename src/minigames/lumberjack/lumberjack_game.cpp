#include "minigames/lumberjack/lumberjack_game.h"

#include "engine/physics.h"
#include "engine/scene.h"

namespace minigames::lumberjack {
using engine::Task;
using engine::Tween;

void LumberjackGame::Start() {
  MultiplicationActivityController::Start();
  Home().Physics().gravity = {0, -20};
  controller->onDragStart.Add(this, &LumberjackGame::OnDragStart);
  controller->onDrag.Add(this, &LumberjackGame::OnDrag);
  lumberjackSaw->onCutWood.Add(this, &LumberjackGame::OnCutWood);
}

float LumberjackGame::GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) {
  constexpr float parts[] = {1, .9f, .8f};
  return MultiplicationActivityController::GetTimer(speed, difficulty) * parts[int(difficulty)];
}

Task<bool> LumberjackGame::Play(engine::Token) {
  constexpr int count = 13;
  playTaskCompletionSource = {};
  audioManager->Play(*audioBackground, {}, Gone());
  for (auto* stake : stakes) Destroy(stake->node);
  stakes.clear();
  Tween::KillAll(stakeParent);
  stakeParent->SetWorldPosition({0, stakeParent->WorldPosition().y, 0});
  for (int i = 0; i < count; i++) {
    auto& stake = engine::Instantiate(stakePrefab, *stakeParent);
    stake.Init(Target().multiplier);
    stake.SetupVisual(i, Target().multiplier);
    stakes.push_back(&stake);
  }
  lumberjackSaw->Init();
  currentAnswer = 0;
  textQuestion->text = std::to_string(Target().Product());
  return playTaskCompletionSource;
}

void LumberjackGame::OnDragStart(engine::Vector2 pos) {
  if (IsPlaying()) lumberjackSaw->StartCut(pos.x);
}

void LumberjackGame::OnDrag(engine::Vector2 pos) {
  if (IsPlaying()) lumberjackSaw->Saw(pos.x);
}

void LumberjackGame::OnCutWood(int direction) {
  if (currentAnswer > 11) return;  // the last one stays
  stakes[currentAnswer++]->Cut();
  if (currentAnswer > Target().multiplicand) {
    playTaskCompletionSource.Complete(false);
    return;
  }
  (direction < 0 ? bubble0 : bubble1)->SetText(std::to_string(currentAnswer));
  if (currentAnswer > 11) return;
  Tween::KillAll(stakeParent);
  const float off = stakes[currentAnswer]->Lenght() * currentAnswer;
  Tween::Value(*stakeParent, stakeParent->position.z, -off, .1f);
}

Task<void> LumberjackGame::PlayFeedback(bool, engine::Token,
                                        std::shared_ptr<PlayFeedbackFlowPatch>) {
  audioManager->StopAndDispose(*audioBackground);
  for (auto* bubble : {bubble0, bubble1}) bubble->Show(false);
  co_return;
}

LumberjackGame::QuestionResults LumberjackGame::GetResults(bool) {
  return {{Target(), .1f / Chances().probabilityModifier, IsAnswerCorrect()}};
}

}  // namespace minigames::lumberjack
