#include "minigames/sort_egg/sort_egg_game.h"

#include "engine/random.h"
#include "minigames/framework/answer_generator.h"
#include "minigames/sort_egg/sort_egg_sounds.h"

namespace minigames::sort_egg {
using framework::AnswerGenerator;

void SortEggBasket::Awake() {
  correctSign->Switch(isCorrectSide);
  wrongSign->Switch(!isCorrectSide);
}

void Egg::OnContactEnter(engine::Collider& other) {
  auto* basket = other.node.FindAbove<SortEggBasket>();
  if (basket && !std::exchange(touchedBasket, true)) onTouchBasket(*basket);
}

void SortEggSeesaw::OnGyroChanged(engine::Quaternion attitude) {
  const float tilt = std::clamp(framework::TiltOf(attitude), -angleRange, angleRange);
  node.SetWorldRotation(engine::Quaternion::Euler(0, 0, tilt));
}

// ---------------------------------------------------------------- the round

engine::Task<bool> SortEggGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  successFeedback->Switch(false);
  failedFeedback->Switch(false);
  const int table = Target().multiplier;
  textTable->text = engine::Format("x{0}", table);
  const auto numbers =
      AnswerGenerator::GenerateInTableAnswerList({.table = table,
                                                  .totalAnswerCount = 2,
                                                  .correctAnswerCount = 1,
                                                  .minMultRange = MinPotentialMultiplicand(),
                                                  .maxMultRange = MaxPotentialMultiplicand()});
  currentEgg = &engine::Instantiate(eggPrefab, Home().root);
  currentEgg->Init(engine::random.Element(numbers));
  currentEgg->node.SetWorldPosition(spawnEggPoint->WorldPosition());
  currentEgg->onTouchBasket.Add(this, &SortEggGame::EggTouchBasket);
  return playTaskCompletionSource;
}

engine::Task<void> SortEggGame::PlayBeforeTimer(engine::Token cancellation) {
  co_await engine::Delay(.5, cancellation);
  currentEgg->rb->SetKind(engine::BodyKind::Dynamic);
  audio->Play(*GetSortEggSounds().drop);
}

void SortEggGame::EggTouchBasket(SortEggBasket& basket) {
  if (!timer->IsPlaying()) return;  // the time was over before
  const bool isInTable = AnswerGenerator::IsInTable(currentEgg->currentValue, Target().multiplier);
  isCorrect = basket.IsCorrectSide() == isInTable;
  playTaskCompletionSource.Complete(IsAnswerCorrect());
}

engine::Task<void> SortEggGame::PlayFeedback(bool, engine::Token,
                                             std::shared_ptr<PlayFeedbackFlowPatch>) {
  currentEgg->picture->Hatch(isCorrect);
  currentEgg->node.Need<engine::Group>().order = 0;  // before its nest, where the number is read
  audio->Play(*(isCorrect ? GetSortEggSounds().hatch : GetSortEggSounds().dizzy));
  auto& feedback = *(isCorrect ? successFeedback : failedFeedback);
  feedback.SetParent(currentEgg->textValue->node, false);
  feedback.Switch(true);
  co_return;
}

core::Multiplication SortEggGame::Explained() const {
  const int table = Target().multiplier;
  return {table, std::max(1, currentEgg->currentValue / table)};
}

SortEggGame::QuestionResults SortEggGame::GetResults(bool isAnswerCorrect) {
  return {{Explained(), .5f, isAnswerCorrect}};
}

}  // namespace minigames::sort_egg
