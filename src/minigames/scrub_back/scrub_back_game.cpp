#include "minigames/scrub_back/scrub_back_game.h"

#include "minigames/framework/answer_generator.h"
#include "minigames/scrub_back/scrub_back_sounds.h"

namespace minigames::scrub_back {

void ScrubBackTowel::OnGyroChanged(engine::Quaternion attitude) {
  const float angle = -framework::TiltOf(attitude);
  if (!direction) {
    const bool isAtTheEnd = std::abs(angle) > scrubAngle;  // nobody could tilt it further
    direction = (angle > 0) != isAtTheEnd ? 1 : -1;
    lastAngle = angle;
    return;
  }
  if (direction * angle <= direction * lastAngle) return;  // not further to that side
  const float part = std::clamp(
      (scrubAngle + std::exchange(lastAngle, angle) * direction) / (2 * scrubAngle), 0.f, 1.f);
  node.position = scrubTargetPosition * (direction * (2 * part - 1));
  if (part < .99f) return;
  direction = -direction;
  onScrub();
}

// ---------------------------------------------------------------- the round

void ScrubBackGame::Start() {
  towel->onScrub.Add(this, &ScrubBackGame::OnScrub);
  textScrubCount->text = engine::LocalizedText{"ScrubBack", "Count"}.Text(playerAnswer);
  MultiplicationActivityController::Start();
}

engine::Task<bool> ScrubBackGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  successFeedback->Switch(false);
  failedFeedback->Switch(false);
  asked = {Target().multiplier, framework::AnswerGenerator::GetRandomOperand(
                                    MinPotentialMultiplicand(), MaxPotentialMultiplicand())};
  textQuestion->text =
      engine::LocalizedText{"ScrubBack", "Question"}.Text(asked.Product(), asked.multiplier);
  return playTaskCompletionSource;
}

void ScrubBackGame::OnScrub() {
  playerAnswer++;
  textScrubCount->text = engine::LocalizedText{"ScrubBack", "Count"}.Text(playerAnswer);
  elephant->foam = std::min(1.f, float(playerAnswer) / MaxPotentialMultiplicand());
  audio->Play(*GetScrubBackSounds().scrub);
  if (playerAnswer > asked.multiplicand) playTaskCompletionSource.Complete(IsAnswerCorrect());
}

engine::Task<void> ScrubBackGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                               std::shared_ptr<PlayFeedbackFlowPatch>) {
  (isAnswerCorrect ? successFeedback : failedFeedback)->Switch(true);
  elephant->mood = isAnswerCorrect                     ? Elephant::Glad
                   : playerAnswer > asked.multiplicand ? Elephant::Sore
                                                       : Elephant::Itchy;
  audio->Play(*(isAnswerCorrect ? GetScrubBackSounds().trumpet : GetScrubBackSounds().sigh));
  co_return;
}

ScrubBackGame::QuestionResults ScrubBackGame::GetResults(bool isCorrect) {
  return {{asked, .1f, isCorrect}};
}

}  // namespace minigames::scrub_back
