#include "minigames/bumwa/bumwa_game.h"

#include "minigames/framework/answer_generator.h"

namespace minigames::bumwa {
using engine::LocalizedText;
using engine::Task;
using engine::Tween;
using framework::AnswerGenerator;

void BumwaGame::Awake() {
  cachedFeedbackSlidePosition = feedbackSlide->AnchoredPosition();
  noticeViewDelay = 1600;  // by then everybody has seen who the host is
}

Task<bool> BumwaGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  correctMultiplicand = Target().multiplicand;
  correctAnswer = Target().Product();
  questionText->text =
      LocalizedText{"Bumwa", "Question"}.Text(Target().multiplier, correctMultiplicand);
  GenerateButtons();
  Tween::AnchoredPosition(*feedbackSlide, cachedFeedbackSlidePosition, .15f);
  return playTaskCompletionSource;
}

void BumwaGame::GenerateButtons() {
  alternatives.clear();
  for (int value : AnswerGenerator::GenerateResultAnswers({.table = Target().multiplier,
                   .correctMultipliers = {correctMultiplicand},
                   .answerCount = 3,
                   .minMultRange = MinPotentialMultiplicand(),
                   .maxMultRange = MaxPotentialMultiplicand(),
                   .canRepeatNumber = true}))
    alternatives.push_back({std::to_string(value), value == correctAnswer});
  alternatives.push_back({engine::random.Element(fakeAnswers).Text(), false});
  AnswerGenerator::Shuffle(alternatives);
  for (size_t i = 0; i < std::min(answerButtons.size(), alternatives.size()); i++) {
    answerButtons[i]->Init(alternatives[i].value, alternatives[i].isCorrect);
    answerButtons[i]->onClicked.Add(this, &BumwaGame::Check);
  }
}

void BumwaGame::Check(bool isCorrect) {
  playerAnswer = isCorrect;
  LockButtons();
  playTaskCompletionSource.Complete(IsAnswerCorrect());
}

void BumwaGame::LockButtons() {
  for (auto* button : answerButtons) button->button->isInteractable = false;
}

Task<void> BumwaGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                   std::shared_ptr<PlayFeedbackFlowPatch>) {
  LockButtons();  // also when the time has decided
  feedbackText->text = LocalizedText{"Bumwa", isAnswerCorrect ? "Right" : "Wrong"}.Text();
  Tween::AnchoredPosition(*feedbackSlide, {}, .25f).Eases(engine::Ease::OutBack);
  co_return;
}

BumwaGame::QuestionResults BumwaGame::GetResults(bool isCorrect) {
  const auto right = std::ranges::count(alternatives, true, &AnswerAlternative::isCorrect);
  return {{Target(), float(right) / alternatives.size(), isCorrect}};
}

}  // namespace minigames::bumwa
