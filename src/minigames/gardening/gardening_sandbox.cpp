#include "minigames/gardening/gardening_sandbox.h"

#include "engine/physics.h"
#include "engine/random.h"

namespace minigames::gardening {
using engine::Task;
using engine::Vector2;

void GardeningSandboxFarmer::ShowResult(bool success, const std::string& txt) {
  GardeningFarmer::ShowResult(success, txt);
  speech2Text->text = txt;
  engine::Tween::Scale(*speech2, 1, .25f).Eases(engine::Ease::OutBounce);
}

void GardeningSandboxResultFeedback::ShowResult(bool correct) {
  audioManager->Play(correct ? *winAudio : *loseAudio);
  for (auto& column : board->ActivePlantArray())
    for (auto* plant : column) plant->SetStatus(correct ? PlantStatus::Ripe : PlantStatus::Dry);
}

// ---------------------------------------------------------------- the round

void GardeningSandbox::Start() {
  GardeningGameBase::Start();
  controller->onDragStart.Add(this, &GardeningSandbox::OnDragStart);
  controller->onDrag.Add(this, &GardeningSandbox::OnDrag);
  controller->onDragEnd.Add(this, &GardeningSandbox::OnDragEnd);
}

Task<bool> GardeningSandbox::Play(engine::Token cancellation) {
  constexpr std::pair<int, int> counts[] = {{1, 2}, {2, 3}, {3, 5}};  // by difficulty
  const auto [fewest, most] = counts[int(Setting().difficulty)];
  obstacleCount = engine::random.Integer(fewest, most + 1);
  const auto play = GardeningGameBase::Play(cancellation);
  farmer->Init(std::to_string(correctAnswer));
  return play;
}

bool GardeningSandbox::IsAnswerCorrect() {
  return nowDimension && nowDimension->x * nowDimension->y == correctAnswer;
}

Task<void> GardeningSandbox::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                          std::shared_ptr<PlayFeedbackFlowPatch>) {
  resultFeedback->ShowResult(isAnswerCorrect);
  const Coordinate shown =
      IsAnswerCorrect() ? *nowDimension : Coordinate(Target().multiplier, Target().multiplicand);
  farmer->ShowResult(isAnswerCorrect, engine::Format("{0}x{1}", shown.x, shown.y));
  co_return;
}

GardeningSandbox::QuestionResults GardeningSandbox::GetResults(bool isCorrect) {
  return {{Target(), Chances().defaultProbability, isCorrect}};
}

// ---------------------------------------------------------------- planting

void GardeningSandbox::OnDragStart(Vector2 pos) {
  const auto* touched = Home().Physics().ColliderAt(pos);
  if (!touched || &touched->node != &gardeningBoard->node) return;
  startFillBoard = true;
  gardeningBoard->Clear(false);
  nowDimension.reset();
  dragStartPos = OnBoard(pos);
}

void GardeningSandbox::OnDrag(Vector2 pos) {
  if (startFillBoard)
    nowDimension = gardeningBoard->SetSelectedDimension(dragStartPos, OnBoard(pos));
}

Vector2 GardeningSandbox::OnBoard(Vector2 pos) const {
  return gardeningBoard->node.World().Inverse().Apply(pos).Flat();
}

}  // namespace minigames::gardening
