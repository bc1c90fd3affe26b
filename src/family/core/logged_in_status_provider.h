// For those who only ask whether anybody is logged in.
#pragma once

#include "family/core/wumba_family_manager.h"
#include "family/login/login_access_controller_proxy.h"

namespace family::core {

struct ILoggedInStatusProvider {
  virtual ~ILoggedInStatusProvider() = default;
  virtual bool IsUserLoggedIn() const = 0;
  /// Whether that is a family that hasn't registered.
  virtual bool IsStubUser() const = 0;
};

class LoggedInStatusProvider : public ILoggedInStatusProvider {
 public:
  explicit LoggedInStatusProvider(const WumbaFamilyManager& manager) : manager(manager) {}
  bool IsUserLoggedIn() const override { return manager.LoginAccessController->LoggedIn(); }
  bool IsStubUser() const override { return manager.Session && manager.Session->Data.IsStubUser(); }

 private:
  const WumbaFamilyManager& manager;
};

}  // namespace family::core
