// Taps charge a firefly's lantern, and it counts how often that is full: up to the answer.
#pragma once

#include "engine/tween.h"
#include "engine/widgets.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/super_saiyan/grove.h"

namespace minigames::super_saiyan {

class SuperSaiyanMain : public framework::MultiplicationActivityController {
 public:
  engine::Event<> onAddForce;

  // ---- set by the scene
  engine::Label *textQuestion = nullptr, *textPowerCount = nullptr;
  PowerBar* powerBar = nullptr;
  float addPower = 25, reducePowerSpeed = 20;  // of 100, for a tap and a second

  int NowPowerCount() const { return nowPowerCount; }
  float PowerProgress() const { return powerProgress; }

  void Awake() override;
  void Update() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return nowPowerCount == asked.Product(); }
  QuestionResults GetResults(bool isCorrect) override;
  core::Multiplication Explained() const override { return asked; }

 private:
  static constexpr double rest = 3;  // seconds after a tap in which nothing drains
  void Clicked(engine::Vector2);

  engine::Inject<framework::InputController2D> controller;
  core::Multiplication asked;
  float powerProgress = 0;
  double lastTap = -rest;
  int nowPowerCount = 0;
  engine::CompletionSource<bool> playTaskCompletionSource;  // only the timer ends the round
};

/// Its light flashes with each tap.
class SuperSaiyan : public engine::Component {
 public:
  // ---- set by the scene
  SuperSaiyanMain* main = nullptr;
  engine::Picture* hair = nullptr;
  Firefly* firefly = nullptr;
  engine::Node* feast = nullptr;  // off until the answer is right

  void Start() override;
  void LateUpdate() override;

 private:
  void OnAddForce();
  void OnCompleted(bool correct);
  engine::Tween hairAnimSequence;
};

}  // namespace minigames::super_saiyan
