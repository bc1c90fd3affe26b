#include "minigames/pachinko/pachinko_game.h"

#include "engine/tween.h"
#include "minigames/framework/answer_generator.h"

namespace minigames::pachinko {
using engine::Format;
using engine::random;
using engine::Task;
using framework::AnswerGenerator;

// ---------------------------------------------------------------- receptacles

void Receptacle::Initialize(const std::string& value, bool isCorrect) {
  textValue->text = value;
  isCorrectAnswer = isCorrect;
}

void Receptacle::OnTriggerEnter(engine::Collider& other) {
  auto* body = other.node.FindAbove<engine::Body>();  // platforms and zones have none
  if (!body || std::exchange(isTriggered, true)) return;
  onReceptacleFilled(isCorrectAnswer);
  Capture(*body);
}

Task<void> Receptacle::Capture(engine::Body& body) {
  body.gravityScale *= 1.6f;
  co_await engine::Delay(.5);
  body.SetEnabled(false);
  engine::Tween::WorldRotation(body.node, {}, .2f);
  engine::Tween::WorldPosition(body.node, neck->WorldPosition(), .3f).Eases(engine::Ease::OutBack);
}

// ---------------------------------------------------------------- the round

float PachinkoGame::ViewWidth() const {
  const engine::View view = camera->GetView();
  return 2 * view.halfHeight * view.Aspect();
}

float PachinkoGame::Spacing() const {
  return numberOfReceptacles == 1 ? 0 : (ViewWidth() - margin) / (numberOfReceptacles - 1);
}

Task<bool> PachinkoGame::Play(engine::Token) {
  node.Home().Physics().gravity = {0, -gravityIntensity};
  auto others =
      AnswerGenerator::GenerateMultiplierAnswerList({.correctMultiplier = Target().multiplicand,
                                                     .totalAnswerCount = numberOfReceptacles,
                                                     .minMultRange = MinPotentialMultiplicand(),
                                                     .maxMultRange = MaxPotentialMultiplicand(),
                                                     .dontAddCorrectMultiplierToAnswers = true});
  numberOfReceptacles = std::clamp(int(ViewWidth() * .9f / 10), 1, numberOfReceptacles);
  const int count = numberOfReceptacles, correct = random.Integer(0, count);

  const bool isEquation = gameMode == GameMode::Equation;
  ball->valueText->text = std::to_string(isEquation ? Target().Product() : Target().multiplier);
  resultIndicator->node.Switch(!isEquation);  // otherwise the ball asks all
  if (!isEquation) resultIndicator->text = std::to_string(Target().Product());

  for (int i = 0; i < count; i++) {
    auto& receptacle = engine::Instantiate(receptaclePrefab, *receptacleContainer);
    receptacle.node.position = {Spacing() * (i - (count - 1) * .5f), 0};
    receptacle.onReceptacleFilled.Add(this, &PachinkoGame::OnReceptacleFilled);
    receptacles.push_back(&receptacle);
    int multiplicand = Target().multiplicand;
    if (i != correct) {
      const int index = random.Integer(0, int(others.size()));
      multiplicand = others[index];
      others.erase(others.begin() + index);
    }
    receptacle.Initialize(isEquation ? Equation(multiplicand) : Format("x{0}", multiplicand),
                          i == correct);
  }
  correctReceptacle = receptacles[correct];
  ball->inertiaController->onImmobilized.Add(this, &PachinkoGame::OnImmobilized);
  return playTask;
}

std::string PachinkoGame::Equation(int multiplicand) const {
  const int table = Target().multiplier;
  return random.Float() > .5f ? Format("{0}x{1}", multiplicand, table)
                              : Format("{0}x{1}", table, multiplicand);
}

void PachinkoGame::OnReceptacleFilled(bool isCorrectAnswer) {
  if (playTask.Ended()) return;
  isCorrect = isCorrectAnswer;
  playTask.Complete(isCorrect);
}

void PachinkoGame::OnImmobilized() {
  loseAnimationDuration = 0;
  playTask.Complete(isCorrect);
}

Task<bool> PachinkoGame::PlayTimeout(engine::Token) {
  if (!ball->IsDropped() && !platformCreator->PlatformCount()) co_return false;
  playTask = {};
  ball->DropBall();
  co_return co_await playTask;
}

Task<void> PachinkoGame::PlayFeedback(bool, engine::Token, std::shared_ptr<PlayFeedbackFlowPatch>) {
  correctReceptacle->animator->SetTrigger(isCorrect ? "win" : "call");
  return isCorrect ? feedback->WinAnimation(correctReceptacle->node)
                   : feedback->LoseAnimation(loseAnimationDuration);
}

PachinkoGame::QuestionResults PachinkoGame::GetResults(bool isRight) {
  return {{Target(), 1.f / numberOfReceptacles, isRight}};
}

}  // namespace minigames::pachinko
