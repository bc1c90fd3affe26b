// The child draws a way over a map, from multiple to multiple of the table, and a warrior walks it.
#pragma once

#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/warrior_adventure/warrior_adventure_animation.h"

namespace minigames::warrior_adventure {

class WarriorAdventureGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  WarriorAdventureMap* map = nullptr;
  WarriorAdventureGuideline* guideline = nullptr;
  WarriorAdventureBuildingGrid* buildingGrid = nullptr;
  Warrior* warrior = nullptr;
  WarriorAdventureAnimation* animation = nullptr;

  WorldType CurrentWorld() const { return currentWorld; }

  void Awake() override { noticeViewDelay = 1600; }  // the right way has been seen by then

 protected:
  engine::Task<void> PlayBeforeTimer(engine::Token cancellation) override;
  /// More for a longer way.
  float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) override;
  engine::Task<bool> Play(engine::Token cancellation) override;
  /// The warrior walks, and whom he meets decides.
  engine::Task<bool> PlayTimeout(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return isCorrect; }
  QuestionResults GetResults(bool) override { return activityQuestionResults; }
  std::string GetExplanationMessage() override;

 private:
  void WarriorTouchBuilding(WarriorAdventureBuilding& building);
  void WarriorOnTouchBoss(WarriorAdventureBoss* boss);
  void GuidelineOnTouchBoss() { timer->StopTimer(); }
  /// Whether the next multiple stands there.
  bool AddNowMultiplier(const WarriorAdventureMapItem* item);
  void AddQuestionResult(bool isRight);
  void GameFinish(bool complete);

  int startMultiplier = 1, nowMultiplier = 1;  // of where the way starts, and of the last multiple
  int buildingCount = 2;                       // in a column
  bool isCorrect = false;
  QuestionResults activityQuestionResults;
  engine::CompletionSource<bool> playTaskCompletionSource;
  WorldType currentWorld = WorldType::Common;
};

}  // namespace minigames::warrior_adventure
