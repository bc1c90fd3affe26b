// A child types the code of its class, until there is one with that code.
#pragma once

#include "accounts/login/screen_controller.h"
#include "accounts/login/steps.h"
#include "accounts/shell/choice_dialog.h"
#include "app/profiles/profile_manager.h"
#include "app/views/spinner.h"
#include "backend/userbackend/services.h"

namespace accounts::login {

class JoinClassMenuController : public ScreenControllerOf<JoinClassMenuView> {
 public:
  void Start() override { Screen()->OnJoin.Add(this, &JoinClassMenuController::OnJoin); }
  /// What goes wrong is told to whoever typed it.
  engine::Task<void> ClassCodeValidation(std::string classCode);

 private:
  using Group = backend::userbackend::GroupInfo;

  void OnJoin(const std::string& classCode) { ClassCodeValidation(classCode); }
  engine::Task<Group> Join(std::string classCode);
  void AddClass(const Group& joined);
  engine::Task<void> Explain(std::string classCode, std::exception_ptr error);

  engine::Inject<backend::userbackend::IGroupService> groupService;
  engine::Inject<app::IProfileManager> profileManager;
  engine::Inject<shell::UserDialogManager> userDialog;
  engine::Inject<session::IUserTypeManager> userTypeManager;
  engine::Inject<app::SpinnerView> spinnerView;
};

}  // namespace accounts::login
