// Who doesn't belong in the table? Jellies with numbers walk about, and a tap splats one.
#pragma once

#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/splat_things/splat_things_feedback.h"

namespace minigames::splat_things {

class SplatThingsGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  Minion& (*minionPrefab)(engine::Node& parent) = nullptr;
  engine::Node* content = nullptr;  // they walk here
  engine::Camera* camera = nullptr;
  engine::Label* currentTableIndication = nullptr;
  SplatThingsFeedback* feedback = nullptr;
  bool testAnimations = false;         // only shows jellies
  float additionalTimePerMinion = 2;   // seconds
  bool automaticCompletion = true;     // the last intruder ends the round
  float durationBeforeValidation = 1;  // seconds after that
  bool enableDuplicates = false;       // of multiples

  const std::vector<Minion*>& Minions() const { return minions; }
  void TestComplete(bool isRight);

  void Awake() override;
  core::Multiplication Explained() const override {
    return {Target().multiplier, multiples.empty() ? Target().multiplicand : multiples.front()};
  }

 protected:
  float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) override;
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return isCorrect; }
  QuestionResults GetResults(bool isCorrect) override;
  std::string GetExplanationMessage() override;

 private:
  void SetupDifficulty();
  int GetRandomMultiplier(bool mayRepeat);
  Minion& AddMinion(int value, bool isIntruder);
  void AddIntruders();
  void CameraShake();
  void OnMinionSelect(bool isIntruder, int minionValue);
  void CountTheLiving();
  void AddQuestionResult(bool isIntruder, int minionValue);
  engine::Task<void> LoseSequence();
  engine::Task<void> WinSequence();
  void PlayTaskComplete();

  int numberOfIntruders = 0, numberOfMultiples = 0;
  bool isGameComplete = false, isCorrect = false;
  std::vector<Minion*> minions, intruderMinions;
  std::vector<int> multipliers;  // that are still free
  std::vector<int> multiples;    // that are on the board, each once
  int currentMinions = 0, currentIntruders = 0;
  QuestionResults activityQuestionResults;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::splat_things
