// Who is logged in.
#pragma once

#include "backend/userbackend/user_info.h"
#include "engine/event.h"

namespace backend::loginaccess {

using UserPtr = std::shared_ptr<userbackend::IUserInfo>;
using LoginAccessUserCallback = engine::Event<UserPtr>;
using LoginAccessException = engine::Kind<"LoginAccessException">;

struct ILoginAccessController {
  virtual ~ILoginAccessController() = default;
  /// With the new user, or none. Also when the same one is read again.
  virtual LoginAccessUserCallback& OnCurrentUserChanged() = 0;
  virtual UserPtr CurrentUser() const = 0;
  virtual bool LoggedIn() const = 0;
  virtual bool LoggingIn() const = 0;
  virtual bool SessionExpired() const = 0;
  virtual engine::Task<UserPtr> RefreshSession(engine::Token cancellationToken) = 0;
  virtual engine::Task<UserPtr> Login(engine::Token cancellationToken) = 0;
  /// Gives who was logged in.
  virtual engine::Task<UserPtr> Logout(engine::Token cancellationToken, bool forceLogout) = 0;
  /// Takes up the login of an earlier start, if there was any.
  virtual void LoadSession() = 0;
};

bool LoggedInAndSessionValid(const ILoginAccessController& controller);
/// Asks the server only where the login has expired.
engine::Task<UserPtr> CheckOrRefreshSession(ILoginAccessController& controller,
                                            engine::Token cancellationToken);

}  // namespace backend::loginaccess
