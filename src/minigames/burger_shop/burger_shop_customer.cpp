#include "minigames/burger_shop/burger_shop_customer.h"

#include "minigames/burger_shop/burger_shop_sounds.h"

namespace minigames::burger_shop {
using engine::Tween;

void BurgerShopCustomer::MoveTo(float xPos, bool destroyAfterArrived) {
  walk.Kill();
  const engine::Vector3 from = node.WorldPosition();
  walk = Tween::WorldPosition(node, {xPos, from.y, from.z}, std::abs(xPos - from.x) / speed)
             .Eases(engine::Ease::Linear)
             .OnComplete([=, this] {
               destroyAfterArrived ? engine::Destroy(node) : onArrivedToPos(*this);
             });
}

void BurgerShopCustomer::ShowSpeech(const std::string& txt) {
  speechBubble->Switch(true);
  text->text = txt;
  // The signs that children know.
  std::ranges::replace(text->text, '*', 'x');
  if (const size_t at = txt.find('/'); at != txt.npos) text->text.replace(at, 1, "÷");
  speechBubble->scale = {.6f, .6f, 1};
  Tween::Scale(*speechBubble, 1, .25f).Eases(engine::Ease::OutBack);
}

void BurgerShopCustomer::GetBurger(BurgerShopBurger& burger) {
  if (targetBurger) return;
  Active(false);
  targetBurger = &burger;
  onGetBurger(burger);
}

void BurgerShopCustomer::GetBurgerFeedback(bool correct) {
  ShowSpeech(engine::LocalizedText{"BurgerShop", correct ? "Right" : "Wrong"}.Text());
  audio->Play(correct ? *GetBurgerShopSounds().coins : *GetBurgerShopSounds().yuck);
  slug->mood = correct ? SlugPicture::Glad : SlugPicture::Sad;
  if (!correct) return targetBurger->ThrowAway();
  targetBurger->node.SetParent(node);
  Tween::Position(targetBurger->node, back->position, .2f).Eases(engine::Ease::OutBack);
  Tween::Scale(targetBurger->node, back->scale, .2f);
}

}  // namespace minigames::burger_shop
