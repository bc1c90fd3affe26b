#include "minigames/labyrinth/labyrinth_game.h"

#include "engine/tween.h"
#include "minigames/framework/answer_generator.h"
#include "minigames/framework/geometry_tools.h"
#include "minigames/labyrinth/labyrinth_sounds.h"

namespace minigames::labyrinth {
using engine::Task;
using engine::Tween;
using framework::AnswerGenerator;

// ---------------------------------------------------------------- the crab

void LabyrinthExplorer::StartMove() {
  isMoving = true;
  crab->mood = Crab::Running;
  Tween::WorldPosition(node, treasure->WorldPosition(), .5f).OnComplete([this] {
    MoveFinished(true);
  });
}

void LabyrinthExplorer::OnTriggerEnter(engine::Collider& other) {
  const auto* passage = other.node.Find<LabyrinthPassage>();
  if (!isMoving || !passage || passage->currentValue == correctAnswer) return;
  Tween::KillAll(&node);
  MoveFinished(false);
}

void LabyrinthExplorer::MoveFinished(bool correct) {
  isMoving = false;
  crab->mood = correct ? Crab::Rich : Crab::Buried;
  if (correct)
    Tween::Value(node, node.position.y, node.position.y + .28f, .2f).Loops(Tween::forever, true);
  else
    explodeFeedback->Switch(true);
  onMoveFinished(correct);
}

// ---------------------------------------------------------------- the castle

void LabyrinthTurnTable::CreatePassages(int count, int multiplier, int minMultiplier,
                                        int maxMultiplier) {
  const auto points = framework::CircleHelper::GetPoints(radius, count, 30, 150);
  auto values = AnswerGenerator::GenerateMultiplierAnswerList({.correctMultiplier = multiplier,
                                                               .totalAnswerCount = count,
                                                               .minMultRange = minMultiplier,
                                                               .maxMultRange = maxMultiplier});
  for (int i = 0; i < count; i++) {
    auto& passage = engine::Instantiate(passagePrefab, *passageParent);
    passage.node.position = points[i].position;
    passage.node.rotation = engine::Quaternion::Euler(0, 0, points[i].angle + 90);
    passages.push_back(&passage);
  }
  const auto first = std::ranges::find(passages, &ClosestPassage()) - passages.begin();
  while (values[first] == multiplier) AnswerGenerator::Shuffle(values);  // or nobody need turn it
  for (int i = 0; i < count; i++) passages[i]->Init(values[i]);
}

/// Of two that are as close, the first.
LabyrinthPassage& LabyrinthTurnTable::ClosestPassage() const {
  return **std::ranges::min_element(passages, {}, [this](auto* passage) {
    const auto way = passage->node.WorldPosition() - explorer->node.WorldPosition();
    return std::lround(way.Flat().Length() * 100);
  });
}

void LabyrinthTurnTable::OnGyroChanged(engine::Quaternion attitude) {
  const float tilt = framework::TiltOf(attitude);
  node.SetWorldRotation(engine::Quaternion::Euler(0, 0, std::clamp(tilt, -angleRange, angleRange)));
}

void LabyrinthTurnTable::TurnToClosestPassage() {
  const float turn = ClosestPassage().node.rotation.EulerAngles().z;
  Tween::WorldRotation(node, {0, 0, -turn}, .35f).Eases(engine::Ease::OutBack);
}

// ---------------------------------------------------------------- the round

Task<bool> LabyrinthGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  successFeedback->Switch(false);
  passageCount = std::clamp(passageCount, 2, 6);
  const int min = MinPotentialMultiplicand(), max = MaxPotentialMultiplicand();
  asked = {Target().multiplier, AnswerGenerator::GetRandomOperand(min, max)};
  textQuestion->text = engine::Format("{0}/?={1}", asked.Product(), asked.multiplier);
  explorer->SetCorrectAnswer(asked.multiplicand);
  explorer->onMoveFinished.Add(this, &LabyrinthGame::ExplorerMoveFinished);
  turnTable->CreatePassages(passageCount, asked.multiplicand, min, max);
  return playTaskCompletionSource;
}

void LabyrinthGame::ExplorerMoveFinished(bool correct) {
  isCorrect = correct;
  playTaskCompletionSource.Complete(correct);
}

/// The way to the treasure is the answer.
Task<bool> LabyrinthGame::PlayTimeout(engine::Token cancellation) {
  turnTable->TurnToClosestPassage();
  audio->Play(*GetLabyrinthSounds().turn);
  co_await engine::Delay(.5, cancellation);
  const auto registration =
      cancellation.OnCancel([walk = playTaskCompletionSource] { walk.Cancel(); });
  explorer->StartMove();
  co_return co_await playTaskCompletionSource;
}

Task<void> LabyrinthGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                       std::shared_ptr<PlayFeedbackFlowPatch>) {
  textQuestion->answer = std::to_string(asked.multiplicand);
  if (isAnswerCorrect) successFeedback->Switch(true);
  audio->Play(*(isAnswerCorrect ? GetLabyrinthSounds().gold : GetLabyrinthSounds().bucket));
  co_return;
}

LabyrinthGame::QuestionResults LabyrinthGame::GetResults(bool isAnswerCorrect) {
  return {{asked, 1.f / passageCount, isAnswerCorrect}};
}

}  // namespace minigames::labyrinth
