// Which planks hold? Those with a number of the table: a goat counts along them across a river.
#pragma once

#include "minigames/bridge/bridge_feedback.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::bridge {

class BridgeGame : public framework::MultiplicationActivityController {
 public:
  engine::Event<float> generateBackground;  // the bridge is there, and so long

  // ---- set by the scene
  BridgeFeedback* feedback = nullptr;
  std::vector<std::function<Plank&(engine::Node& parent)>> plankPrefabs;
  Plank* plankGoal = nullptr;
  engine::Node* plankContainer = nullptr;
  engine::Label *bridgeName = nullptr, *firstPlankValue = nullptr;

  BridgeGame() { noticeViewDelay = 2000; }  // the goat has come up again by then
  void TestGameCompletion(bool isCorrect);

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  bool IsAnswerCorrect() override { return isCorrect; }
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  QuestionResults GetResults(bool isCorrect) override;
  core::Multiplication Explained() const override { return Due(); }

 private:
  void BuildBridge();
  void Add(Plank& plank, int value);
  void OnPlankSelected(Plank& plank);
  void EnableColliders(bool enable);
  /// The first multiple that the goat hasn't come to.
  core::Multiplication Due() const;

  std::vector<Plank*> planks;
  int lastPlankValue = 0, reached = 0;
  bool isCorrect = false;
  engine::CompletionSource<bool> playTask;
};

}  // namespace minigames::bridge
