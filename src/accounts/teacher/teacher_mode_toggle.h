// Lets grown-ups unlock the device for a while, and lock it again.
#pragma once

#include "accounts/teacher/teacher_mode_view_controller.h"
#include "app/analytics/analytics.h"
#include "app/views/mode_component.h"
#include "engine/widgets.h"

namespace accounts::teacher {

/// Beside a button. Only switching it on asks for a code.
class TeacherModeToggle : public engine::Component {
 public:
  void Start() override;
  /// For the picture of the button.
  bool IsActive() const { return teacherMode->Active(); }

 private:
  void OnClick() { Toggle(); }
  engine::Task<void> Toggle();
  void SetTeacherMode(bool active);

  engine::Inject<TeacherModeViewController> teacherAccess;
  engine::Inject<TeacherMode> teacherMode;
  engine::InjectOptional<app::IAnalytics> analytics;
};

/// Its node is for grown-ups alone, or only for children.
class TeacherModeComponent : public app::ModeComponent {
 public:
  bool shouldDisableWithTeacherMode = false;

  void Awake() override;
  bool ShouldBeActive() const override { return mode->Active() != shouldDisableWithTeacherMode; }

 private:
  void OnTeacherModeChanged(bool) { Refresh(); }

  engine::Inject<TeacherMode> mode;
};

}  // namespace accounts::teacher
