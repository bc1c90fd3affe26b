// Between two children: whoever plays next touches itself. Accounts are for grown-ups.
#pragma once

#include "engine/component.h"
#include "family/login/wumba_account_management_view_controller.h"
#include "family/who_plays/game_profile_management_view_controller.h"

namespace family::who_plays {

class WumbaFamilyProfileMenuController : public engine::Component {
 public:
  GameProfileManagementViewController* profiles = nullptr;         // set by the scene
  login::WumbaAccountManagementViewController* account = nullptr;  // set by the scene

  void Start() override;
  void Update() override;
  /// These ask for a grown-up.
  engine::Task<void> ManageAccount();
  engine::Task<void> LogIn();
  /// To whoever played last.
  void GoBackToGame() { manager.GoToGame(true, profiles->Patience()).Ignore(); }

 private:
  engine::Task<void> LaunchProfileMenu();
  void OnProfileLaunched(app::ProfilePtr) { Leave(); }
  engine::Task<void> Leave();

  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();
};

}  // namespace family::who_plays
