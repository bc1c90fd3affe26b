// Every way in which a family is logged in. A login counts, and is stored, once all of it has
// worked; otherwise whoever was logged in before still is, with all children.
#pragma once

#include "family/core/wumba_family_manager.h"
#include "family/login/shared_login_users.h"
#include "family/login/stub_user_migration.h"

namespace family::login {

/// An InvalidLoginOperationException tells at once of a login that can't begin now.
class LoginService : public engine::Object {
 public:
  /// Whether people are told. While the program starts nobody is kept waiting by a question.
  enum class Failures { Shown, Quiet };
  using User = SharedLoginUser;

  explicit LoginService(core::WumbaFamilyManager& manager) : manager(manager) {}

  /// For a family without an account.
  engine::Task<void> CreateStubUser(engine::Token cancellation = {}, bool bypassLoginCheck = false,
                                    Failures failures = Failures::Shown);
  /// Takes the place of one who hasn't registered.
  engine::Task<void> LoginWithSharedLoginUser(User user, engine::Token cancellation = {},
                                              Failures failures = Failures::Shown);
  /// Gives its error: none if it has worked.
  engine::Task<std::exception_ptr> LoginWithSharedLoginUserResult(
      User user, engine::Token cancellation = {}, Failures failures = Failures::Shown);
  engine::Task<void> LoginWithBrowserToken(AuthorizationToken token,
                                           engine::Token cancellation = {});
  /// All of it again, with the token that is there.
  engine::Task<void> RefreshLogin();
  /// Asks the server who is logged in.
  engine::Task<void> RefreshUserData(engine::Token cancellation = {});

 private:
  struct Way {
    const char *name, *action, *source;  // in logs and analytics
    bool isRegistered = true;            // whoever logs in so
  };
  struct Before;

  void NeedInternet(const char* message) const;
  /// False if it has failed and is to be tried again.
  engine::Task<bool> LogIn(Way way, engine::Task<AuthorizationToken> obtaining,
                           engine::CancellationSource wanted, Failures failures);
  engine::Task<void> ContinueLogin(Way way, engine::Task<AuthorizationToken> obtaining,
                                   engine::Token cancellation);
  /// With the children who come along.
  engine::Task<void> TakeUp(Way way, TokenPtr token, std::optional<StubUser> left,
                            engine::Token cancellation);
  void ShareLogin(const Before& before);
  engine::Task<core::UserData> GetUserData(Way way, engine::Token cancellation);
  engine::Task<void> SynchronizeProfiles(Way way, engine::Token cancellation);
  void TakeBack(const Before& before, const std::exception_ptr& error);
  engine::Task<bool> HandleFailedLogin(Way way, std::exception_ptr error, Failures failures);
  void Tell(const char* event, app::IAnalytics::Properties properties) const;

  core::WumbaFamilyManager& manager;
};

}  // namespace family::login
