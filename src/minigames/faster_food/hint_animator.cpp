#include "minigames/faster_food/hint_animator.h"

#include "engine/random.h"
#include "minigames/faster_food/faster_food_game.h"

namespace minigames::faster_food {
using engine::Tween;

void HintAnimator::Start() {
  fasterFoodMain->onComplete.Add(this, [this] {
    isOver = true;
    UseHint(false);
  });
}

void HintAnimator::UseHint(bool useHint) {
  animationSequence.Kill();
  image->tint.alpha = 0;
  image->SetEnabled(useHint && !isOver);
  if (image->Enabled()) Demonstrate();
}

void HintAnimator::Demonstrate() {
  std::vector<FasterFoodFood*> posed;
  std::ranges::copy_if(fasterFoodMain->Food(), std::back_inserter(posed),
                       [](auto* food) { return food->State() == FoodState::Posed; });
  if (posed.size() < 2) return;
  engine::random.Shuffle(posed);
  food1 = posed[0];
  food2 = posed[1];
  Show();
}

void HintAnimator::Show() {
  if (food1->State() == FoodState::Given || food2->State() != FoodState::Posed)
    return Demonstrate();
  const auto fade = [this](float to) { return Tween::Value(*image, image->tint.alpha, to, .3f); };
  image->node.SetWorldPosition(food1->node.WorldPosition());
  animationSequence = Tween::Sequence(*this)
                          .Append(fade(1))
                          .Append(Tween::WorldPosition(image->node, food2->node.WorldPosition(), 2)
                                      .Eases(engine::Ease::InOutExpo))
                          .Append(fade(0))
                          .OnComplete([this] { Show(); });
}

}  // namespace minigames::faster_food
