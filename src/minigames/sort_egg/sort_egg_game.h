// An egg with a number rolls over a seesaw: to the tick if that is in the table, else to the cross.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/physics.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/mult_answer_base.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/sort_egg/jungle.h"

namespace minigames::sort_egg {

/// Its colliders may lie below it.
class SortEggBasket : public engine::Component {
 public:
  // ---- set by the scene
  bool isCorrectSide = false;  // for what is in the table
  engine::Node *correctSign = nullptr, *wrongSign = nullptr;

  bool IsCorrectSide() const { return isCorrectSide; }
  void Awake() override;
};

/// It hangs where it is put until its body falls.
class Egg : public framework::MultAnswer3DBase, public engine::IContact {
 public:
  engine::Event<SortEggBasket&> onTouchBasket;  // the first one

  // ---- set by the scene
  engine::Body* rb = nullptr;
  EggPicture* picture = nullptr;

  void LateUpdate() override { textValue->node.SetWorldRotation({}); }  // 6 is no 9
  void OnContactEnter(engine::Collider& other) override;

 private:
  bool touchedBasket = false;
};

/// Tilts as the device does.
class SortEggSeesaw : public engine::Component {
 public:
  float angleRange = 25;  // degrees, either way

  void Start() override { controller->onGyroChanged.Add(this, &SortEggSeesaw::OnGyroChanged); }

 private:
  void OnGyroChanged(engine::Quaternion attitude);
  engine::Inject<framework::GyroscopeController> controller;
};

class SortEggGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  Egg& (*eggPrefab)(engine::Node& parent) = nullptr;
  engine::Node *spawnEggPoint = nullptr, *successFeedback = nullptr, *failedFeedback = nullptr;
  engine::Label* textTable = nullptr;

  const Egg& CurrentEgg() const { return *currentEgg; }

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  /// It hangs for a moment, to be read.
  engine::Task<void> PlayBeforeTimer(engine::Token) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return isCorrect; }
  QuestionResults GetResults(bool isAnswerCorrect) override;
  /// Its number, or the last multiple before it.
  core::Multiplication Explained() const override;

 private:
  void EggTouchBasket(SortEggBasket& basket);

  engine::Inject<app::IAudioEventManager> audio;
  Egg* currentEgg = nullptr;
  bool isCorrect = false;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::sort_egg
