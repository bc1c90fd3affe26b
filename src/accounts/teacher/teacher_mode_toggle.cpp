#include "accounts/teacher/teacher_mode_toggle.h"

namespace accounts::teacher {

void TeacherModeToggle::Start() {
  node.Need<engine::Button>().onClick.Add(this, &TeacherModeToggle::OnClick);
}

engine::Task<void> TeacherModeToggle::Toggle() {
  if (IsActive())
    SetTeacherMode(false);
  else if (co_await teacherAccess->RequestAccess(Gone()))
    SetTeacherMode(true);
}

void TeacherModeToggle::SetTeacherMode(bool active) {
  if (analytics) analytics->LogEvent("Toggle Teacher Mode", {{"enable", active}});
  teacherMode->SetActive(active);
}

void TeacherModeComponent::Awake() {
  mode->onTeacherModeChanged.Add(this, &TeacherModeComponent::OnTeacherModeChanged);
}

}  // namespace accounts::teacher
