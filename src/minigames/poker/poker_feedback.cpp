#include "minigames/poker/poker_feedback.h"

#include "engine/random.h"

namespace minigames::poker {
using engine::Delay;
using engine::randomScenery;
using engine::Task;

void PokerFeedback::Start() {
  crewmateAnimators = crewmates->FindAllBelow<engine::Animator>();
  for (auto* animator : crewmateAnimators) animator->speed = randomScenery.Float(.4f, .8f);
}

Task<void> PokerFeedback::WinAnimation() {
  co_await Delay(.4);
  playerAnimator->SetTrigger("Win");
  audioManager->Play(*victoryFX);
  opponentAnimator->SetTrigger("Win");
  biscuitAnimator->SetTrigger("Win");
  biscuitRain->Play();
  backgroundBiscuitRain->Play();
}

Task<void> PokerFeedback::LoseAnimation() {
  co_await Delay(.2);
  playerAnimator->SetTrigger("Lose");
  co_await Delay(.2);
  audioManager->Play(*loseFX);
  opponentAnimator->SetTrigger("Lose");
  biscuitAnimator->SetTrigger("Lose");
  for (auto* animator : crewmateAnimators) animator->speed += randomScenery.Float(1.4f, 2.5f);
}

}  // namespace minigames::poker
