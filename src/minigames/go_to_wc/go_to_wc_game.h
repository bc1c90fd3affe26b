// Is it true what the walls say? Right and left lead on to the toilet, or into a dead end.
#pragma once

#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/go_to_wc/wc_map.h"

namespace minigames::go_to_wc {

class GotoWCGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  int questionCount = 3;  // the difficulty changes it when the round begins
  WCMap* map = nullptr;
  WCPlayer* player = nullptr;
  float eachAnswerTime = 1.5f;

  GotoWCGame() { noticeViewDelay = 1600; }  // the child must see how it falls, and what comes then

  /// What the last wall asked.
  core::Multiplication Explained() const override {
    return activityQuestionResults.empty() ? Target()
                                           : activityQuestionResults.back().multiplication;
  }

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) override;
  bool IsAnswerCorrect() override { return success; }
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  QuestionResults GetResults(bool) override { return activityQuestionResults; }
  std::string GetExplanationMessage() override;

 private:
  void OnArrived(bool success);
  void OnQuestionAnswered(bool isCorrect, int table, int multiplier);

  bool success = false;
  QuestionResults activityQuestionResults;
  engine::CompletionSource<bool> playTask;
};

}  // namespace minigames::go_to_wc
