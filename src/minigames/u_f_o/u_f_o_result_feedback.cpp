#include "minigames/u_f_o/u_f_o_result_feedback.h"

namespace minigames::u_f_o {
using engine::Tween;

engine::Task<void> UFOResultFeedback::ShowResult(bool correct, std::vector<UFOKid*> kids) {
  audioManager->Play(*audioScream);
  audioManager->Play(*(correct ? audioWin : audioLose));
  correct ? Success(kids) : Failed(kids);
  co_await engine::Delay(1.5);
}

void UFOResultFeedback::Success(const std::vector<UFOKid*>& kids) {
  ufo->SuccessFeedback();
  for (auto* kid : kids) kid->RunAway();
  for (auto* cow : cowsAnimator) cow->SetTrigger("happy");
}

void UFOResultFeedback::Failed(const std::vector<UFOKid*>& kids) {
  ufo->FailedFeedback();
  for (auto* kid : kids) kid->RunAway();
  for (auto* cow : cowsAnimator) {
    cow->SetTrigger("shock");
    Tween::ShakePosition(cow->node, {.05f, .05f}, 6, {.vibrato = 50}).Named(this);
  }
}

}  // namespace minigames::u_f_o
