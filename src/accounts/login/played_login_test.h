// For tests of what happens around a login: one without a server.
#pragma once

#include "accounts/login/login_access_controllers.h"
#include "engine/loop.h"

namespace accounts::login {

struct PlayedLogin : engine::Object, ILoginAccessController {
  UserPtr user;
  bool isExpired = false;
  double seconds = .5;       // that each call takes
  std::exception_ptr error;  // with which each call ends
  std::string heard;         // "login logout! "
  LoginAccessUserCallback onCurrentUserChanged;

  static UserPtr Mia() {
    return std::make_shared<backend::userbackend::UserStudentInfo>("s1", "Mia");
  }
  LoginAccessUserCallback& OnCurrentUserChanged() override { return onCurrentUserChanged; }
  UserPtr CurrentUser() const override { return user; }
  bool LoggedIn() const override { return user != nullptr; }
  bool LoggingIn() const override { return false; }
  bool SessionExpired() const override { return isExpired; }
  engine::Task<UserPtr> RefreshSession(engine::Token cancellation) override {
    return End("refresh ", user, cancellation);
  }
  engine::Task<UserPtr> Login(engine::Token cancellation) override {
    return End("login ", Mia(), cancellation);
  }
  engine::Task<UserPtr> Logout(engine::Token cancellation, bool forceLogout) override {
    return End(forceLogout ? "logout! " : "logout ", nullptr, cancellation);
  }
  void LoadSession() override {
    if (error) std::rethrow_exception(error);
  }

 private:
  engine::Task<UserPtr> End(std::string call, UserPtr to, engine::Token cancellation) {
    heard += call;
    co_await engine::Delay(seconds, cancellation);
    if (error) std::rethrow_exception(error);
    isExpired = false;
    const auto before = std::exchange(user, to);
    co_return to ? to : before;
  }
};

}  // namespace accounts::login
