#include "minigames/warrior_adventure/warrior_adventure_game.h"

#include "engine/random.h"

namespace minigames::warrior_adventure {
using core::ActivityDifficulty;
using engine::Task;
using engine::Token;

float WarriorAdventureGame::GetTimer(core::ActivitySpeed speed, ActivityDifficulty difficulty) {
  return MultiplicationActivityController::GetTimer(speed, difficulty) + 2 * int(difficulty);
}

Task<bool> WarriorAdventureGame::Play(Token) {
  currentWorld = engine::random.Chance(.5f) ? WorldType::Fantasy : WorldType::City;
  constexpr struct { int columns, buildings; } sizes[] = {{2, 2}, {3, 2}, {3, 3}};
  const auto difficulty = size_t(Setting().difficulty);
  if (difficulty >= std::size(sizes))
    throw engine::ArgumentOutOfRangeException("There is no map for this difficulty");
  buildingGrid->SetSize(sizes[difficulty].columns);
  buildingCount = sizes[difficulty].buildings;
  startMultiplier = nowMultiplier = std::max(1, Target().multiplicand - buildingGrid->Size() - 1);
  map->Init(currentWorld, Target().multiplier, startMultiplier, buildingCount);
  animation->InitTableNumber(Target().multiplier);
  return playTaskCompletionSource;
}

Task<void> WarriorAdventureGame::PlayBeforeTimer(Token) {
  co_await animation->InitMap(currentWorld);
  guideline->DrawNotice();
  guideline->onTouchBoss.Add(this, &WarriorAdventureGame::GuidelineOnTouchBoss);
}

// ---------------------------------------------------------------- the walk

Task<bool> WarriorAdventureGame::PlayTimeout(Token) {
  playTaskCompletionSource = {};
  warrior->onTouchBuilding.Add(this, &WarriorAdventureGame::WarriorTouchBuilding);
  warrior->onTouchBoss.Add(this, &WarriorAdventureGame::WarriorOnTouchBoss);
  guideline->StopNotice();
  warrior->StartMove();
  return playTaskCompletionSource;
}

void WarriorAdventureGame::WarriorTouchBuilding(WarriorAdventureBuilding& building) {
  const bool isRight = AddNowMultiplier(&building);
  if (!isRight) return GameFinish(false);
  AddQuestionResult(true);
  building.CorrectFeedback();
}

void WarriorAdventureGame::WarriorOnTouchBoss(WarriorAdventureBoss* boss) {
  GameFinish(AddNowMultiplier(boss));
}

bool WarriorAdventureGame::AddNowMultiplier(const WarriorAdventureMapItem* item) {
  nowMultiplier++;
  return item && item->currentValue == Target().multiplier * nowMultiplier;
}

void WarriorAdventureGame::GameFinish(bool complete) {
  warrior->onTouchBuilding.RemoveAll(this);
  warrior->onTouchBoss.RemoveAll(this);
  isCorrect = complete;
  AddQuestionResult(complete);
  playTaskCompletionSource.Complete(complete);
}

// ---------------------------------------------------------------- what it teaches

void WarriorAdventureGame::AddQuestionResult(bool isRight) {
  const auto add = [&](int multiplicand) {
    activityQuestionResults.push_back(
        {{Target().multiplier, multiplicand}, 1.f / buildingCount, isRight});
  };
  if (isRight && nowMultiplier == startMultiplier + 1) add(startMultiplier);
  add(nowMultiplier);
  if (!isRight) add(nowMultiplier - 1);
}

std::string WarriorAdventureGame::GetExplanationMessage() {
  std::string chain;
  for (int i = 0; i <= buildingGrid->Size() + 1; i++)
    chain += (i ? "-" : "") + std::to_string(Target().multiplier * (startMultiplier + i));
  return chain;
}

Task<void> WarriorAdventureGame::PlayFeedback(bool isAnswerCorrect, Token cancellation,
                                              std::shared_ptr<PlayFeedbackFlowPatch>) {
  if (isAnswerCorrect) {
    warrior->SuccessFeedback();
    co_await engine::Delay(1.5, cancellation);
    co_return;
  }
  warrior->FailedFeedback();
  const int reached = std::max(nowMultiplier, startMultiplier + 1);
  map->WrongAnswerNotice(Target().multiplier, reached - startMultiplier, reached);
}

}  // namespace minigames::warrior_adventure
