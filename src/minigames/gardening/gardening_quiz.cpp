#include "minigames/gardening/gardening_quiz.h"

namespace minigames::gardening {
using engine::Task;

void GardeningQuiz::Awake() {
  formula->text = engine::Format("{0}=", Target());
  waterBar->onPumpFinished.Add(this, &GardeningQuiz::WaterBarPumpFinished);
}

Task<bool> GardeningQuiz::Play(engine::Token cancellation) {
  const auto play = GardeningGameBase::Play(cancellation);
  waterBar->Init(Target().multiplier);
  PresetPatch(cancellation);
  return play;
}

Task<void> GardeningQuiz::PresetPatch(engine::Token cancellation) {
  co_await engine::EndOfFrame(cancellation);
  gardeningBoard->PresetValue(Target().multiplier, Target().multiplicand);
}

void GardeningQuiz::WaterBarPumpFinished() {
  if (waterBar->Value() > correctAnswer) playTaskCompletionSource.Complete(IsAnswerCorrect());
}

Task<void> GardeningQuiz::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                       std::shared_ptr<PlayFeedbackFlowPatch>) {
  const auto [columns, rows] = Target();
  const int pumped = waterBar->Value();
  // Who was wrong sees it all before it is explained.
  noticeViewDelay = 1200 + int(1000 * resultFeedback->Seconds(pumped / columns, columns));
  co_await resultFeedback->ShowResult(correctAnswer, pumped);
  formula->answer = std::to_string(correctAnswer);
  applause->Show(isAnswerCorrect);
}

GardeningQuiz::QuestionResults GardeningQuiz::GetResults(bool isCorrect) {
  return {{Target(), .1f / Chances().probabilityModifier, isCorrect}};
}

}  // namespace minigames::gardening
