// Which number is in the table on the ball? Kick when the arrow points at it: a touch does it
// anywhere but on the numbers.
#pragma once

#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/kick_football/kick_football_feedback.h"

namespace minigames::kick_football {

class KickFootballBase : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  KickFootballScorableManager* scorableManager = nullptr;
  KickFootballFeedback* kickFootballFeedback = nullptr;
  KickFootballFootball* football = nullptr;

  void Awake() override { noticeViewDelay = 1700; }  // the ball has fallen off the screen
  core::Multiplication Explained() const override { return Fact(); }

 protected:
  float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) override;
  engine::Task<bool> Play(engine::Token cancellation) override;
  /// The ball flies before the answer is told.
  engine::Task<bool> PlayTimeout(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override;
  QuestionResults GetResults(bool isCorrect) override;
  std::string GetExplanationMessage() override;

 private:
  void OnPointerDown(engine::Vector2 position);
  engine::Task<void> OnPointerDownAsync();
  /// Only once a round.
  engine::Task<void> KickFootball();
  /// The one whose product hangs in the goal.
  core::Multiplication Fact() const { return {Target().multiplier, correctMultiplier}; }

  engine::Inject<framework::InputController2D> controller;
  engine::CompletionSource<bool> playTaskCompletionSource;
  bool isAimed = false;  // by the child
  bool isKicked = false;
  int correctMultiplier = 0;
};

}  // namespace minigames::kick_football
