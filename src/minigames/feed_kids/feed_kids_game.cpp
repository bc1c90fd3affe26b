#include "minigames/feed_kids/feed_kids_game.h"

#include "engine/scene.h"
#include "minigames/framework/answer_generator.h"

namespace minigames::feed_kids {
using engine::Vector2;
using framework::AnswerGenerator;
using namespace app::look;

// ---------------------------------------------------------------- kids and dishes

void FeedKidsKid::Init(int multiplier) {
  requestMultiplier = multiplier;
  SetDialogText(std::to_string(multiplier), palette::ink);
}

void FeedKidsKid::SetDialogText(std::string text, engine::Color color) {
  textDialog->text = std::move(text);
  textDialog->color = color;
}

void FeedKidsFoodCover::Update() {
  if (!targetKid) return;
  const float way = targetKid->position.x - node.position.x;
  const float step = 20 * float(engine::loop.delta);
  node.position.x += std::clamp(way, -step, step);
  if (std::abs(way) <= std::max(step, .01f)) targetKid = nullptr;
}

void FeedKidsFoodCover::Uncover(bool isRight) {
  dish->content = isRight ? Dish::Worms : Dish::Chilli;
}

// ---------------------------------------------------------------- the round

void FeedKidsMain::Awake() {
  controller->onDragStart.Add(this, &FeedKidsMain::OnDragStart);
  controller->onDragEnd.Add(this, &FeedKidsMain::OnDragEnd);
}

engine::Task<bool> FeedKidsMain::Play(engine::Token) {
  playTaskCompletionSource = {};
  const int table = Target().multiplier, count = int(kids.size());
  tableText->text = engine::Format("x{0}", table);
  auto values =
      AnswerGenerator::GenerateInTableAnswerList({.table = table,
                                                  .totalAnswerCount = count,
                                                  .correctAnswerCount = count,
                                                  .minMultRange = MinPotentialMultiplicand(),
                                                  .maxMultRange = MaxPotentialMultiplicand()});
  for (int i = 0; i < count; i++) kids[i]->Init(values[i] / table);
  const auto wanted = values;
  while (values == wanted) AnswerGenerator::Shuffle(values);
  for (int i = 0; i < count; i++) foodCoverScripts[i]->Init(values[i]);
  return playTaskCompletionSource;
}

void FeedKidsMain::OnDragStart(Vector2 pos) {
  const auto* touched = Home().Physics().ColliderAt(pos);
  selectedItem = touched ? touched->node.Find<FeedKidsFoodCover>() : nullptr;
  if (selectedItem) engine::Tween::PunchRotation(selectedItem->node, {0, 0, 5}, .3f, {});
}

void FeedKidsMain::OnDragEnd(Vector2, Vector2, float speedSquared) {
  if (selectedItem && !controller->EndedByItself())
    ChangeCoverOrder(controller->Way().x, speedSquared);
  selectedItem = nullptr;
}

/// Quick swipes count, and slow ones that are as long as a dish.
void FeedKidsMain::ChangeCoverOrder(float way, float speedSquared) {
  const int from =
      int(std::ranges::find(foodCoverScripts, selectedItem) - foodCoverScripts.begin());
  const int to = from + (way < 0 ? -1 : 1);
  const bool isMeant = speedSquared > 100 || std::abs(way) >= selectedItem->dish->WorldSize().width;
  if (!isMeant || way == 0 || to < 0 || to >= int(kids.size())) return;
  foodCoverScripts[from]->SetupTargetKid(kids[to]->node);
  foodCoverScripts[to]->SetupTargetKid(kids[from]->node);
  std::swap(foodCoverScripts[from], foodCoverScripts[to]);
  onSwap();
}

// ---------------------------------------------------------------- the verdict

bool FeedKidsMain::IsServed(size_t kid) const {
  return foodCoverScripts[kid]->AnswerNum() == kids[kid]->requestMultiplier * Target().multiplier;
}

bool FeedKidsMain::IsAnswerCorrect() {
  for (size_t i = 0; i < kids.size(); i++)
    if (!IsServed(i)) return false;
  return true;
}

engine::Task<void> FeedKidsMain::PlayFeedback(bool, engine::Token,
                                              std::shared_ptr<PlayFeedbackFlowPatch>) {
  for (size_t i = 0; i < kids.size(); i++) {
    const bool isServed = IsServed(i);
    results.push_back(
        {{Target().multiplier, kids[i]->requestMultiplier}, 1.f / kids.size(), isServed});
    foodCoverScripts[i]->Uncover(isServed);
    kids[i]->nestling->Show(isServed ? Nestling::Fed : Nestling::Hot);
    kids[i]->SetDialogText(engine::LocalizedText{"FeedKids", isServed ? "Right" : "Wrong"}.Text(),
                           isServed ? palette::deepLeaf : palette::coral);
  }
  co_return;
}

/// Of the first one that has the wrong lunch, if any.
core::Multiplication FeedKidsMain::Explained() const {
  for (auto& [fact, chance, isServed, generated] : results)
    if (!isServed) return fact;
  return results.empty() ? Target() : results.front().multiplication;
}

}  // namespace minigames::feed_kids
