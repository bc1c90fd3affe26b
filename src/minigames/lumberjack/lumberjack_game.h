// How many pieces of the log make the number on the sign? Two beavers saw them off, one after the
// other, and must not saw off too many.
#pragma once

#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/lumberjack/lumberjack_saw.h"
#include "minigames/lumberjack/lumberjack_speech_bubble.h"
#include "minigames/lumberjack/lumberjack_stake.h"

namespace minigames::lumberjack {

class LumberjackGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  engine::Label* textQuestion = nullptr;
  LumberjackSaw* lumberjackSaw = nullptr;
  LumberjackSpeechBubble *bubble0 = nullptr, *bubble1 = nullptr;  // of the left one and the right
  LumberjackStake& (*stakePrefab)(engine::Node& parent) = nullptr;
  engine::Node* stakeParent = nullptr;
  std::shared_ptr<app::AudioEvent> audioBackground;

  /// The pieces of the log. The first ones are off.
  const std::vector<LumberjackStake*>& Stakes() const { return stakes; }
  int CurrentAnswer() const { return currentAnswer; }

  void Start() override;

 protected:
  float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) override;
  engine::Task<bool> Play(engine::Token cancellation) override;
  bool IsAnswerCorrect() override { return currentAnswer == Target().multiplicand; }
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  QuestionResults GetResults(bool isCorrect) override;

 private:
  void OnDragStart(engine::Vector2 pos);
  void OnDrag(engine::Vector2 pos);
  void OnCutWood(int direction);

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Inject<framework::InputController2D> controller;
  std::vector<LumberjackStake*> stakes;
  int currentAnswer = 0;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::lumberjack
