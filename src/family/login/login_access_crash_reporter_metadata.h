// Notes in the log which account is logged in: it is all that a crash leaves.
#pragma once

#include "family/core/wumba_family_manager.h"
#include "family/login/login_access_controller_proxy.h"

namespace family::login {

class LoginAccessCrashReporterMetadata : public engine::Component {
 public:
  void Start() override {
    auto& controller = *core::WumbaFamilyManager::Need().LoginAccessController;
    SetUser(controller.LastLoggedInUserId());
    controller.OnCurrentUserChanged().Add(this, &LoginAccessCrashReporterMetadata::SetUser);
  }

 private:
  void SetUser(const ILoginAccessController::Id& id) {
    const std::string now = id.value_or("").empty() ? "none" : *id;
    if (std::exchange(user, now) != now) engine::Log("userid: " + now);
  }
  std::string user;
};

}  // namespace family::login
