// Lets only grown-ups pass: a keypad asks for their code, in front of whatever is open.
//
//   if (co_await teacherAccess->RequestAccess(Gone())) ...
#pragma once

#include "accounts/teacher/teacher_mode.h"
#include "app/look/lock.h"

namespace accounts::teacher {

class TeacherModeViewController : public engine::Object, public engine::ITick {
 public:
  /// True at once in teacher mode, and else when a code was right. It switches nothing on. False
  /// when the keypad was closed, somebody asked anew, or whoever waited has gone.
  engine::Task<bool> RequestAccess(engine::Token cancellation = {});
  /// The space key closes the keypad, or presses the digit to which keys have led.
  void Tick() override;

 private:
  app::look::LockSettings Describe() const;

  engine::Inject<TeacherMode> teacherMode;
  engine::Ref<app::look::Lock> keypad;
  int request = 0;
};

}  // namespace accounts::teacher
