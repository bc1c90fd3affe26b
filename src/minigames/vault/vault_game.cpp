#include "minigames/vault/vault_game.h"

#include "engine/particle_effect.h"
#include "engine/tween.h"
#include "minigames/framework/answer_generator.h"

namespace minigames::vault {

engine::Task<bool> VaultGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  explodeFeedback->Switch(false);
  asked = {Target().multiplier, framework::AnswerGenerator::GetRandomOperand(
                                    MinPotentialMultiplicand(), MaxPotentialMultiplicand())};
  textQuestion->text = std::to_string(asked.Product());
  solution->text = GetExplanationMessage();
  auto& tableDial = *engine::random.Element(codeEnters);
  tableDial.SetMaxValue(asked.multiplier, true);
  multiplierCodeEnter =
      *std::ranges::find_if(codeEnters, [&](auto* dial) { return dial != &tableDial; });
  multiplierCodeEnter->SetMaxValue(MaxPotentialMultiplicand(), false);
  multiplierCodeEnter->Init(0);
  multiplierCodeEnter->onAddValue.Add(this, &VaultGame::CodeEnterOnAddValue);
  return playTaskCompletionSource;
}

void VaultGame::CodeEnterOnAddValue(int value) {
  if (value > asked.multiplicand) playTaskCompletionSource.Complete(IsAnswerCorrect());
}

engine::Task<void> VaultGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                           std::shared_ptr<PlayFeedbackFlowPatch>) {
  multiplierCodeEnter->BlockSwitch();
  hamster->mood = isAnswerCorrect ? Hamster::Full : Hamster::Popped;
  if (isAnswerCorrect) {
    engine::Tween::Rotation(*vaultDoor, {0, 90, 0}, .3f);
  } else {
    explodeFeedback->Switch(true);
    explodeFeedback->Need<engine::ParticleEffect>().Play();
  }
  co_return;
}

}  // namespace minigames::vault
