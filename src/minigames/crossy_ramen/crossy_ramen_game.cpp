#include "minigames/crossy_ramen/crossy_ramen_game.h"

namespace minigames::crossy_ramen {
using engine::Task;

/// Of numbers, before the goal.
static int RowsAt(core::ActivityDifficulty difficulty) {
  constexpr int rows[] = {3, 5, 8};
  return rows[int(difficulty)];
}

void CrossyRamenGame::Start() {
  MultiplicationActivityController::Start();
  controller->onPointerDown.Add(this, &CrossyRamenGame::OnPointerDown);
  player->onTouchPlatform.Add(this, &CrossyRamenGame::OnTouchPlatform);
  player->onMissPlatform.Add(this, &CrossyRamenGame::OnMissPlatform);
}

void CrossyRamenGame::OnDestroy() { audioManager->Stop(*audioAmbient); }

float CrossyRamenGame::GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) {
  return MultiplicationActivityController::GetTimer(speed, difficulty) +
         eachPlatformTimer * RowsAt(difficulty);
}

Task<bool> CrossyRamenGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  const auto [table, multiplicand] = Target();
  const int rows = RowsAt(Setting().difficulty);
  startMultiplicand = std::max(1, multiplicand - rows);
  targetMultiplicand = startMultiplicand + rows;
  player->Init(table);
  textStarMultiplier->text = std::to_string(startMultiplicand * table);
  platforms->Init(table, startMultiplicand, targetMultiplicand);
  audioManager->Play(*audioAmbient);
  const auto* result = activity->GetComponent<core::ResultSettings>();
  goodAnswerProbability = result ? result->defaultProbability : .5f;
  return playTaskCompletionSource;
}

bool CrossyRamenGame::IsAnswerCorrect() {
  return player->TargetPlatform() && targetMultiplicand < platforms->NowMultiplier();
}

void CrossyRamenGame::OnTouchPlatform(JumpPlatform& platform) {
  const core::Multiplication next{Target().multiplier, platforms->NowMultiplier()};
  const bool isNext = platform.currentValue == next.Product();
  if (platform.currentValue > 0)
    activityQuestionResults.push_back({next, goodAnswerProbability, isNext});
  if (IsAnswerCorrect() || !isNext) playTaskCompletionSource.Complete(IsAnswerCorrect());
}

Task<void> CrossyRamenGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                         std::shared_ptr<PlayFeedbackFlowPatch>) {
  platforms->StopMove();
  player->CompleteFeedback(isAnswerCorrect);
  co_return;
}

std::string CrossyRamenGame::GetExplanationMessage() {
  std::string count;
  for (int by = startMultiplicand; by <= targetMultiplicand; by++)
    count += (count.empty() ? "" : "-") + std::to_string(by * Target().multiplier);
  return count;
}

}  // namespace minigames::crossy_ramen
