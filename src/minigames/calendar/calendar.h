// A calendar whose sheets are torn off, one a day.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/physics.h"
#include "engine/widgets.h"
#include "minigames/framework/input_controller_2d.h"

namespace minigames::calendar {

class CalendarSheet : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label *dayNumberText = nullptr, *dayNameText = nullptr;
  engine::Body* rigidBody = nullptr;
  engine::Collider* sheetCollider = nullptr;  // off until it lies on top

  int dayNumber = 0, sheetIndex = 0;

  void Initialize(int day, int index, std::string dayName);
  void SetInteractable(bool status) { sheetCollider->SetEnabled(status); }
  void Drop(engine::Vector2 force);
  void LateUpdate() override;
};

/// Who tears them, with a long arm.
class CalendarCharacter : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node* handRoot = nullptr;
  engine::Node* sheetHolder = nullptr;            // of those that were torn off
  engine::Animator* characterAnimator = nullptr;  // knows the truths "Win" and "Loss"

  void StartMoveHand(engine::Vector2 pos);
  void MoveHand(engine::Vector2 pos);
  void HandSheet(CalendarSheet& sheet, bool status);
  void ResetHand();
  void GiveFeedback(bool status);

  void Awake() override { originPosition = handRoot->position; }

 private:
  bool hasSheet = false;
  engine::Vector3 originPosition;
  engine::Vector2 moveOffset;
};

class CalendarPlayer : public engine::Component {
 public:
  engine::Event<int> onDropSheet;                  // the index of the next one
  CalendarCharacter* calendarCharacter = nullptr;  // set by the scene

  void DropSelectedSheet(engine::Vector2 force);
  /// It was only looked at.
  void PutBack();

  void Awake() override;

 private:
  void OnDragStart(engine::Vector2 pos);
  void OnDrag(engine::Vector2 pos);
  void OnDragEnd(engine::Vector2 pos, engine::Vector2 force, float magnitude);

  engine::Inject<framework::InputController2D> controller;
  CalendarSheet* selectedSheet = nullptr;
  engine::Node* home = nullptr;  // of the sheet
  int currentIndex = 0;
};

class Calendar : public engine::Component {
 public:
  engine::Event<int> onCheckGameState;  // the new day
  engine::Event<> onDropSheet;

  // ---- set by the scene
  CalendarSheet& (*sheetPrefab)(engine::Node& parent) = nullptr;
  engine::Node* sheetHolder = nullptr;
  CalendarPlayer* calendarPlayer = nullptr;
  engine::LocalizedText realDayString, otherDayString;  // both are told a number

  int CurrentDay() const { return currentDay; }
  void Initialize(int correctAnswer, int requiredSheets);

 private:
  void GenerateCalendar(int count, int startDay);
  std::string GenerateDayName();
  void OnDropSheet(int index);

  int currentDay = 0, realDayIndex = 0;
  std::vector<CalendarSheet*> sheetList;  // the uppermost first
};

}  // namespace minigames::calendar
