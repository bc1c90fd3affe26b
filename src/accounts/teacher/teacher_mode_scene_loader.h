// A door that only grown-ups open.
#pragma once

#include "accounts/teacher/teacher_mode_view_controller.h"
#include "app/scene_context_mono_loader.h"

namespace accounts::teacher {

class TeacherModeSceneLoader : public engine::Component {
 public:
  app::SceneContextMonoLoader* way = nullptr;  // behind it
  void Knock() { RequestAccess(); }

 private:
  engine::Task<void> RequestAccess() {
    if (std::exchange(isRequestAccessInProgress, true)) co_return;
    const engine::Finally done([this] { isRequestAccessInProgress = false; });
    if (co_await teacherAccess->RequestAccess(Gone())) co_await way->LoadAsync();
  }

  engine::Inject<TeacherModeViewController> teacherAccess;
  bool isRequestAccessInProgress = false;
};

}  // namespace accounts::teacher
