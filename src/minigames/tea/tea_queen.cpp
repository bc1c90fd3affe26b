#include "minigames/tea/tea_queen.h"

namespace minigames::tea {
using engine::Tween;

void TeaQueen::GiveFeedBack(bool isCorrect) {
  if (isCorrect) {
    WinShakeSequence();
    queenfetti->Play();
    Tween::Scale(node, 1.15f, 3);
  }
  animator->Play(isCorrect ? "Queen_Win" : "Queen_Lose");
}

void TeaQueen::WinShakeSequence() {
  auto shake = Tween::Sequence(*this);
  for (float degrees : {-5, 0, 5, 0})
    shake.Append(Tween::Rotation(node, {0, 0, degrees}, .05f).Eases(engine::Ease::Linear));
  shake.Loops(Tween::forever);
}

}  // namespace minigames::tea
