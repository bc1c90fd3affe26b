#include "minigames/pointy_fingers/pointy_fingers_main.h"

#include "app/build_env.h"
#include "minigames/framework/answer_generator.h"
#include "minigames/pointy_fingers/pointy_fingers_sounds.h"

namespace minigames::pointy_fingers {
using engine::Task;
using engine::Tween;
using engine::Vector2;

void PointyFingersCharacter::SetHeadImageByIndex(int index) {
  const bool isKnown = index >= 0 && index < int(headImages.size());
  characterHead->SetSprite(headImages[isKnown ? index : 0]);
}

void PointyFingersCharacter::BobHead() {
  auto& head = characterHead->node;
  Tween::Position(head, head.position - engine::Vector3{0, .055f}, 3)
      .Eases(engine::Ease::InOutSine)
      .Loops(Tween::forever, true);
}

// ---------------------------------------------------------------- the round

void PointyFingersMain::Awake() {
  controller->onDragStart.Add(this, &PointyFingersMain::DragStart);
  controller->onDrag.Add(this, &PointyFingersMain::Dragging);
  controller->onDragEnd.Add(this, &PointyFingersMain::DragEnd);
}

void PointyFingersMain::Start() {
  MultiplicationActivityController::Start();
  audioManager->Play(*GetPointyFingersSounds().ambiance);
}

void PointyFingersMain::OnDestroy() {
  MultiplicationActivityController::OnDestroy();
  controller->onDragStart.Remove(this, &PointyFingersMain::DragStart);
  controller->onDrag.Remove(this, &PointyFingersMain::Dragging);
  controller->onDragEnd.Remove(this, &PointyFingersMain::DragEnd);
  audioManager->StopAndDispose(*GetPointyFingersSounds().ambiance);
}

Task<bool> PointyFingersMain::Play(engine::Token) {
  playTaskCompletionSource = {};
  taskText->text = std::to_string(Target().Product());
  GenerateNumberCircle();
  gameCharacter->SetHeadImageByIndex(0);
  onFeedback.Add(feedbackController, &FeedbackController::ShowWeatherFeedback);
  return playTaskCompletionSource;
}

void PointyFingersMain::GenerateNumberCircle() {
  const size_t circleCount = std::array{2, 3, 5}.at(size_t(Setting().difficulty));
  for (size_t side : {0, 1}) {
    const auto values = framework::AnswerGenerator::GenerateMultiplierAnswerList(
        {.correctMultiplier = side ? Target().multiplicand : Target().multiplier,
         .totalAnswerCount = int(circleCount),
         .minMultRange = MinPotentialMultiplicand(),
         .maxMultRange = MaxPotentialMultiplicand()});
    auto& circles = numberCircles[side];
    for (size_t i = 0; i < circles.size(); i++)
      i < circleCount ? circles[i]->Init(values[i]) : circles[i]->node.Switch(false);
    arms[side]->Init({circles.begin(), circles.begin() + circleCount});
  }
}

bool PointyFingersMain::IsAnswerCorrect() {
  const int left = arms[0]->Value(), right = arms[1]->Value();
  return left > 0 && right > 0 && left * right == Target().Product();
}

Task<void> PointyFingersMain::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                           std::shared_ptr<PlayFeedbackFlowPatch>) {
  taskText->text.clear();
  taskFace->SetSprite(taskFaces[isAnswerCorrect]);
  for (auto* arm : arms) arm->Disable();
  controller->EnableInteractionsAfterGameEnd(true);  // the arms are still fun to swing
  gameCharacter->SetHeadImageByIndex(isAnswerCorrect ? 1 : 2);
  const auto& sounds = GetPointyFingersSounds();
  audioManager->Play(isAnswerCorrect ? *sounds.win : *sounds.lose);
  for (auto& circles : numberCircles)
    for (auto* circle : circles) circle->Freeze();
  co_return;
}

/// The pair that the child made, or all that it could have made: of mirrored ones the first.
PointyFingersMain::QuestionResults PointyFingersMain::GetResults(bool isCorrect) {
  const int held[] = {arms[0]->Value(), arms[1]->Value()};
  app::BugFix::ReportIf(isCorrect && !IsAnswerCorrect(),
                        engine::Format("Expected : {0}x{1} or {2}, get {3}x{4}",
                                       Target().multiplier, Target().multiplicand,
                                       Target().Product(), held[0], held[1]));
  std::vector<core::Multiplication> solutions;
  const auto &lefts = arms[0]->TargetNumbers(), &rights = arms[1]->TargetNumbers();
  for (auto* left : lefts)
    for (auto* right : rights)
      if (left->Value() * right->Value() == Target().Product())
        solutions.push_back({left->Value(), right->Value()});
  const float probability = float(solutions.size()) / (lefts.size() * rights.size());
  if (isCorrect) return {{{held[0], held[1]}, probability, true}};

  QuestionResults missed;
  for (auto [left, right] : solutions)
    if (std::ranges::none_of(missed, [=](const auto& result) {
          return result.multiplication == core::Multiplication{right, left};
        }))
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
