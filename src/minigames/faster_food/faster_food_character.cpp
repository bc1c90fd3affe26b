#include "minigames/faster_food/faster_food_character.h"

#include "engine/enum_name.h"
#include "engine/random.h"
#include "minigames/faster_food/faster_food_game.h"

namespace minigames::faster_food {
using engine::Tween;

void CharacterAnimator::PlayAnimation(CatAnimations animation, bool randomOffset) {
  const float part = randomOffset ? engine::random.Float(0, animator->CurrentSeconds()) : 0;
  animator->Play(std::string(engine::EnumName(animation)), part);
}

void CharacterAnimator::StartRandomIdle() {
  using enum CatAnimations;
  PlayAnimation(engine::random.Chance(.5f) ? Cat_Idle_0 : Cat_Impatient_0, true);
}

void FasterFoodCharacter::Init(FasterFoodMain& game, int amount, SpeechBubble& bubble) {
  fasterFoodMain = &game;
  amountOfFood = amount;
  speechBubble = &bubble;
  animator = node.Find<CharacterAnimator>();
  speechBubble->Init(amount);
  game.onFeedback.Add(this, &FasterFoodCharacter::SetEndAnimation);
}

void FasterFoodCharacter::TakeFood(int foodAmount) {
  currentFood += foodAmount;
  speechBubble->UpdateBubble(currentFood);
  sushiHolder->Switch(true);
  Tween::PunchScale(node, {.15f, .15f, .15f}, .25f, {.vibrato = 10, .elasticity = 1});
  cat->chewing = 1;
  Tween::Value(*cat, cat->chewing, 0, .9f).Eases(engine::Ease::Linear);
  audioManager->Play(*takeFoodSFX);
  TryCompleteOrder();
}

void FasterFoodCharacter::TryCompleteOrder() {
  if (currentFood <= amountOfFood) return;
  orderComplete = true;
  cat->isStuffed = true;
  animator->PlayAnimation(CatAnimations::Cat_Sad);
  fasterFoodMain->PlayTaskComplete();
}

void FasterFoodCharacter::Watch(engine::Vector2 food, bool isNext) {
  const engine::Vector2 way = food - node.WorldPosition().Flat();
  const float far = 5 / std::max(1.f, way.Length());
  cat->gaze = {way.x * far, -way.y * far};
  OpenMouth(isNext);
}

void FasterFoodCharacter::LookAway() {
  cat->gaze = {};
  OpenMouth(false);
}

void FasterFoodCharacter::OpenMouth(bool to) {
  if (std::exchange(isHoping, to) != to) Tween::Value(*cat, cat->mouth, to ? 1 : 0, .12f);
}

void FasterFoodCharacter::SetEndAnimation(bool correct) {
  if (correct)
    animator->PlayAnimation(CatAnimations::Cat_Happy, true);
  else if (!orderComplete)
    animator->PlayAnimation(CatAnimations::Cat_Sad, true);
}

}  // namespace minigames::faster_food
