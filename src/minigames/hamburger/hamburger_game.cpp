#include "minigames/hamburger/hamburger_game.h"

#include "engine/random.h"
#include "engine/tween.h"
#include "minigames/framework/answer_generator.h"
#include "minigames/hamburger/hamburger_sounds.h"

namespace minigames::hamburger {
using engine::BodyKind;
using engine::random;
using engine::Task;
using engine::Tween;
using engine::Vector2;
using framework::AnswerGenerator;

// ---------------------------------------------------------------- a filling

void DragHamburgerIngredient::Awake() {
  killZone = .6f * imageIngredient->WorldSize().width;  // most of it hangs over the edge
  imageIngredient->filling = &random.Element(fillings);
}

void DragHamburgerIngredient::SetActive(bool isKinematic) {
  if (isKinematic) rb->SetVelocity({rb->Velocity().x, 0});  // what was falling waits
  rb->SetKind(isKinematic ? BodyKind::Kinematic : BodyKind::Dynamic);
}

void DragHamburgerIngredient::AddSwipeForce(Vector2 force) {
  SetActive(false);
  rb->freezesX = rb->freezesRotation = false;
  rb->AddImpulse(force);
  swipeEnds = engine::loop.time + swipeTime;
}

void DragHamburgerIngredient::Update() {
  if (swipeEnds && engine::loop.time >= swipeEnds) {
    rb->freezesX = true;
    swipeEnds = 0;
  }
  if (!myCol->Enabled() || rb->Kind() != BodyKind::Dynamic) return;
  if (std::abs(node.position.x) <= killZone) return;
  myCol->SetEnabled(false);
  rb->SetVelocity({});
  SetActive(true);
  onRemove(*this);
}

void DragHamburgerIngredient::CarryOff() {
  constexpr float ground = -4.1f;
  const float out = node.position.x < 0 ? -12 : 12;
  node.rotation = {};
  Tween::Sequence(*this)
      .Append(Tween::Position(node, {node.position.x, ground}, .4f).Eases(engine::Ease::InQuad))
      .Call([this] { imageIngredient->hasAnts = true; })
      .Append(Tween::Position(node, {out, ground}, 2.5f).Eases(engine::Ease::Linear));
}

// ---------------------------------------------------------------- the bun

void DragHamburgerTop::Active(bool active) {
  collider->SetEnabled(active);
  rb->SetKind(active ? BodyKind::Dynamic : BodyKind::Kinematic);
}

void DragHamburgerTop::Reset() {
  node.position = {};
  Active(false);
}

// ---------------------------------------------------------------- the tower

void DragHamburgerMain::Awake() {
  controller->onDragStart.Add(this, &DragHamburgerMain::DragStart);
  controller->onDrag.Add(this, &DragHamburgerMain::Dragging);
  controller->onDragEnd.Add(this, &DragHamburgerMain::DragEnd);
}

Task<bool> DragHamburgerMain::Play(engine::Token) {
  playTaskCompletionSource = {};
  burgerTop->Reset();
  textResult->text = engine::Format("x{0}", Target().multiplier);
  textResult->color = app::look::palette::ink;
  for (auto* ingredient : ingredients) Destroy(ingredient->node);
  ingredients.clear();
  lostIngredient = selectedItem = nullptr;
  return playTaskCompletionSource;
}

Task<void> DragHamburgerMain::CreateIngredients() {
  const int multiples =
      std::min(random.Integer(2, MaxPotentialMultiplicand() - MinPotentialMultiplicand() + 1), 4);
  const int total = multiples + random.Integer(1, 3);
  shareOfMultiples = float(multiples) / total;
  const auto values =
      AnswerGenerator::GenerateInTableAnswerList({.table = Target().multiplier,
                                                  .totalAnswerCount = total,
                                                  .correctAnswerCount = multiples,
                                                  .minMultRange = MinPotentialMultiplicand(),
                                                  .maxMultRange = MaxPotentialMultiplicand()});
  for (int value : values) {
    auto& ingredient = engine::Instantiate(ingredientPrefab, node);
    ingredient.Init(value);
    ingredient.onRemove.Add(this, &DragHamburgerMain::OnRemoveIngredient);
    ingredients.push_back(&ingredient);
    co_await engine::Delay(.2);
  }
  co_await engine::Delay(.5);
}

void DragHamburgerMain::HoldTower(bool isHeld) {
  for (auto* ingredient : ingredients) ingredient->SetActive(isHeld);
}

void DragHamburgerMain::DragStart(Vector2 position) {
  auto* touched = Home().Physics().ColliderAt(position);
  selectedItem = touched ? touched->node.FindAbove<DragHamburgerIngredient>() : nullptr;
  if (!selectedItem) return;
  restX = selectedItem->node.position.x;
  dragOffsetX = selectedItem->node.WorldPosition().x - position.x;
  HoldTower(true);
  onGrab();
}

void DragHamburgerMain::Dragging(Vector2 position) {
  if (!selectedItem) return;
  const float step = 50 * float(engine::loop.delta);
  float& x = selectedItem->node.position.x;
  x += std::clamp(position.x + dragOffsetX - x, -step, step);
}

void DragHamburgerMain::DragEnd(Vector2, Vector2 force, float magnitude) {
  auto* item = std::exchange(selectedItem, nullptr);
  if (!item) return;
  HoldTower(false);
  if (controller->EndedByItself())
    item->node.position.x = restX;
  else if (magnitude > 50)
    item->AddSwipeForce({4 * force.x, 0});
}

// ---------------------------------------------------------------- what left it

bool DragHamburgerMain::IsInTable(const DragHamburgerIngredient& ingredient) const {
  return AnswerGenerator::IsInTable(ingredient.currentValue, Target().multiplier);
}

std::vector<DragHamburgerIngredient*> DragHamburgerMain::Intruders() const {
  auto intruders = ingredients;
  std::erase_if(intruders, [this](auto* each) { return IsInTable(*each); });
  return intruders;
}

void DragHamburgerMain::OnRemoveIngredient(DragHamburgerIngredient& ingredient) {
  if (std::erase(ingredients, &ingredient) == 0) return;
  if (IsInTable(ingredient)) {
    lostIngredient = &ingredient;
  } else {
    ingredient.CarryOff();
    if (!IsAnswerCorrect()) return;
    burgerTop->Active(true);
  }
  playTaskCompletionSource.Complete(IsAnswerCorrect());
}

Task<bool> DragHamburgerMain::PlayTimeout(engine::Token cancellation) {
  co_await engine::Delay(DragHamburgerIngredient::swipeTime, cancellation);
  co_return true;
}

Task<void> DragHamburgerMain::PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                           std::shared_ptr<PlayFeedbackFlowPatch>) {
  for (auto* ingredient : ingredients)  // what still slides changes nothing
    ingredient->onRemove.Remove(this, &DragHamburgerMain::OnRemoveIngredient);
  textResult->text = engine::LocalizedText{"Hamburger", isAnswerCorrect ? "Right" : "Wrong"}.Text();
  textResult->color = isAnswerCorrect ? app::look::palette::deepLeaf : app::look::palette::coral;
  if (!isAnswerCorrect) {
    hippo->mood = Hippo::Sad;
    for (auto* intruder : Intruders())  // they stick out
      Tween::Value(intruder->node, intruder->node.position.x, .9f, .3f);
    co_return;
  }
  burgerTop->Active(true);
  co_await engine::Delay(.75, cancellation);  // until the bun has landed
  hippo->Eat();
  audio->Play(*GetHamburgerSounds().gulp);
  HoldTower(true);
  burgerTop->Active(false);
  std::vector<engine::Node*> meal{&burgerTop->node, burgerBottom};
  for (auto* ingredient : ingredients) meal.push_back(&ingredient->node);
  for (auto* bite : meal) {
    Tween::WorldPosition(*bite, hippo->Mouth(), .3f).After(.25f).Eases(engine::Ease::InQuad);
    Tween::Scale(*bite, 0, .3f).After(.25f).Eases(engine::Ease::InQuad);
  }
}

core::Multiplication DragHamburgerMain::FactOf(const DragHamburgerIngredient& ingredient) const {
  return {Target().multiplier, ingredient.currentValue / Target().multiplier};
}

DragHamburgerMain::QuestionResults DragHamburgerMain::GetResults(bool isCorrect) {
  if (!isCorrect && lostIngredient) return {{FactOf(*lostIngredient), shareOfMultiples, false}};
  QuestionResults results;
  for (auto* ingredient : ingredients)
    if (IsInTable(*ingredient))
      results.push_back({FactOf(*ingredient), shareOfMultiples, isCorrect});
  return results;
}

core::Multiplication DragHamburgerMain::Explained() const {
  return lostIngredient ? FactOf(*lostIngredient) : Target();
}

std::string DragHamburgerMain::GetExplanationMessage() {
  if (lostIngredient) return MultiplicationActivityController::GetExplanationMessage();
  std::string numbers;
  for (auto* intruder : Intruders())
    numbers += (numbers.empty() ? "" : "-") + std::to_string(intruder->currentValue);
  return numbers;
}

}  // namespace minigames::hamburger
