// For whom something on a screen is. A node may have several:
//
//   node.Add<LoginAccessModeComponent>().enableMask = {"FullLogin"};
//   node.Add<UserTypeModeComponent>().enableMask = {UserType::Teacher};
#pragma once

#include "accounts/profiles/profile_records.h"
#include "accounts/server/teacher_web.h"
#include "accounts/session/login_access_mode.h"
#include "accounts/session/user_type.h"
#include "accounts/shell/reset_progression_command.h"
#include "app/views/mode_component.h"
#include "backend/loginaccess/i_login_access_controller.h"

namespace accounts::shell {

/// Where people come in that way.
class LoginAccessModeComponent : public app::ModeComponent {
 public:
  std::vector<std::string> enableMask;
  bool ShouldBeActive() const override {
    return std::ranges::count(enableMask, loginAccessMode->name) > 0;
  }

 private:
  engine::Inject<session::LoginAccessMode> loginAccessMode;
};

/// For these accounts.
class UserTypeModeComponent : public app::ModeComponent {
 public:
  std::vector<session::UserType> enableMask;
  bool ShouldBeActive() const override {
    return std::ranges::count(enableMask, userTypeManager->GetUserType()) > 0;
  }

 private:
  engine::Inject<session::IUserTypeManager> userTypeManager;
};

/// Where there is somebody to log out.
class LoggedInModeComponent : public app::ModeComponent {
 public:
  bool ShouldBeActive() const override { return loginAccess->LoggedIn(); }

 private:
  engine::Inject<backend::loginaccess::ILoginAccessController> loginAccess;
};

/// Where teachers find a guide on the web.
class TeacherGuideModeComponent : public app::ModeComponent {
 public:
  bool ShouldBeActive() const override { return settings && settings->enableTeacherGuide; }

 private:
  engine::InjectOptional<server::TeacherWeb::Settings> settings;
};

/// Where there is a child's progress that can begin anew.
class ResetProgressionModeComponent : public app::ModeComponent {
 public:
  bool ShouldBeActive() const override { return bool(resetProgressionCommand); }

 private:
  engine::InjectOptional<IResetProgressionCommand> resetProgressionCommand;
};

/// For children whom a server knows, too.
class OnlineProfileModeComponent : public app::ModeComponent {
 public:
  bool shouldDisableWithOnlineProfile = false;  // for the others, then
  /// Where nobody plays, it is for nobody.
  bool ShouldBeActive() const override {
    return profile && profiles::IsOnline(*profile) != shouldDisableWithOnlineProfile;
  }

 private:
  engine::InjectOptional<app::IProfile> profile;
};

}  // namespace accounts::shell
