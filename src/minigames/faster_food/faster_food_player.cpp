#include "minigames/faster_food/faster_food_player.h"

#include "minigames/faster_food/faster_food_game.h"

namespace minigames::faster_food {
using engine::Ease;
using engine::Tween;
using engine::Vector2;

void FasterFoodPlayer::Awake() {
  carriedFoodText->text = "";
  controller->onPointerDown.Add(this, &FasterFoodPlayer::Grab);
  controller->onDrag.Add(this, &FasterFoodPlayer::Drag);
  controller->onPointerUp.Add(this, &FasterFoodPlayer::Release);
}

void FasterFoodPlayer::Init(FasterFoodMain& game,
                            const std::vector<FasterFoodCharacter*>& characters) {
  fasterFoodMain = &game;
  characterList = &characters;
}

engine::Task<void> FasterFoodPlayer::WaitForHint() {
  co_await engine::Delay(timeBeforeHint);
  if (!hasCarriedMultipleFoods) hintAnimator->UseHint(true);
}

void FasterFoodPlayer::Grab(Vector2 position) {
  const auto* touched = Home().Physics().ColliderAt(position);
  auto* food = touched ? touched->node.FindBelow<FasterFoodFood>() : nullptr;
  if (!food || !food->CanBeTaken()) return;
  selectedFoodItem = food;
  audioManager->Play(*grabFoodSFX);
  carriedFoodText->text = "1";
  ShowCount(position);
  selectedFoodItem->Carry();
  Tween::Scale(selectedFoodItem->node, 1.15f, .15f).Eases(Ease::InFlash);
}

void FasterFoodPlayer::Drag(Vector2 position) {
  if (!selectedFoodItem) return;
  Gather(selectedFoodItem->node.WorldPosition().Flat(), position);
  selectedFoodItem->node.SetWorldPosition(position);
  for (auto* food : carriedFood) food->node.SetWorldPosition(position);
  ShowCount(position);
  const auto* next = CatInReach();
  for (auto* cat : *characterList) cat->Watch(position, cat == next);
}

void FasterFoodPlayer::Gather(Vector2 from, Vector2 to) {
  const Vector2 way = to - from;
  for (const auto& hit : Home().Physics().Cast(from, way, way.Length()))
    if (auto* food = hit.collider->node.Find<FasterFoodFood>()) {
      AddCarriedFood(*selectedFoodItem);
      AddCarriedFood(*food);
    }
}

void FasterFoodPlayer::ShowCount(Vector2 finger) {
  carriedFoodText->node.SetWorldPosition(finger + Vector2{0, 2});
}

void FasterFoodPlayer::AddCarriedFood(FasterFoodFood& food) {
  if (!selectedFoodItem) return;
  if (std::ranges::count(carriedFood, &food) == 0) {
    hasCarriedMultipleFoods = true;
    hintAnimator->UseHint(false);
    food.Carry(int(carriedFood.size()));
    carriedFood.push_back(&food);
    audioManager->Play(*grabFoodSFX);
  }
  carriedFoodText->text = std::to_string(carriedFood.size());
}

FasterFoodCharacter* FasterFoodPlayer::CatInReach() const {
  FasterFoodCharacter* nearest = nullptr;
  float least = 2.5f;  // squared
  for (auto* cat : *characterList) {
    const Vector2 mouth = cat->node.WorldPosition().Flat() + Vector2{0, .5f};
    const Vector2 way = selectedFoodItem->node.WorldPosition().Flat() - mouth;
    const float distance = way.x * way.x + way.y * way.y;
    if (distance < least) nearest = cat, least = distance;
  }
  return nearest;
}

void FasterFoodPlayer::Release(Vector2) {
  if (!selectedFoodItem) return;
  if (auto* cat = CatInReach(); cat && !controller->EndedByItself()) Give(*cat);
  for (auto* cat : *characterList) cat->LookAway();
  Tween::Scale(selectedFoodItem->node, 1, .15f).Eases(Ease::OutBounce);
  selectedFoodItem->MoveBack();
  for (auto* food : carriedFood) food->MoveBack();
  carriedFood.clear();
  carriedFoodText->text = "";
  selectedFoodItem = nullptr;
}

void FasterFoodPlayer::Give(FasterFoodCharacter& cat) {
  cat.TakeFood(std::max(1, int(carriedFood.size())));
  selectedFoodItem->Disable();
  for (auto* food : carriedFood) food->Disable();
  fasterFoodMain->CheckOrders();
}

}  // namespace minigames::faster_food
