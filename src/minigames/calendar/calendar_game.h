// Which day is the answer? A sheet torn off is a day gone by, and none comes back.
#pragma once

#include "minigames/calendar/calendar.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::calendar {

class CalendarFeedback : public engine::Component {
 public:
  // ---- set by the scene
  CalendarCharacter* calendarCharacter = nullptr;
  Calendar* calendar = nullptr;
  engine::Node *bubbleHolder = nullptr, *calendarHolder = nullptr;
  engine::Animator* cameraAnimator = nullptr;  // knows "CameraOld"
  std::shared_ptr<app::AudioEvent> winFX, loseFX, tearOutSheetFX, ambianceFX;

  engine::Task<void> CompleteAnimation(bool success);

  void Start() override;
  void OnDestroy() override;

 private:
  void OnDropSheet() { audioManager->Play(*tearOutSheetFX); }
  engine::Inject<app::IAudioEventManager> audioManager;
};

class CalendarMain : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  CalendarPlayer* calendarPlayer = nullptr;
  Calendar* calendar = nullptr;
  CalendarFeedback* calendarFeedback = nullptr;
  engine::Label* activityTaskText = nullptr;
  int maxRequiredCalendarSheets = 10;
  float additionalTimePerSheet = .25f;

  void Awake() override;

 protected:
  float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) override;
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<bool> PlayTimeout(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return calendar->CurrentDay() == Target().Product(); }
  QuestionResults GetResults(bool isCorrect) override;

 private:
  int RequiredSheets();
  void OnCheckGameState(int day);

  std::optional<int> requiredCalendarSheets;  // drawn once
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::calendar
