// What starting, reloading and quitting a profile does: a command each, under a cover.
#pragma once

#include "accounts/session/user_type.h"
#include "accounts/teacher/teacher_mode.h"
#include "app/commands/command.h"
#include "app/profiles/profile_session_manager.h"
#include "app/transitions/transitioner_manager.h"
#include "cloudsync/synchronization/synchronizer_manager.h"

namespace accounts::profiles {

struct ProfileSessionSettings {
  using CommandPtr = std::shared_ptr<app::ICommand>;
  CommandPtr start, reload, quit;
  CommandPtr tearDown = nullptr;  // without a cover; there may be none
  bool transitionEnabled = true;
};

class ProfileSessionCommandManager : public app::ProfileSessionManager, public engine::IDispose {
 public:
  using ProfileSessionManager::ProfileSessionManager;
  void Dispose() override { ProfileSessionManager::Dispose(); }

 private:
  class Session;
  app::ProfileSessionPtr CreateProfileContext(app::ProfilePtr profile) override;

  engine::Inject<ProfileSessionSettings> settings;
  engine::Inject<app::ITransitionerManager> transitionerManager;
  engine::Inject<teacher::TeacherMode> teacherMode;
};

/// For a profile that is about to come. Earlier attempts may have failed, and what they left
/// belongs to another object with its id, which would be filled in place of this one.
void ForgetAttempts(app::IProfile& profile,
                    cloudsync::synchronization::ISynchronizerManager& synchronizerManager,
                    ProfileSessionCommandManager& sessionManager);

/// A teacher goes back to the players, all others to the login.
class ProfileSessionQuitCommand : public app::CommandScriptableObject {
 public:
  engine::Task<void> Execute(engine::Token cancellation, Progress progress) override;

 private:
  engine::Inject<session::IUserTypeManager> userTypeManager;
};

}  // namespace accounts::profiles
