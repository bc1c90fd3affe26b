// The child draws platforms for a ball and lets it roll: into the receptacle whose number is right.
#pragma once

#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/pachinko/feedback.h"

namespace minigames::pachinko {

enum class GameMode {
  Equation,  // the ball shows the product, the receptacles multiplications
  Multiple   // the ball shows the table, the receptacles what it is multiplied by
};

/// A robot without a head. What falls into it becomes its head.
class Receptacle : public engine::Component, public engine::ITrigger {
 public:
  engine::Event<bool> onReceptacleFilled;  // once
  engine::Label* textValue = nullptr;
  engine::Animator* animator = nullptr;  // knows "win", and "call" when another one was filled
  engine::Node* neck = nullptr;          // where a head sits
  bool isCorrectAnswer = false;

  void Initialize(const std::string& value, bool isCorrect);
  void OnTriggerEnter(engine::Collider& other) override;

 private:
  engine::Task<void> Capture(engine::Body& body);
  bool isTriggered = false;
};

/// What touches the collider at its node has missed all receptacles.
class PachinkoGame : public framework::MultiplicationActivityController, public engine::IContact {
 public:
  // ---- set by the scene
  PachinkoFeedback* feedback = nullptr;
  std::function<Receptacle&(engine::Node& parent)> receptaclePrefab;
  engine::Node* receptacleContainer = nullptr;
  engine::Camera* camera = nullptr;
  Ball* ball = nullptr;
  PlatformCreator* platformCreator = nullptr;
  app::look::FormulaView* resultIndicator = nullptr;
  int numberOfReceptacles = 3;  // or as many as the screen has room for
  GameMode gameMode = GameMode::Equation;
  float gravityIntensity = 12;

  std::vector<Receptacle*> receptacles;   // from the left
  static constexpr float margin = 16.5f;  // of the view, that the row leaves free
  /// Between the middles of two receptacles.
  float Spacing() const;
  /// As if the ball had decided so; the round goes on.
  void TestGameCompletion(bool isWin) { isCorrect = isWin; }
  void OnContactEnter(engine::Collider&) override { playTask.Complete(IsAnswerCorrect()); }

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  /// The ball falls, and where it falls counts. It stays where nothing was drawn for it.
  engine::Task<bool> PlayTimeout(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return isCorrect; }
  QuestionResults GetResults(bool isCorrect) override;

 private:
  float ViewWidth() const;
  std::string Equation(int multiplicand) const;
  void OnReceptacleFilled(bool isCorrectAnswer);
  void OnImmobilized();

  engine::CompletionSource<bool> playTask;
  Receptacle* correctReceptacle = nullptr;
  bool isCorrect = false;
  float loseAnimationDuration = .7f;
};

}  // namespace minigames::pachinko
