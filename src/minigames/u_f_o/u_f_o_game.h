// A UFO wants one of the kids on the meadow: the one that carries the answer.
#pragma once

#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/u_f_o/u_f_o_result_feedback.h"
#include "minigames/u_f_o/u_f_o_speech_bubble.h"

namespace minigames::u_f_o {

class UFOGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  UFOSpeechBubble* speechBubble = nullptr;
  UFOKid& (*kidPrefab)(engine::Node& parent) = nullptr;
  engine::Node* kidParent = nullptr;
  UFO* ufo = nullptr;
  UFOResultFeedback* resultFeedback = nullptr;
  // By difficulty.
  std::array<int, 3> kidCounts{3, 5, 7};
  std::array<float, 3> kidMoveSpeeds{1, 1.5f, 2};

  std::vector<UFOKid*> kids;  // but for the one that was caught

  void Start() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override;
  QuestionResults GetResults(bool isCorrect) override;

 private:
  std::vector<int> DrawNumbers() const;
  void OnCatchChild(UFOKid& kid);

  engine::CompletionSource<bool> playTaskCompletionSource;
  UFOKid* targetKid = nullptr;  // that was caught
  int amountOfCorrectAnswers = 0, kidCount = 0;
};

}  // namespace minigames::u_f_o
