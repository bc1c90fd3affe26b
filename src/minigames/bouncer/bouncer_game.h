// Who may enter the club of a table? The child judges the guests with flings: those from the table
// to the right, in, and all others to the left, away.
#pragma once

#include "minigames/bouncer/bouncer.h"
#include "minigames/bouncer/bouncer_billboard.h"
#include "minigames/bouncer/bouncer_queue.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::bouncer {

class BouncerGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  Bouncer* bouncer = nullptr;
  engine::Label* textMeshTable = nullptr;
  BouncerQueue* queue = nullptr;
  BouncerBillboard* billboard = nullptr;
  float eachPlayerTime = 4.5f;  // seconds

  /// A guest waits to be judged.
  bool IsAsking() const { return canDrag; }
  /// The number of the last guest that has landed; 0 before that.
  int LastValue() const { return lastValue; }
  core::Multiplication Explained() const override {
    return lastValue > 0 ? FactNear(lastValue) : Target();
  }

  void Start() override;

 protected:
  float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) override;
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return isComplete; }
  QuestionResults GetResults(bool) override { return activityQuestionResults; }
  std::string GetExplanationMessage() override { return ""; }

 private:
  bool IsInTable(int number) const;
  void OnReadyToAnswer() { canDrag = true; }
  void OnDragEnd(engine::Vector2 pos, engine::Vector2 force, float magnitude);
  void QueueOnCheckEnd(BouncerPlayer& player);
  void QueueOnComplete();
  /// What lands later changes nothing.
  void StopListening();
  void PlayTaskComplete();
  void AddResult(int number);

  engine::Inject<framework::InputController2D> controller;
  bool canDrag = false;
  bool isEnter = false;  // the last decision
  bool isComplete = false;
  int lastValue = 0;
  QuestionResults activityQuestionResults;
  engine::CompletionSource<bool> playCompletionSource;
};

}  // namespace minigames::bouncer
