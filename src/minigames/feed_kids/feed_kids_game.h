// Whose lunch is whose? Dishes stand before the wrong nestlings, and a swipe changes two of them.
#pragma once

#include "engine/physics.h"
#include "engine/widgets.h"
#include "minigames/feed_kids/nest.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::feed_kids {

class FeedKidsKid : public engine::Component {
 public:
  int requestMultiplier = 0;
  // ---- set by the scene
  engine::Label* textDialog = nullptr;
  Nestling* nestling = nullptr;

  void Init(int multiplier);
  void SetDialogText(std::string text, engine::Color color);
};

class FeedKidsFoodCover : public engine::Component {
 public:
  Dish* dish = nullptr;  // set by the scene

  void Init(int num) { textAnswer->text = std::to_string(num); }
  int AnswerNum() const { return std::stoi(textAnswer->text); }
  /// It slides there.
  void SetupTargetKid(const engine::Node& target) { targetKid = &target; }
  void Uncover(bool isRight);

  void Awake() override { textAnswer = node.FindBelow<engine::Label>(); }
  void Update() override;

 private:
  engine::Label* textAnswer = nullptr;
  const engine::Node* targetKid = nullptr;
};

class FeedKidsMain : public framework::MultiplicationActivityController {
 public:
  engine::Event<> onSwap;

  // ---- set by the scene
  std::vector<FeedKidsKid*> kids;                    // from the left
  std::vector<FeedKidsFoodCover*> foodCoverScripts;  // each serves the kid of the same place
  engine::Label* tableText = nullptr;

  void Awake() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override;
  QuestionResults GetResults(bool) override { return results; }
  core::Multiplication Explained() const override;

 private:
  bool IsServed(size_t kid) const;
  void OnDragStart(engine::Vector2 pos);
  void OnDragEnd(engine::Vector2 pos, engine::Vector2 velocity, float speedSquared);
  void ChangeCoverOrder(float way, float speedSquared);

  engine::Inject<framework::InputController2D> controller;
  FeedKidsFoodCover* selectedItem = nullptr;
  QuestionResults results;                                  // as they were when the time ended
  engine::CompletionSource<bool> playTaskCompletionSource;  // only the timer ends the round
};

}  // namespace minigames::feed_kids
