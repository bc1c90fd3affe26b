// What all ways in have in common: whoever has logged in before goes on at once.
#pragma once

#include "accounts/login/login_refresh_controller.h"
#include "accounts/login/screen_controller.h"
#include "accounts/session/login_access_mode.h"
#include "accounts/session/user_play_session.h"
#include "accounts/shell/choice_dialog.h"
#include "accounts/teacher/teacher_mode.h"
#include "app/views/spinner.h"
#include "backend/loginaccess/i_login_access_controller.h"

namespace accounts::login {

class LoginFlow : public engine::Object,
                  public IScreenFlowController,
                  public engine::IInitialize,
                  public engine::IDispose {
 public:
  /// Whoever goes on from here may be a child with a teacher's device.
  void Initialize() override {
    teacherMode->SetActive(false);
    Play({});
  }
  void Dispose() override { spinnerView->SetVisible(false, this); }

 protected:
  /// People see that something happens, at most until this flow ends, and hear of a refusal.
  engine::Task<bool> CheckOrRefreshSession();
  /// When this ends, nothing is in front of the screens.
  engine::Task<void> HideSpinner();
  /// Tells what went wrong with it.
  engine::Task<backend::loginaccess::UserPtr> Login();
  /// For what goes wrong after it.
  engine::Task<bool> ShowError(std::exception_ptr error);

  engine::Inject<app::SpinnerView> spinnerView;
  engine::Inject<session::IUserPlaySessionManager> userPlaySessionManager;
  engine::Inject<backend::loginaccess::ILoginAccessController> loginAccess;
  engine::Inject<LoginRefreshController> loginRefresh;
  engine::Inject<session::IUserTypeManager> userTypeManager;
  engine::Inject<shell::UserDialogManager> userDialog;

 private:
  engine::Inject<teacher::TeacherMode> teacherMode;
  engine::Inject<session::LoginAccessMode> loginAccessMode;
};

}  // namespace accounts::login
