#include "minigames/identify_suspect/identify_suspect_game.h"

#include "minigames/framework/answer_generator.h"

namespace minigames::identify_suspect {
using engine::Task;
using engine::Tween;
using framework::AnswerGenerator;

// ---------------------------------------------------------------- a suspect

void IdentifySuspectSuspect::Start() {
  button->onClick.Add(this, &IdentifySuspectSuspect::OnClickAnswer);
}

void IdentifySuspectSuspect::OnClickAnswer() {
  onClicked(*this);
  image->tint = {1, .92156863f, .015686275f};
}

void IdentifySuspectSuspect::SetOrder(int order) {
  const float step = rectTransform->GetSize().width + 10;
  Tween::AnchoredPosition(*rectTransform, {step * (order - 1), rectTransform->AnchoredPosition().y},
                          .2f)
      .Eases(engine::Ease::OutBack);
}

// ---------------------------------------------------------------- the line-up

Task<bool> IdentifySuspectGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  for (auto* suspect : suspects) Destroy(suspect->node);
  suspects.clear();
  selectedSuspect = nullptr;
  const int factor =
      AnswerGenerator::GetRandomOperand(MinPotentialMultiplicand(), MaxPotentialMultiplicand());
  asked = {Target().multiplier, factor};
  textQuestion->color = app::look::palette::ink;
  textQuestion->text = engine::Format("{0} x {1}", asked.multiplier, asked.multiplicand);
  arrival =
      InitializeSuspects(AnswerGenerator::GenerateResultAnswers({.table = asked.multiplier,
                                                                 .correctMultipliers = {factor},
                                                                 .answerCount = 3,
                                                                 .minMultRange = factor - 1,
                                                                 .maxMultRange = factor + 1}));
  return playTaskCompletionSource;
}

Task<void> IdentifySuspectGame::InitializeSuspects(std::vector<int> answers) {
  for (size_t i = 0; i < answers.size(); i++) {
    auto& suspect = engine::Instantiate(suspectPrefab, *suspectParent);
    suspect.Init(answers[i]);
    suspect.Active(!selectedSuspect);
    suspect.raccoon->disguise = int(i);
    suspect.onClicked.Add(this, &IdentifySuspectGame::SuspectOnClicked);
    suspects.push_back(&suspect);
    co_await engine::Delay(.1);
    suspect.SetOrder(int(i));
  }
  co_await engine::Delay(.2);  // until then they hide each other
}

void IdentifySuspectGame::SuspectOnClicked(IdentifySuspectSuspect& suspect) {
  selectedSuspect = &suspect;
  for (auto* each : suspects) each->Active(false);
  playTaskCompletionSource.Complete(IsAnswerCorrect());
}

bool IdentifySuspectGame::IsAnswerCorrect() {
  return selectedSuspect && selectedSuspect->currentValue == asked.Product();
}

// ---------------------------------------------------------------- who it was

Task<void> IdentifySuspectGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                             std::shared_ptr<PlayFeedbackFlowPatch>) {
  textQuestion->text =
      engine::LocalizedText{"IdentifySuspect", isAnswerCorrect ? "Right" : "Wrong"}.Text();
  textQuestion->color = isAnswerCorrect ? app::look::palette::deepLeaf : app::look::palette::coral;
  for (auto* suspect : suspects) {
    suspect->Active(false);
    const bool didIt = suspect->currentValue == asked.Product();
    suspect->raccoon->Show(didIt && isAnswerCorrect     ? Raccoon::Caught
                           : didIt                      ? Raccoon::Escaping
                           : suspect == selectedSuspect ? Raccoon::Hurt
                                                        : Raccoon::Relieved);
  }
  co_return;
}

IdentifySuspectGame::QuestionResults IdentifySuspectGame::GetResults(bool isCorrect) {
  const auto right =
      std::ranges::count(suspects, asked.Product(), &IdentifySuspectSuspect::currentValue);
  if (right == std::ssize(suspects)) return {};  // nobody could be wrong
  return {{asked, float(right) / suspects.size(), isCorrect}};
}

}  // namespace minigames::identify_suspect
