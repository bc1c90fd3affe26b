#include "minigames/toilet_paper/toilet_paper_game.h"

#include "engine/random.h"

namespace minigames::toilet_paper {
using engine::random;
using engine::Task;

Task<bool> ToiletPaperMain::Play(engine::Token) {
  playTaskCompletionSource = {};
  correctAnswer = Target().Product();
  textQuestion->text = Target().ToString();
  Strip strip = SetValues();
  while (correctAnswer >= 2 && strip.value == correctAnswer) strip = SetValues();
  slider->Init(strip.paperCount, strip.value);
  return playTaskCompletionSource;
}

ToiletPaperMain::Strip ToiletPaperMain::SetValues() const {
  const int most = MaxPotentialMultiplicand();
  const auto before = [this](int farthest, int nearest) {
    return std::max(0, random.Integer(correctAnswer - farthest, correctAnswer - nearest));
  };
  switch (Setting().difficulty) {
    case core::ActivityDifficulty::Easy:
      return {most * Target().multiplier, before(12, 8)};
    case core::ActivityDifficulty::Medium:
      return {most * most + 20, before(50, 25)};
    case core::ActivityDifficulty::Hard:
      break;
  }
  const int count = 2 * most * most;
  if (random.Integer(0, 2)) return {count, before(80, 50)};
  return {count, std::min(random.Integer(correctAnswer + 50, correctAnswer + 80), count - 1)};
}

Task<bool> ToiletPaperMain::PlayTimeout(engine::Token) {
  slider->StopRollPaper();
  co_return IsAnswerCorrect();
}

Task<void> ToiletPaperMain::PlayFeedback(bool, engine::Token cancellation,
                                         std::shared_ptr<PlayFeedbackFlowPatch> patch) {
  patch->needsExternalWait = false;
  co_await resultScreen->ShowResult(Target().multiplier, slider->CurrentPaper()->currentValue,
                                    correctAnswer);
  co_await engine::Delay(1.5, cancellation);
}

ToiletPaperMain::QuestionResults ToiletPaperMain::GetResults(bool isCorrect) {
  return {{Target(), Chances().defaultProbability, isCorrect}};
}

}  // namespace minigames::toilet_paper
