// What the first and the last step of the way in do.
#pragma once

#include "accounts/login/screen_controller.h"
#include "accounts/login/steps.h"

namespace accounts::login {

class UserTypeSelectionMenuController : public ScreenControllerOf<UserTypeSelectionMenuView> {
 public:
  void Start() override;
  /// Its screen stays: what follows may lead back to it.
  engine::Task<UserType> Flow(engine::Token cancellation);
  /// Somebody else may be chosen.
  void Refresh() { Screen()->ToggleLoading(false); }
  void SetVisible(bool visible) { screen->SetVisible(visible); }

 private:
  void OnUserTypeSelection(UserType userType);

  engine::Inject<session::IUserTypeManager> userTypeManager;
};

/// Ends cancelled for somebody else than the child that is welcomed, and never comes again then.
class WelcomeBackMenuController : public ScreenControllerOf<WelcomeBackMenuView> {
 public:
  void Start() override;

 private:
  void OnProfileLaunched() { Launch(); }
  engine::Task<void> Launch();
  void OnWrongUserSelected();
};

}  // namespace accounts::login
