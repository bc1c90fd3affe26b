#include "minigames/gumball_machine/gumball_machine_game.h"

#include "minigames/framework/answer_generator.h"
#include "minigames/gumball_machine/gumball_machine_sounds.h"

namespace minigames::gumball_machine {
using engine::Vector2;
using framework::AnswerGenerator;

void GumballMachineGame::Awake() {
  controller->onDragStart.Add(this, &GumballMachineGame::OnDragStart);
  controller->onDrag.Add(this, &GumballMachineGame::OnDrag);
  controller->onDragEnd.Add(this, &GumballMachineGame::OnDragEnd);
  kid->onEatGumball.Add(this, &GumballMachineGame::OnEatGumball);
}

engine::Task<bool> GumballMachineGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  draggingGumball = nullptr;
  playerAnswer.reset();
  const int factor =
      AnswerGenerator::GetRandomOperand(MinPotentialMultiplicand(), MaxPotentialMultiplicand());
  asked = {Target().multiplier, factor};
  textTable->text = std::to_string(asked.multiplier);
  textQuestion->color = app::look::palette::ink;
  textQuestion->text = engine::Format("{0} * {1}", asked.multiplier, asked.multiplicand);
  values = AnswerGenerator::GenerateResultAnswers({.table = asked.multiplier,
                                                   .correctMultipliers = {factor},
                                                   .answerCount = gumballCount,
                                                   .minMultRange = MinPotentialMultiplicand(),
                                                   .maxMultRange = MaxPotentialMultiplicand(),
                                                   .canRepeatNumber = true});
  machineSwitch->Reset();
  return playTaskCompletionSource;
}

// ---------------------------------------------------------------- what the finger does

void GumballMachineGame::OnDragStart(Vector2 position) {
  auto* touched = Home().Physics().ColliderAt(position);
  if (!touched) return;
  auto* gumball = touched->node.Find<Gumball>();
  if (gumball && gumball->CanDrag()) {
    draggingGumball = gumball;
    gumball->DragStart();
  } else if (&touched->node == &machineSwitch->node) {
    machineSwitch->StartTurn(position);
  }
}

void GumballMachineGame::OnDrag(Vector2 position) {
  if (draggingGumball)
    draggingGumball->Drag(
        {std::clamp(position.x, lowest.x, highest.x), std::clamp(position.y, lowest.y, highest.y)});
  else
    machineSwitch->Turn(position);
}

void GumballMachineGame::OnDragEnd(Vector2, Vector2, float) {
  if (auto* gumball = std::exchange(draggingGumball, nullptr))
    gumball->DragEnd(!controller->EndedByItself());
  machineSwitch->TurnEnd();
}

void GumballMachineGame::OnEatGumball(int value) {
  if (playerAnswer) return;
  playerAnswer = value;
  playTaskCompletionSource.Complete(IsAnswerCorrect());
}

// ---------------------------------------------------------------- what came of it

engine::Task<void> GumballMachineGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                                    std::shared_ptr<PlayFeedbackFlowPatch>) {
  textQuestion->text =
      engine::LocalizedText{"GumballMachine", isAnswerCorrect ? "Right" : "Wrong"}.Text();
  textQuestion->color = isAnswerCorrect ? app::look::palette::deepLeaf : app::look::palette::coral;
  dragon->Feel(isAnswerCorrect ? Dragon::Bubble : playerAnswer ? Dragon::Fire : Dragon::Sad);
  audio->Play(
      *(isAnswerCorrect ? GetGumballMachineSounds().bubble : GetGumballMachineSounds().fire));
  co_return;
}

GumballMachineGame::QuestionResults GumballMachineGame::GetResults(bool isCorrect) {
  const auto right = std::ranges::count(values, asked.Product());
  if (right == std::ssize(values)) return {};  // no gumball could be wrong
  return {{asked, float(right) / values.size(), isCorrect}};
}

}  // namespace minigames::gumball_machine
