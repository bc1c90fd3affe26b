#include "minigames/train/train_game.h"

namespace minigames::train {
using engine::Delay;
using engine::Task;
using engine::Token;

Task<bool> TrainGame::Play(Token) {
  audioManager->Play(*audioAmbiance, {}, Gone());
  train->SetDefaultMoveSpeed(trainSpeeds[int(Setting().difficulty)]);
  stationPeoples->Init(Target().multiplier, Target().multiplicand);
  // By then all have been counted, and the train is through.
  noticeViewDelay = 1700 + 400 * Target().multiplicand;
  return playTaskCompletionSource;
}

Task<void> TrainGame::PlayBeforeTimer(Token cancellation) {
  co_await Delay(.3, cancellation);
  audioManager->Play(*audioTrainMove, {}, Gone());
  co_await train->Move(Target().multiplier, Target().multiplicand, cancellation);
  audioManager->Stop(*audioTrainMove);
  co_await Delay(.4, cancellation);
  RequestInput();
  co_await Delay(.5, cancellation);
}

Task<void> TrainGame::RequestInput() {
  currentInput = inputMultiplexer->GetInput<unsigned>();
  if (!currentInput) throw engine::InvalidOperationException("There is no pad for the answer");
  currentInput->onValueChanged.Add(this, &TrainGame::NumericalInputDown);
  currentInput->onValueValidated.Add(this, &TrainGame::NumericalInputDown);
  const auto answer = co_await Outcome(inputMultiplexer->Request(currentInput));
  if (answer.WasCancelled()) {
    engine::Log("cancel");
    co_return;  // the end of the time decides
  }
  inputMultiplexer->Hide(currentInput);
  playTaskCompletionSource.Complete(IsAnswerCorrect());
}

bool TrainGame::IsAnswerCorrect() {
  return currentInput && int(currentInput->Value()) == Target().Product();
}

Task<void> TrainGame::PlayFeedback(bool isAnswerCorrect, Token cancellation,
                                   std::shared_ptr<PlayFeedbackFlowPatch>) {
  inputMultiplexer->Hide(currentInput);
  co_await station->PlayResult();
  if (!isAnswerCorrect) musicLoopPlayer->Stop();
  audioManager->Stop(*audioAmbiance);
  handCounterAnimation->PlayResultFeedback(isAnswerCorrect);
  audioManager->Play(*(isAnswerCorrect ? audioWin : audioLose));
  applause->Show(isAnswerCorrect);
  if (isAnswerCorrect)
    stationPeoples->SuccessFeedback();
  else
    train->Rush();
  co_await Delay(1, cancellation);
  audioManager->Stop(*audioLose);
  co_await Delay(1, cancellation);
}

TrainGame::QuestionResults TrainGame::GetResults(bool isCorrect) {
  const auto* settings = activity->GetComponent<core::ResultSettings>();
  float probability = settings ? settings->defaultProbability : .25f;
  if (settings && Setting().difficulty == core::ActivityDifficulty::Easy)
    probability /= settings->probabilityModifier;
  return {{Target(), probability, isCorrect}};
}

}  // namespace minigames::train
