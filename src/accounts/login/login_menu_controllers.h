// What the first and the last step of the way in do.
#pragma once

#include "accounts/login/outdated_app_dialog_controller.h"
#include "accounts/login/screen_controller.h"
#include "accounts/login/steps.h"
#include "accounts/server/connection_checker.h"
#include "app/views/spinner.h"

namespace accounts::login {

/// Nobody comes further with a version that may no longer be used.
class UserTypeSelectionMenuController : public ScreenControllerOf<UserTypeSelectionMenuView> {
 public:
  OutdatedAppDialogController* outdatedAppDialogController = nullptr;  // set by the scene

  void Start() override;
  /// Its screen stays: what follows may lead back to it.
  engine::Task<UserType> Flow(engine::Token cancellation);
  /// Somebody else may be chosen.
  void Refresh() { Screen()->ToggleLoading(false); }
  void SetVisible(bool visible) { screen->SetVisible(visible); }

 private:
  void OnUserTypeSelection(UserType userType) { Choose(userType); }
  engine::Task<void> Choose(UserType userType);
  engine::Task<void> CheckVersion();

  engine::Inject<session::IUserTypeManager> userTypeManager;
  engine::Inject<versions::AppVersionManager> appVersionManager;
  engine::Inject<app::SpinnerView> spinnerView;
  std::optional<engine::Task<void>> versionCheck;  // the screen comes meanwhile
};

/// Ends cancelled for somebody else than the child that is welcomed, and never comes again then.
/// Without a server nobody else could come in, and the greeting stays.
class WelcomeBackMenuController : public ScreenControllerOf<WelcomeBackMenuView> {
 public:
  void Start() override;

 private:
  void OnProfileLaunched() { Launch(); }
  engine::Task<void> Launch();
  void OnWrongUserSelected() { Leave(); }
  engine::Task<void> Leave();

  engine::Inject<server::IConnectionChecker> connectionChecker;
  engine::Inject<shell::UserDialogManager> userDialog;
  bool isLeaving = false;
};

}  // namespace accounts::login
