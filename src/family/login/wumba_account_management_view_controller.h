// The way for parents to leave the family's account, or to delete it. It sits beside the button
// that opens it for them.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::login {

class WumbaAccountManagementViewController : public engine::Component {
 public:
  /// The button shows once there is an account to manage, and a game that lets parents do so. To be
  /// called again when children come or go.
  void Initialize(int numberOfRegisteredProfiles);
  /// For whoever has passed the gate.
  engine::Task<void> Open();
  /// To be called when a page of the account was closed: parents may have deleted it there.
  engine::Task<void> OnBrowserClosed();

  /// It is off until it is initialised.
  void Awake() override { node.Switch(false); }

 private:
  bool CanDeleteAccount() const;
  engine::Task<void> Offer();
  engine::Task<void> Logout();
  /// The family goes on with a new account that nobody has registered.
  engine::Task<void> AfterLogout();
  engine::Task<void> DeleteAccount();

  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();
  std::string email;
  bool isOffered = false, isBusy = false;
};

}  // namespace family::login
