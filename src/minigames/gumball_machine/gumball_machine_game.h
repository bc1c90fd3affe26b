// Cranks gumballs out of a machine, and feeds the one with the answer to a little dragon.
#pragma once

#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/gumball_machine/gumball_machine.h"

namespace minigames::gumball_machine {

class GumballMachineGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  int gumballCount = 5;
  engine::Vector2 lowest, highest;  // where a gumball can lie: a finger takes it no farther
  GumballMachineKid* kid = nullptr;
  GumballMachine* gumballMachine = nullptr;
  GumballMachineSwitch* machineSwitch = nullptr;
  engine::Label *textTable = nullptr, *textQuestion = nullptr;
  Dragon* dragon = nullptr;

  void Awake() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  /// The machine is filled first.
  engine::Task<void> PlayBeforeTimer(engine::Token) override {
    return gumballMachine->Init(values);
  }
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return playerAnswer == asked.Product(); }
  QuestionResults GetResults(bool isCorrect) override;
  core::Multiplication Explained() const override { return asked; }

 private:
  void OnDragStart(engine::Vector2 position);
  void OnDrag(engine::Vector2 position);
  void OnDragEnd(engine::Vector2 position, engine::Vector2 force, float magnitude);
  void OnEatGumball(int value);

  engine::Inject<framework::InputController2D> controller;
  engine::Inject<app::IAudioEventManager> audio;
  Gumball* draggingGumball = nullptr;
  core::Multiplication asked;
  std::vector<int> values;
  std::optional<int> playerAnswer;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::gumball_machine
