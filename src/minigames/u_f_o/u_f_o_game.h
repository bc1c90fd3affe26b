// A UFO beams up the critter that carries the answer.
#pragma once

#include "engine/tween.h"
#include "minigames/framework/answer_generator.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/mult_answer_base.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::u_f_o {

/// Walks about with its number, hangs in the beam, or falls back to the meadow.
class UFOKid : public framework::MultAnswer3DBase {
 public:
  static constexpr float xRange = 4, minYPos = -4.1f, maxYPos = -2;
  int direction = 1;
  bool canMove = true;
  float speed = 1;
  float home = 0, stroll = 1;  // so far to both sides: no number hides another

  void Update() override;
  void RunAway();

 private:
  float fall = 0;
};

class UFOGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  engine::Label* bubble = nullptr;
  engine::Node *ufo = nullptr, *laser = nullptr, *cow = nullptr;
  UFOKid& (*buildKid)(engine::Node& parent) = nullptr;

  std::vector<UFOKid*> kids;

  void Awake() override;
  void Update() override;

 protected:
  engine::Task<bool> Play(engine::Token) override { return isRight; }
  bool IsAnswerCorrect() override { return false; }  // when the time is over
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token,
                                  std::shared_ptr<PlayFeedbackFlowPatch>) override;
  QuestionResults GetResults(bool isCorrect) override;

 private:
  void Shoot(engine::Vector2 at);
  void Release();
  void Catch(UFOKid& kid);

  engine::Inject<app::IAudioEventManager> audio;
  engine::Inject<framework::InputController2D> controller;
  engine::CompletionSource<bool> isRight;
  engine::Vector2 touched;
  UFOKid* pulled = nullptr;
  bool isShooting = false, isOver = false;
  float pullFrom = 1, chance = 1;
};

}  // namespace minigames::u_f_o
