#include "minigames/bingo/bingo_t_v.h"

#include "engine/scene.h"
#include "engine/tween.h"

namespace minigames::bingo {
using engine::Ease;
using engine::Tween;

void BingoTV::Init(const std::vector<int>& correctNumbers) {
  for (int number : correctNumbers) {
    auto& ball = engine::Instantiate(tVBallPrefab, *ballLayout);
    ball.SetBallNumber(number);
    ball.node.scale = {};
    bingoTVBalls.push_back(&ball);
  }
}

void BingoTV::ScaleTVBall(size_t index) {
  Tween::Sequence(*this)
      .Append(Tween::Value(*host, host->scale.y, .9f, .15f).Eases(Ease::InSine))
      .Append(Tween::Value(*host, host->scale.y, 1, .2f).Eases(Ease::InSine));
  Tween::Scale(bingoTVBalls.at(index)->node, 1, .2f).Eases(Ease::OutSine);
}

}  // namespace minigames::bingo
