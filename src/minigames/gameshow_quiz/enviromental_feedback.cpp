#include "minigames/gameshow_quiz/enviromental_feedback.h"

namespace minigames::gameshow_quiz {
using engine::Tween;

engine::Task<void> EnviromentalFeedback::ShowFeedback(bool isCorrect, engine::Token cancellation) {
  Tween::Scale(*speechBubble, 0, .1f);
  applause->Show(isCorrect);
  if (isCorrect) {
    audioManager->Play(*audioWinBgm, {}, Gone());
    audioManager->Play(*winFX);
    moneyFX->Play();
    characterAnimators.front()->SetSweatPlaying(false);
  } else {
    co_await audioManager->Play(*loseFX, {}, cancellation);
  }
  Tween::Value(*backgroundOverlay, backgroundOverlay->tint, overlayColors[isCorrect ? 0 : 1], .75f);
  for (auto* character : characterAnimators)
    isCorrect ? character->PlayCelebrateAnimation() : character->PlayLoseAnimation();
  co_await engine::Delay(isCorrect ? 3.1 : 1.9, cancellation);
}

}  // namespace minigames::gameshow_quiz
