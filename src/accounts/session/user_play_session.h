// Takes whoever has logged in to where he works or plays, and back to the login.
#pragma once

#include "accounts/session/multiplexer.h"
#include "accounts/session/user_type.h"
#include "app/profiles/profile_session_manager.h"
#include "app/transitions/transitioner_manager.h"

namespace accounts::session {

struct IUserPlaySessionManager {
  virtual ~IUserPlaySessionManager() = default;
  virtual engine::Task<void> Start() = 0;
  virtual engine::Task<void> Quit() = 0;
};

/// Chooses a player in the main menu.
class UserTeacherPlaySessionManager : public engine::Object, public IUserPlaySessionManager {
 public:
  engine::Task<void> Start() override { return Open("MainMenu"); }
  /// Nobody plays then: newer progress would bring the game back by itself.
  engine::Task<void> Quit() override;

 protected:
  engine::Inject<app::IProfileSessionManager> profileSessionManager;

 private:
  engine::Task<void> Open(std::string scene);

  engine::Inject<app::ITransitionerManager> transitionerManager;
};

/// Plays at once.
class UserStudentPlaySessionManager : public UserTeacherPlaySessionManager {
 public:
  engine::Task<void> Start() override;

 private:
  engine::Inject<app::IProfileManager> profileManager;
};

/// One of them, by the kind of account.
class UserPlaySessionManager : public engine::Object,
                               public IUserPlaySessionManager,
                               public Multiplexer<IUserPlaySessionManager> {
 public:
  engine::Task<void> Start() override { return Delegate().Start(); }
  engine::Task<void> Quit() override { return Delegate().Quit(); }

 private:
  IUserPlaySessionManager& Select() const override;

  engine::Inject<IUserTypeManager> userTypeManager;
  engine::Inject<UserStudentPlaySessionManager> studentSessionManager;
  engine::Inject<UserTeacherPlaySessionManager> teacherSessionManager;
};

}  // namespace accounts::session
