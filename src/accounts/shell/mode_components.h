// For whom something on a screen is. A node may have several:
//
//   node.Add<LoginAccessModeComponent>().enableMask = {"FullLogin"};
//   node.Add<UserTypeModeComponent>().enableMask = {UserType::Teacher};
#pragma once

#include "accounts/login/login_access_mode.h"
#include "accounts/profiles/profile_records.h"
#include "accounts/session/user_type.h"
#include "accounts/shell/mode_component.h"
#include "accounts/shell/reset_progression_command.h"
#include "accounts/teacher/teacher_web.h"
#include "backend/loginaccess/i_login_access_controller.h"

namespace accounts::shell {

/// Where people come in that way.
class LoginAccessModeComponent : public ModeComponent {
 public:
  std::vector<std::string> enableMask;
  bool ShouldBeActive() const override {
    return std::ranges::count(enableMask, loginAccessMode->name) > 0;
  }

 private:
  engine::Inject<login::LoginAccessMode> loginAccessMode;
};

/// For these accounts.
class UserTypeModeComponent : public ModeComponent {
 public:
  std::vector<session::UserType> enableMask;
  bool ShouldBeActive() const override {
    return std::ranges::count(enableMask, userTypeManager->GetUserType()) > 0;
  }

 private:
  engine::Inject<session::IUserTypeManager> userTypeManager;
};

/// Where there is somebody to log out.
class LoggedInModeComponent : public ModeComponent {
 public:
  bool ShouldBeActive() const override { return loginAccess->LoggedIn(); }

 private:
  engine::Inject<backend::loginaccess::ILoginAccessController> loginAccess;
};

/// Where teachers find a guide on the web.
class TeacherGuideModeComponent : public ModeComponent {
 public:
  bool ShouldBeActive() const override { return settings && settings->enableTeacherGuide; }

 private:
  engine::InjectOptional<teacher::TeacherWeb::Settings> settings;
};

/// Where there is a child's progress that can begin anew.
class ResetProgressionModeComponent : public ModeComponent {
 public:
  bool ShouldBeActive() const override { return bool(resetProgressionCommand); }

 private:
  engine::InjectOptional<IResetProgressionCommand> resetProgressionCommand;
};

/// For children whom a server knows, too.
class OnlineProfileModeComponent : public ModeComponent {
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
