// The way in for students, teachers and parents, from screen to screen.
#pragma once

#include "accounts/login/avatar_selection_menu_controller.h"
#include "accounts/login/force_logout.h"
#include "accounts/login/join_class_menu_controller.h"
#include "accounts/login/login_flow.h"
#include "accounts/login/login_menu_controllers.h"
#include "accounts/login/unconventional_onboarding_menu_controller.h"
#include "accounts/profiles/profile_session_commands.h"
#include "accounts/profiles/profile_settings_patcher.h"

namespace accounts::login {

class TeacherStudentLoginFlowController : public LoginFlow {
 public:
  float transitionDuration = .2f;  // seconds before each screen

  engine::Task<void> Play(engine::Token cancellation) override;

 private:
  using UserPtr = backend::loginaccess::UserPtr;

  // ---- somebody is logged in
  engine::Task<void> Resume();
  engine::Task<void> PlayWelcomeBack(app::ProfilePtr profile);
  /// What takes longer than people wait goes on behind the screens.
  engine::Task<void> Synchronize(app::ProfilePtr profile);
  engine::Task<void> SynchronizeInTheEnd(app::ProfilePtr profile);

  // ---- somebody logs in
  engine::Task<void> PlayUserTypeSelection();
  engine::Task<void> LogInAndStart();
  engine::Task<void> StartFor(UserPtr user, UserType userType);
  engine::Task<void> PrepareStudent(UserPtr user);
  /// Cancelled by whoever doesn't want to wait for the cloud. Fails with it on a new device alone.
  engine::Task<void> AddStudent(UserPtr user);
  engine::Task<void> PrepareGrownUp(UserPtr user);
  /// What goes wrong on it keeps nobody out.
  engine::Task<void> PlayScreen(ScreenController& screen);

  engine::Task<void> StartTeacherSession();

  engine::Inject<cloudsync::profiles::ISyncProfileManager> profileManager;
  engine::Inject<cloudsync::synchronization::ISynchronizerManager> synchronizerManager;
  engine::Inject<profiles::ProfileSessionCommandManager> profileSessionManager;
  engine::Inject<profiles::ProfileSettingsPatcher> profileSettingsPatcher;
  engine::Inject<profiles::ProfileAvatarBundle> profileAvatarBundle;
  engine::Inject<ILoginAccessForceLogoutController> loginAccessForceLogout;
  engine::Inject<backend::userbackend::IGroupService> groupService;
  engine::InjectOptional<app::IAnalytics> analytics;
  engine::Inject<UserTypeSelectionMenuController> userTypeSelectionController;
  engine::Inject<WelcomeBackMenuController> welcomeBackController;
  engine::Inject<JoinClassMenuController> joinClassMenuController;
  engine::Inject<AvatarSelectionMenuController> avatarSelectionMenuController;
  engine::Inject<UnconventionalOnboardingMenuController> unConventionalOnBoardingMenuController;
};

}  // namespace accounts::login
