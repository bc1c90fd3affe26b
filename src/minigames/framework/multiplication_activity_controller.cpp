#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::framework {
using core::ActivitySpeed;
using engine::Task;
using engine::Token;
using State = core::ActivityState::State;

void MultiplicationActivityController::Start() {
  if (settings->playOnStart) PlaySession().Ignore();  // it logs its errors itself
}

// ---------------------------------------------------------------- what games may change

Task<void> MultiplicationActivityController::PlayBeforeTimer(Token) { co_return; }

Task<bool> MultiplicationActivityController::PlayTimeout(Token) { co_return false; }

float MultiplicationActivityController::GetTimer(ActivitySpeed speed, core::ActivityDifficulty) {
  if (const auto* duration = activity->GetComponent<core::ActivityDuration>())
    return duration->GetDurationFromSpeed(speed);
  throw engine::InvalidOperationException("There is no ActivityDuration component in " +
                                          activity->Name());
}

std::string MultiplicationActivityController::GetExplanationMessage() {
  return engine::Format("{0}={1}", Explained(), Explained().Product());
}

const core::ResultSettings& MultiplicationActivityController::Chances() const {
  static const core::ResultSettings even;
  const auto* result = activity->GetComponent<core::ResultSettings>();
  return result ? *result : even;
}

// ---------------------------------------------------------------- the session

Task<MultiplicationActivityController::StatePtr> MultiplicationActivityController::PlaySession(
    Token outerCancellation) {
  if (playSession) return *playSession;
  playSession.emplace();
  return RunSession(std::move(outerCancellation));
}

/// Tells everybody who waits how the round ended. After a cancelled one the controller counts as
/// playing for good.
Task<MultiplicationActivityController::StatePtr> MultiplicationActivityController::RunSession(
    Token outerCancellation) {
  const auto session = *playSession;
  session.Ignore();  // the one who started it hears of its error
  engine::Finally cancelled([&] {
    if (!session.Cancel()) return;
    engine::Log("Activity " + activity->Name() + " play session was cancelled");
  });
  const engine::CancellationSource cancellation({outerCancellation, Gone()});
  const auto round = co_await Outcome(RunRound(cancellation));
  if (round.WasCancelled()) round.Get();
  playSession.reset();
  if (!round.Succeeded()) {
    engine::LogException(round.result->error);
    session.Fail(round.result->error);
    round.Get();
  }
  session.Complete(state);
  engine::Log("Activity " + activity->Name() + " play session complete");
  co_return state;
}

Task<void> MultiplicationActivityController::RunRound(Token cancellation) {
  if (!targetRange.Intersects(settings->fact))
    throw engine::ArgumentOutOfRangeException(engine::Format(
        "target multiplication {0} is out of range {1}", settings->fact, targetRange.ToString()));
  state->time = GetTimer(settings->speed, settings->difficulty);
  state->defaultTime = GetTimer(ActivitySpeed::Fast, settings->difficulty);
  state->elapsed = 0;
  state->difficulty = settings->difficulty;
  state->speed = settings->speed;
  timer->onElapsed.Add(this, &MultiplicationActivityController::OnTimerElapsed);
  timer->onTimerEnd.Add(this, &MultiplicationActivityController::OnTimerEnd);
  timerSignal = {};
  timerView->AnimatePulsation(settings->speed);
  const auto registration = cancellation.OnCancel([signal = timerSignal] { signal.Cancel(); });

  const auto taskPlay = Play(cancellation);
  co_await engine::Delay(settings->playDelay / 1000., cancellation);
  co_await PlayBeforeTimer(cancellation);
  timer->Initialize(state->time, true);

  const Task<bool> contenders[] = {taskPlay, timerSignal, overrideActivityCompletion};
  const auto winner = co_await FirstOf(taskPlay, timerSignal, overrideActivityCompletion);
  const bool result = contenders[winner].Get(), isTimeout = winner == 1, isOverride = winner == 2;
  bool isAnswerCorrect = isTimeout ? IsAnswerCorrect() : result;
  timer->StopTimer();
  if (isTimeout && co_await PlayTimeout(cancellation)) isAnswerCorrect = IsAnswerCorrect();

  if (isAnswerCorrect && escapeLoader) escapeLoader->node.Switch(false);
  state->success = isAnswerCorrect;
  if (settings->displayBonusXp && bonusXpControllerFactory->Create(state)->HasBrainBonusXp())
    bonusXpView->Animate();
  co_await PlayFeedbackSession(isAnswerCorrect, cancellation);

  if (isOverride)
    state->questions = {{settings->fact, .05f, result, true}};
  else
    state->questions = GetResults(isAnswerCorrect);
  state->state = isAnswerCorrect ? State::Complete : isTimeout ? State::Timeout : State::Failure;
}

/// The race ends with the frame that fills the time; the timer itself stops in the next one.
void MultiplicationActivityController::OnTimerElapsed(float elapsed) {
  state->elapsed = elapsed;
  if (timer->Progress() >= 1) timerSignal.Complete(true);
}

void MultiplicationActivityController::OnTimerEnd() { timerSignal.Complete(true); }

// ---------------------------------------------------------------- the feedback

Task<void> MultiplicationActivityController::PlayFeedbackSession(bool isAnswerCorrect,
                                                                 Token cancellation) {
  const auto patch = std::make_shared<PlayFeedbackFlowPatch>();
  const auto feedback = PlayFeedback(isAnswerCorrect, cancellation, patch);
  timerView->StopPulsation();
  onFeedback(isAnswerCorrect);
  if (!isAnswerCorrect) {
    co_await Explain(cancellation);
    co_return;
  }
  co_await feedback;
  if (patch->needsExternalWait) co_await engine::Delay(1.5, cancellation);
}

Task<void> MultiplicationActivityController::Explain(Token cancellation) {
  explanationRead = {};
  const auto registration = cancellation.OnCancel([read = explanationRead] { read.Cancel(); });
  const auto* descriptor = activity->GetComponent<core::ActivityDescriptor>();
  const std::string title = descriptor ? descriptor->localizedDescription.Text() : "";
  const std::string content = GetExplanationMessage();
  if (!content.empty()) co_await noticeView->Show(title, content, false, noticeViewDelay);
  timerView->AnimateClickBait();
  timerView->onClick.Remove(this, &MultiplicationActivityController::OnExplanationRead);
  co_await engine::EndOfFrame(cancellation);
  co_await engine::EndOfFrame(cancellation);  // a press from before doesn't count
  timerView->onClick.Add(this, &MultiplicationActivityController::OnExplanationRead);
  co_await explanationRead;
}

void MultiplicationActivityController::OnExplanationRead() {
  timerView->onClick.Remove(this, &MultiplicationActivityController::OnExplanationRead);
  explanationRead.Complete();
}

}  // namespace minigames::framework
