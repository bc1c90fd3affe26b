#include "minigames/tea/tea_game.h"

namespace minigames::tea {
using engine::operator""_rgb;
using engine::Ease;
using engine::Tween;

void TeaMain::Awake() {
  noticeViewDelay = 2600;  // the queen has tasted by then
  controller->onPointerDown.Add(this, &TeaMain::Clicked);
}

engine::Task<bool> TeaMain::Play(engine::Token) {
  playTaskCompletionSource = {};
  const auto [pours, each] = Target();
  correctAnswer = Target().Product();
  maxTea = MaxPotentialMultiplicand() * each;
  formula->text = engine::Format("{0}={1}x", correctAnswer, each);
  teaRuler->Init(each, correctAnswer);
  teaPot->Init(*audioEventManager, each);
  teaBag->Init(correctAnswer);
  teaCup->Init(*this, each);
  return playTaskCompletionSource;
}

void TeaMain::Clicked(engine::Vector2 position) {
  if (!IsPlaying()) return;
  if (const auto* touched = Home().Physics().ColliderAt(position))
    if (auto* pot = touched->node.Find<TeaPot>()) pot->PourTea();
}

// ---------------------------------------------------------------- the queen tastes

engine::Task<void> TeaMain::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                         std::shared_ptr<PlayFeedbackFlowPatch>) {
  teaCup->isServed = true;
  auto& music = audioEventPlayer->node.Need<engine::AudioSource>();
  const auto fadeFlash = [this](float to, float seconds) {
    return Tween::Value(*flashOverlay, flashOverlay->tint.alpha, to, seconds);
  };
  if (!isAnswerCorrect)
    Tween::Value(*backgroundImage, backgroundImage->tint, 0x7B82BE_rgb, .5f).After(1.5f);
  return Tween::Sequence(*this)
      .Append(Tween::Value(music, music.volume, .05f, .35f))
      .Append(fadeFlash(1, .35f).Eases(Ease::OutFlash))
      .Call([this] { audioEventManager->Play(*audioEvents[0]); })
      .Wait(.75f)
      .Call([this, isAnswerCorrect] {
        teaPot->node.Switch(false);
        queen->GiveFeedBack(isAnswerCorrect);
        applause->Show(isAnswerCorrect);
        formula->answer = std::to_string(Target().multiplier);
        if (isAnswerCorrect) ScreenFeedback();
      })
      .Append(fadeFlash(0, .15f).Eases(Ease::OutFlash))
      .Call([this, isAnswerCorrect] {
        audioEventManager->Play(*audioEvents[isAnswerCorrect ? 1 : 2]);
      });
}

void TeaMain::ScreenFeedback() {
  Tween::Sequence(*this)
      .Append(Tween::Rotation(*gameRect, {0, 0, 1}, .15f))
      .Append(Tween::Rotation(*gameRect, {0, 0, -1}, .15f))
      .Loops(Tween::forever);
  Tween::Scale(*gameRect, 1.2f, 1).Eases(Ease::OutBack);
}

TeaMain::QuestionResults TeaMain::GetResults(bool isCorrect) {
  return {{Target(), .1f / Chances().probabilityModifier, isCorrect}};
}

}  // namespace minigames::tea
