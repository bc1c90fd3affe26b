// Shows the code of a class, for children to type, as the server knows it now.
#pragma once

#include "accounts/shell/status_menu.h"
#include "app/views/spinner.h"
#include "backend/loginaccess/i_login_access_controller.h"
#include "backend/userbackend/services.h"

namespace accounts::shell {

class ClassCodeDialogController : public engine::Component {
 public:
  using Group = profiles::ProfileViewData::Group;
  StatusMenu* menu = nullptr;  // it stays behind, and comes back for who touches it

  void OnClick() { Show(); }

 private:
  engine::Task<void> Show();
  engine::Task<int> ChooseClass(std::vector<Group> classes);
  engine::Task<Group> Refresh(Group group);
  engine::Task<backend::userbackend::GroupInfo> Ask(std::string id, engine::Token cancellation);

  engine::Inject<backend::loginaccess::ILoginAccessController> loginAccess;
  engine::Inject<backend::userbackend::IGroupService> groupService;
  engine::Inject<app::SpinnerView> spinner;
  bool isShowing = false;
};

}  // namespace accounts::shell
