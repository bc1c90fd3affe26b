#include "minigames/gameshow_quiz/gameshow_quiz_main.h"

#include <numeric>

#include "minigames/framework/answer_generator.h"

namespace minigames::gameshow_quiz {
using engine::Task;
using engine::Token;
using framework::AnswerGenerator;

Task<bool> GameshowQuizMain::Play(Token) {
  SetupDifficulty();
  questionText->text = engine::Format("{0} x {1}?", Target().multiplier, Target().multiplicand);
  GenerateAlternatives();
  return playTaskCompletionSource;
}

void GameshowQuizMain::GenerateAlternatives() {
  answerAlternatives.clear();
  for (int number : AnswerGenerator::GenerateResultAnswers({.table = Target().multiplier,
                    .correctMultipliers = {Target().multiplicand},
                    .answerCount = int(answerButtons.size()) - fakeAnswersCount,
                    .minMultRange = MinPotentialMultiplicand(),
                    .maxMultRange = MaxPotentialMultiplicand()}))
    answerAlternatives.push_back({std::to_string(number), number == Target().Product()});
  AddJokes();
  AnswerGenerator::Shuffle(answerAlternatives);
  for (size_t i = 0; i < answerButtons.size(); i++) {
    answerButtons[i]->Init(answerAlternatives[i].value, answerAlternatives[i].isCorrect);
    answerButtons[i]->onClicked.Add(this, &GameshowQuizMain::CheckAnswer);
  }
}

/// Never the same one twice.
void GameshowQuizMain::AddJokes() {
  std::vector<int> jokes(jokeCount);
  std::iota(jokes.begin(), jokes.end(), 0);
  AnswerGenerator::Shuffle(jokes);
  for (int i = 0; i < fakeAnswersCount; i++)
    answerAlternatives.push_back({fakeLocalizedString.Text(jokes[i])});
}

void GameshowQuizMain::CheckAnswer(bool isCorrect) {
  if (std::exchange(answerGiven, true)) return;
  answerCorrect = isCorrect;
  for (auto* button : answerButtons) button->SetInteractable(false);
  playTaskCompletionSource.Complete(isCorrect);
}

Task<void> GameshowQuizMain::PlayFeedback(bool isAnswerCorrect, Token cancellation,
                                          std::shared_ptr<PlayFeedbackFlowPatch> patch) {
  CheckAnswer(isAnswerCorrect);  // when the time has decided, no button does any more
  patch->needsExternalWait = false;
  if (isAnswerCorrect) questionText->text = GetExplanationMessage();
  co_await engine::Delay(.2, cancellation);
  backgroundPlayer->Stop();
  co_await enviromentalFeedback->characterAnimators.front()->PlayAnswerAnimation(isAnswerCorrect,
                                                                                 cancellation);
  co_await engine::Delay(.5, cancellation);
  co_await enviromentalFeedback->ShowFeedback(isAnswerCorrect, cancellation);
}

GameshowQuizMain::QuestionResults GameshowQuizMain::GetResults(bool) {
  const auto numbers = answerAlternatives.size() - fakeAnswersCount;
  return {{Target(), 1.f / numbers, IsAnswerCorrect()}};
}

}  // namespace minigames::gameshow_quiz
