// How many hot dogs make the number on the sign? The dog eats one for each tap, and must not eat
// too much.
#pragma once

#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/hot_dog_dog/hot_dog_result_feedback.h"
#include "minigames/hot_dog_dog/hot_dog_speech_bubble.h"

namespace minigames::hot_dog_dog {

class HotDogGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  HotDogPathLine* pathLine = nullptr;
  HotDogDoggy* doggy = nullptr;
  HotDogResultFeedback* resultFeedback = nullptr;
  HotDogSpeechBubble& (*speechBubblePrefab)(engine::Node& parent) = nullptr;
  engine::Node* speechBubbleParent = nullptr;
  app::look::FormulaView* formula = nullptr;

  int BiteCount() const { return biteCount; }

  void Awake() override;

 protected:
  float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) override;
  engine::Task<bool> Play(engine::Token cancellation) override;
  /// The queue forms first.
  engine::Task<void> PlayBeforeTimer(engine::Token) override { return queueForms; }
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return correctAnswer == biteCount * Target().multiplier; }
  QuestionResults GetResults(bool isCorrect) override;

 private:
  void DoggyOnBite();
  void HideCount();

  int biteCount = 0, correctAnswer = 0;
  engine::Task<void> queueForms = engine::CompletionSource<void>();
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::hot_dog_dog
