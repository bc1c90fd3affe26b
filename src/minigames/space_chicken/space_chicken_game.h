// How many columns of rockets do so many rows of chickens need? Turned round, it's the same number.
#pragma once

#include "app/audio/audio_event_player.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/space_chicken/space_chicken_board.h"

namespace minigames::space_chicken {

/// What comes of it: all fly, or some spin or float away.
class SpaceChickenAnimation : public engine::Component {
 public:
  // ---- set by the scene
  SpaceChickenBase* chickenBase = nullptr;
  SpaceChickenBoard* board = nullptr;
  engine::Node *spaceBase = nullptr, *rocketParent = nullptr;  // the ground, and who leaves it
  engine::Label *textFormula = nullptr, *textFormulaFailed = nullptr;
  engine::Node* finalScreen = nullptr;
  engine::Picture* veil = nullptr;
  app::AudioEventPlayer* backgroundMusicPlayer = nullptr;

  engine::Task<void> SuccessFeedback(int table, int multiplier);
  engine::Task<void> FailedFeedback(int table, int multiplier);
  void Start() override;

 private:
  engine::Task<void> ShakeBase(float duration);
  void ShakeBase(float strength, float duration);
  void Darken(engine::Color color, float alpha);

  engine::Inject<app::IAudioEventManager> audioManager;
};

class SpaceChickenGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  SpaceChickenBase* chickenBase = nullptr;
  SpaceChickenBoard* board = nullptr;
  SpaceChickenAnimation* animation = nullptr;

  /// As the screen asks: so many chickens in so many rows.
  core::Multiplication Explained() const override {
    return {Target().multiplicand, Target().multiplier};
  }

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  /// All chickens come first.
  engine::Task<void> PlayBeforeTimer(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return board->NowValue() == Target().multiplier; }
  QuestionResults GetResults(bool isCorrect) override;
  /// The game shows it itself.
  std::string GetExplanationMessage() override { return ""; }

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
  engine::CompletionSource<bool> playTaskCompletionSource;  // only the timer ends the round
};

}  // namespace minigames::space_chicken
