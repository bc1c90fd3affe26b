#include "minigames/faster_food/faster_food_checkout.h"

namespace minigames::faster_food {
using engine::Tween;

void FasterFoodCheckout::Init(int checkoutSum) {
  Tween::AnchoredPosition(*checkoutRect, {69, checkoutRect->AnchoredPosition().y}, .55f)
      .After(.55f)
      .Eases(engine::Ease::OutBack)
      .OnComplete([this, checkoutSum] { AnimateText(checkoutSum); });
}

void FasterFoodCheckout::AnimateText(int checkoutSum) {
  for (int bell = 0; bell < 5; bell++) audioManager->Play(*checkoutSFX);
  checkoutText->text = std::to_string(checkoutSum);
}

}  // namespace minigames::faster_food
