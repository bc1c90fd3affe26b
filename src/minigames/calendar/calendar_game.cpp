#include "minigames/calendar/calendar_game.h"

#include "engine/random.h"
#include "engine/scene.h"

namespace minigames::calendar {
using engine::Ease;
using engine::Task;
using engine::Tween;

void CalendarMain::Awake() {
  noticeViewDelay = 1800;
  Home().Physics().gravity = {0, -25};
  calendar->onCheckGameState.Add(this, &CalendarMain::OnCheckGameState);
}

/// More, where it is harder, but never more than there are days before the answer.
int CalendarMain::RequiredSheets() {
  if (requiredCalendarSheets) return *requiredCalendarSheets;
  constexpr std::pair<float, float> factors[] = {{0, 1}, {1.5f, 2}, {2, 3}};
  const auto [low, high] = factors[int(Setting().difficulty)];
  const int product = Target().Product(), most = maxRequiredCalendarSheets;
  int from = int(low * most), before = int(high * most);
  if (before > product) from = std::max(0, product - most), before = product;
  if (from <= 1 && product >= 2) from = 1;
  requiredCalendarSheets = engine::random.Integer(from, before);
  return *requiredCalendarSheets;
}

float CalendarMain::GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) {
  return MultiplicationActivityController::GetTimer(speed, difficulty) +
         additionalTimePerSheet * RequiredSheets();
}

Task<bool> CalendarMain::Play(engine::Token) {
  playTaskCompletionSource = {};
  activityTaskText->text = engine::Format("{0}", Target());
  calendar->Initialize(Target().Product(), RequiredSheets());
  return playTaskCompletionSource;
}

void CalendarMain::OnCheckGameState(int day) {
  if (day > Target().Product()) playTaskCompletionSource.Complete(IsAnswerCorrect());
}

/// What a hand still holds was as good as torn off, unless the day was right before.
Task<bool> CalendarMain::PlayTimeout(engine::Token) {
  if (IsAnswerCorrect())
    calendarPlayer->PutBack();
  else
    calendarPlayer->DropSelectedSheet({});
  co_return IsAnswerCorrect();
}

Task<void> CalendarMain::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                      std::shared_ptr<PlayFeedbackFlowPatch> patch) {
  patch->needsExternalWait = false;
  return calendarFeedback->CompleteAnimation(isAnswerCorrect);
}

CalendarMain::QuestionResults CalendarMain::GetResults(bool isCorrect) {
  float chance = 1.f / (RequiredSheets() + 2);
  if (const auto* result = activity->GetComponent<core::ResultSettings>())
    chance = std::max(chance, result->defaultProbability) / result->probabilityModifier;
  return {{Target(), chance, isCorrect}};
}

// ---------------------------------------------------------------- its end

void CalendarFeedback::Start() {
  calendar->onDropSheet.Add(this, &CalendarFeedback::OnDropSheet);
  audioManager->Play(*ambianceFX);
}

void CalendarFeedback::OnDestroy() { audioManager->StopAndDispose(*ambianceFX); }

Task<void> CalendarFeedback::CompleteAnimation(bool success) {
  co_await engine::EndOfFrame();
  Tween::Scale(*bubbleHolder, 0, .15f).Eases(Ease::OutBack);
  calendarCharacter->GiveFeedback(success);
  audioManager->Play(success ? *winFX : *loseFX);
  if (!success) {
    cameraAnimator->Play("CameraOld");
    Tween::Scale(*calendarHolder, 1.2f, 2.4f).After(.15f).Eases(Ease::OutSine);
  }
  co_await engine::Delay(2.5);
}

}  // namespace minigames::calendar
