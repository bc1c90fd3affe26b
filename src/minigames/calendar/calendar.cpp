#include "minigames/calendar/calendar.h"

#include "engine/random.h"
#include "engine/scene.h"

namespace minigames::calendar {
using engine::random;
using engine::Tween;
using engine::Vector2;

// ---------------------------------------------------------------- a sheet

void CalendarSheet::Initialize(int day, int index, std::string dayName) {
  node.scale = {1, 1, 1};
  dayNumber = day;
  sheetIndex = index;
  dayNumberText->text = std::to_string(day);
  dayNameText->text = std::move(dayName);
}

void CalendarSheet::Drop(Vector2 force) {
  constexpr float weight = 12;  // of paper, against the wind
  SetInteractable(false);
  rigidBody->SetKind(engine::BodyKind::Dynamic);
  if (force.Length() < 1) force = {float(random.Integer(-50, 50)), 40};
  rigidBody->AddImpulse(force * (4 / weight));
  rigidBody->SetAngularVelocity(-6 * force.x);
}

void CalendarSheet::LateUpdate() {
  if (std::abs(node.WorldPosition().y) > 10) node.Switch(false);
}

// ---------------------------------------------------------------- the hand

void CalendarCharacter::StartMoveHand(Vector2 pos) {
  moveOffset = pos - handRoot->WorldPosition().Flat();
}

void CalendarCharacter::MoveHand(Vector2 pos) {
  Tween::KillAll(handRoot);
  handRoot->SetWorldPosition(pos - moveOffset);
}

void CalendarCharacter::HandSheet(CalendarSheet& sheet, bool status) {
  if (hasSheet == status) return;
  hasSheet = status;
  sheet.node.SetParent(status ? *handRoot : *sheetHolder);
  if (status) sheet.node.SetSiblingIndex(0);
}

void CalendarCharacter::ResetHand() {
  Tween::KillAll(handRoot);
  Tween::Position(*handRoot, originPosition, .1f);
}

void CalendarCharacter::GiveFeedback(bool status) {
  Tween::KillAll(handRoot);
  Tween::Value(*handRoot, handRoot->position.y,
               originPosition.y - 250 / engine::Picture::perWorldUnit, .2f);
  characterAnimator->SetTruth(status ? "Win" : "Loss", true);
}

// ---------------------------------------------------------------- the child's finger

void CalendarPlayer::Awake() {
  controller->onDragStart.Add(this, &CalendarPlayer::OnDragStart);
  controller->onDrag.Add(this, &CalendarPlayer::OnDrag);
  controller->onDragEnd.Add(this, &CalendarPlayer::OnDragEnd);
}

void CalendarPlayer::OnDragStart(Vector2 pos) {
  const auto* touched = Home().Physics().ColliderAt(pos);
  auto* sheet = touched ? touched->node.Find<CalendarSheet>() : nullptr;
  if (!sheet || sheet->sheetIndex != currentIndex) return;
  Tween::KillAll(&sheet->node);  // on its way back
  selectedSheet = sheet;
  home = sheet->node.Parent();
  calendarCharacter->HandSheet(*sheet, true);
  calendarCharacter->StartMoveHand(pos);
}

void CalendarPlayer::OnDrag(Vector2 pos) {
  if (selectedSheet) calendarCharacter->MoveHand(pos);
}

void CalendarPlayer::OnDragEnd(Vector2, Vector2 force, float) {
  if (controller->EndedByItself())
    PutBack();
  else
    DropSelectedSheet(force);
}

void CalendarPlayer::PutBack() {
  if (!selectedSheet) return;
  auto& sheet = *std::exchange(selectedSheet, nullptr);
  calendarCharacter->HandSheet(sheet, false);
  sheet.node.SetParent(*home);
  Tween::Position(sheet.node, {}, .1f);
  calendarCharacter->ResetHand();
}

void CalendarPlayer::DropSelectedSheet(Vector2 force) {
  if (!selectedSheet) return;
  auto& sheet = *std::exchange(selectedSheet, nullptr);
  calendarCharacter->HandSheet(sheet, false);
  sheet.Drop(force);
  onDropSheet(++currentIndex);
  calendarCharacter->ResetHand();
}

// ---------------------------------------------------------------- the days

void Calendar::Initialize(int correctAnswer, int requiredSheets) {
  calendarPlayer->onDropSheet.Add(this, &Calendar::OnDropSheet);
  currentDay = std::max(1, correctAnswer - requiredSheets);
  GenerateCalendar(correctAnswer - currentDay + 2, currentDay);
}

void Calendar::GenerateCalendar(int count, int startDay) {
  realDayIndex = random.Integer(0, 5);
  for (int i = 0; i < count; i++)
    sheetList.push_back(&engine::Instantiate(sheetPrefab, *sheetHolder));
  std::ranges::reverse(sheetList);  // the last one lies on top
  sheetList.front()->SetInteractable(true);
  for (int i = 0; i < count; i++) sheetList[i]->Initialize(startDay + i, i, GenerateDayName());
}

/// After Sunday come days that nobody has heard of.
std::string Calendar::GenerateDayName() {
  const int index = realDayIndex++;
  auto name = index < 7 ? realDayString : otherDayString;
  name.arguments = {index < 7 ? index : random.Integer(0, 10)};
  return name.Text();
}

void Calendar::OnDropSheet(int index) {
  onDropSheet();
  if (index >= int(sheetList.size())) return;
  sheetList[index]->SetInteractable(true);
  onCheckGameState(++currentDay);
}

}  // namespace minigames::calendar
