// Brings the child who is chosen into the class that has a code.
#pragma once

#include "accounts/session/user_type.h"
#include "accounts/shell/choice_dialog.h"
#include "app/profiles/profile_manager.h"
#include "app/views/spinner.h"
#include "backend/userbackend/services.h"

namespace accounts::login {

class ClassEntry : public engine::Component {
 public:
  /// False for another try: what went wrong was told to whoever typed the code. Where only the
  /// server or the way to it is to blame, a child who `mayGoOn` may also do without a class, and
  /// enter it another day.
  engine::Task<bool> Enter(std::string classCode, bool mayGoOn);

 private:
  using Group = backend::userbackend::GroupInfo;

  engine::Task<Group> Join(std::string classCode);
  void AddClass(const Group& joined);
  engine::Task<bool> Explain(std::string classCode, std::exception_ptr error, bool mayGoOn);

  engine::Inject<backend::userbackend::IGroupService> groupService;
  engine::Inject<app::IProfileManager> profileManager;
  engine::Inject<shell::UserDialogManager> userDialog;
  engine::Inject<session::IUserTypeManager> userTypeManager;
  engine::Inject<app::SpinnerView> spinnerView;
};

}  // namespace accounts::login
