#include "minigames/bingo/bingo_room.h"

#include "engine/tween.h"

namespace minigames::bingo {
using engine::Ease;
using engine::Tween;

void BingoRoom::MakeFancy() {
  sparkleFX->Play();
  Reveal(*mainSwipe, *gradientMain);
  Reveal(*statueSwipe, *gradientStatue);
  Tween::Value(*oldTV, oldTV->fillAmount, 0, .47f).Eases(Ease::Linear).After(.14f);
  Tween::Value(*fancyTV, fancyTV->fillAmount, 1, .28f).Eases(Ease::Linear).After(.15f);
  Tween::Scale(*roomRect, 1.3f, 4).Eases(Ease::InOutSine);
}

void BingoRoom::Reveal(SwipePicture& swipe, engine::Widget& gradient) {
  Tween::Value(swipe, swipe.fillAmount, 1, .75f).Eases(Ease::Linear).OnUpdate([&] {
    MoveGradient(gradient, swipe.fillAmount);
  });
}

void BingoRoom::MoveGradient(engine::Widget& gradient, float fillAmount) {
  gradient.anchorMin.x = gradient.anchorMax.x = fillAmount;
  gradient.Place();
  gradient.SetAnchoredPosition({0, 0});
}

void BingoRoom::AngrySequence() {
  const Tween::Swing rage{.vibrato = 50, .randomness = 180};
  Tween::ShakePosition(*roomRect, {20, 20}, 1, rage).After(1);
  PlayDestroyPenFX();
  const auto to = [](engine::Widget& hand, float y) {
    return Tween::AnchoredPosition(hand, {hand.AnchoredPosition().x, y}, .5f);
  };
  Tween::Sequence(*this)
      .Append(to(*normalHand, -500))
      .Append(to(*angryHand, angryHand->AnchoredPosition().y + 1000))
      .Append(Tween::ShakePosition(angryHand->node, {10, 10}, 1.75f, rage))
      .Call([this] {
        angryHand->node.Need<engine::SpriteRenderer>().SetSprite(lossSprite);
        inkParticles->Play();
      });
}

engine::Task<void> BingoRoom::PlayDestroyPenFX() {
  co_await engine::Delay(.9);
  audioManager->Play(*destroyPenFX);
}

}  // namespace minigames::bingo
