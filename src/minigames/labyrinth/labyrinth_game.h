// A sandcastle that turns as the device is tilted: the gate with the missing factor must stand
// between a crab and its treasure.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/look/calculation.h"
#include "engine/physics.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/mult_answer_base.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/labyrinth/beach.h"

namespace minigames::labyrinth {

/// A gate. Its number stays upright while the castle turns.
class LabyrinthPassage : public framework::MultAnswer3DBase {
 public:
  void LateUpdate() override { textValue->node.SetWorldRotation({}); }
};

class LabyrinthExplorer : public engine::Component, public engine::ITrigger {
 public:
  engine::Event<bool> onMoveFinished;  // true at the treasure

  // ---- set by the scene
  engine::Node *treasure = nullptr, *explodeFeedback = nullptr;
  Crab* crab = nullptr;

  void SetCorrectAnswer(int to) { correctAnswer = to; }
  void StartMove();
  void Start() override { explodeFeedback->Switch(false); }
  void OnTriggerEnter(engine::Collider& other) override;

 private:
  void MoveFinished(bool correct);
  int correctAnswer = 0;
  bool isMoving = false;
};

class LabyrinthTurnTable : public engine::Component {
 public:
  // ---- set by the scene
  LabyrinthExplorer* explorer = nullptr;
  LabyrinthPassage& (*passagePrefab)(engine::Node& parent) = nullptr;
  engine::Node* passageParent = nullptr;
  float angleRange = 60;  // degrees, either way
  float radius = 0;       // on which the gates stand

  const std::vector<LabyrinthPassage*>& Passages() const { return passages; }
  void CreatePassages(int count, int multiplier, int minMultiplier, int maxMultiplier);
  void TurnToClosestPassage();

  void Awake() override { controller->onGyroChanged.Add(this, &LabyrinthTurnTable::OnGyroChanged); }

 private:
  void OnGyroChanged(engine::Quaternion attitude);
  LabyrinthPassage& ClosestPassage() const;

  engine::Inject<framework::GyroscopeController> controller;
  std::vector<LabyrinthPassage*> passages;
};

class LabyrinthGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  int passageCount = 6;  // from 2 to 6
  LabyrinthExplorer* explorer = nullptr;
  LabyrinthTurnTable* turnTable = nullptr;
  app::look::Calculation* textQuestion = nullptr;
  engine::Node* successFeedback = nullptr;

  void Awake() override { noticeViewDelay = 1700; }  // the crab has been seen by then

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<bool> PlayTimeout(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return isCorrect; }
  QuestionResults GetResults(bool isAnswerCorrect) override;
  core::Multiplication Explained() const override { return asked; }

 private:
  void ExplorerMoveFinished(bool correct);

  engine::Inject<app::IAudioEventManager> audio;
  core::Multiplication asked;
  bool isCorrect = false;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::labyrinth
