#include "minigames/pointy_fingers/pointy_fingers_main.h"

#include "minigames/framework/answer_generator.h"
#include "minigames/pointy_fingers/pointy_fingers_sounds.h"

namespace minigames::pointy_fingers {
using core::Multiplication;
using engine::Task;
using engine::Tween;
using engine::Vector2;

void PointyFingersMain::Awake() {
  controller->onDragStart.Add(this, &PointyFingersMain::DragStart);
  controller->onDrag.Add(this, &PointyFingersMain::Dragging);
  controller->onDragEnd.Add(this, &PointyFingersMain::DragEnd);
}

void PointyFingersMain::Start() {
  MultiplicationActivityController::Start();
  auto& head = characterHead->node;
  Tween::Position(head, head.position - engine::Vector3{0, .055f}, 3)
      .Eases(engine::Ease::InOutSine)
      .Loops(Tween::forever, true);
  audioManager->Play(*GetPointyFingersSounds().ambiance);
}

void PointyFingersMain::OnDestroy() {
  audioManager->StopAndDispose(*GetPointyFingersSounds().ambiance);
}

// ---------------------------------------------------------------- the round

Task<bool> PointyFingersMain::Play(engine::Token) {
  playTaskCompletionSource = {};
  taskText->text = std::to_string(Target().Product());
  GenerateNumberCircle(0, Target().multiplier);
  GenerateNumberCircle(1, Target().multiplicand);
  onFeedback.Add(feedbackController, &FeedbackController::ShowWeatherFeedback);
  return playTaskCompletionSource;
}

void PointyFingersMain::GenerateNumberCircle(int side, int correct) {
  const size_t circleCount = std::array{2, 3, 5}.at(size_t(Setting().difficulty));
  const auto values = framework::AnswerGenerator::GenerateMultiplierAnswerList(
      {.correctMultiplier = correct,
       .totalAnswerCount = int(circleCount),
       .minMultRange = MinPotentialMultiplicand(),
       .maxMultRange = MaxPotentialMultiplicand()});
  auto& circles = numberCircles[side];
  for (size_t i = 0; i < circles.size(); i++)
    i < circleCount ? circles[i]->Init(values[i]) : circles[i]->node.Switch(false);
  arms[side]->targetNumbers = {circles.begin(), circles.begin() + circleCount};
}

bool PointyFingersMain::IsAnswerCorrect() {
  const int left = arms[0]->Value(), right = arms[1]->Value();
  return left > 0 && right > 0 && left * right == Target().Product();
}

Task<void> PointyFingersMain::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                           std::shared_ptr<PlayFeedbackFlowPatch>) {
  for (auto* arm : arms) arm->Disable();
  controller->EnableInteractionsAfterGameEnd(true);  // they are still fun to swing
  taskText->text.clear();
  taskFace->mood = characterHead->mood = isAnswerCorrect ? Mood::Happy : Mood::Sad;
  const auto& sounds = GetPointyFingersSounds();
  audioManager->Play(isAnswerCorrect ? *sounds.win : *sounds.lose);
  co_return;
}

/// The pair that the child made, or all that it could have made: of mirrored ones the first.
PointyFingersMain::QuestionResults PointyFingersMain::GetResults(bool isCorrect) {
  std::vector<Multiplication> solutions;
  const auto &lefts = arms[0]->targetNumbers, &rights = arms[1]->targetNumbers;
  for (auto* left : lefts)
    for (auto* right : rights)
      if (left->currentValue * right->currentValue == Target().Product())
        solutions.push_back({left->currentValue, right->currentValue});
  const float probability = float(solutions.size()) / (lefts.size() * rights.size());
  if (isCorrect) return {{{arms[0]->Value(), arms[1]->Value()}, probability, true}};

  QuestionResults missed;
  for (auto [left, right] : solutions)
    if (std::ranges::find(missed, Multiplication{right, left},
                          &core::ActivityQuestionResult::multiplication) == missed.end())
      missed.push_back({{left, right}, probability, false});
  return missed;
}

// ---------------------------------------------------------------- the finger

void PointyFingersMain::DragStart(Vector2 position) {
  const auto* touched = Home().Physics().ColliderAt(position);
  selectedArm = touched ? touched->node.FindAbove<PointyFingersArm>() : nullptr;
  if (!selectedArm) return;
  feedbackController->StopReleaseArms();
  selectedArm->Grab();
}

void PointyFingersMain::Dragging(Vector2 position) {
  if (selectedArm) selectedArm->MoveArm(position);
}

void PointyFingersMain::DragEnd(Vector2, Vector2, float) {
  if (selectedArm) std::exchange(selectedArm, nullptr)->AdjustRotation();
}

}  // namespace minigames::pointy_fingers
