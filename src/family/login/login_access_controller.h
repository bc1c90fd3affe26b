// Who is logged in at the publisher, with what, and how that begins and ends.
#pragma once

#include "app/authenticator.h"
#include "backend/publisher_oauth/oauth_manager.h"
#include "engine/event.h"

namespace family::login {

using backend::publisher_oauth::AuthorizationToken;
using TokenPtr = std::shared_ptr<AuthorizationToken>;

/// Nobody logs in twice at a time.
using InvalidLoginOperationException =
    engine::Kind<"InvalidLoginOperationException", engine::InvalidOperationException>;

/// What keeps somebody from logging out. Its inner error tells more.
using LoginAccessException = engine::Kind<"LoginAccessException">;

/// A login or a log-out failed.
class LoginException : public engine::Exception {
 public:
  explicit LoginException(std::string message, std::exception_ptr inner = nullptr,
                          bool exposeMessageToUser = false, bool retryable = false)
      : Exception(std::move(message), std::move(inner)),
        ExposeMessageToUser(exposeMessageToUser),
        Retryable(retryable) {}
  const char* TypeName() const override { return "LoginException"; }

  const bool ExposeMessageToUser;  // people understand it
  const bool Retryable;            // it may work the next time
};

/// Announces who adds logins to requests: none after a log-out.
struct IAuthenticatorProvider {
  using AuthenticatorPtr = std::shared_ptr<app::IAuthenticator>;
  virtual ~IAuthenticatorProvider() = default;
  virtual engine::Event<const AuthenticatorPtr&>& OnAuthenticatorSet() = 0;
};

struct ILoginAccessController {
  using Headers = std::shared_ptr<engine::WebHeaders>;
  using Id = std::optional<std::string>;

  virtual ~ILoginAccessController() = default;
  /// Also where it is the same as before.
  virtual engine::Event<const Id&>& OnCurrentUserChanged() = 0;
  virtual engine::Event<const TokenPtr&>& OnSuccessfulAuthentication() = 0;
  virtual engine::Event<const std::string&>& OnFailedAuthentication() = 0;

  virtual Id CurrentUserID() const = 0;
  virtual Id LastLoggedInUserId() const = 0;  // stays after a log-out
  virtual bool CurrentUserIsStubUser() const = 0;
  virtual std::string PreviousUserID() const = 0;
  virtual bool PreviousUserWasStubUser() const = 0;
  virtual void SetPreviousUserWasStubUser(bool to) = 0;
  virtual bool LoggedIn() const = 0;
  virtual bool LoggingIn() const = 0;
  /// Whoever is logged in stays so. Only requests need a new token.
  virtual bool SessionExpired() const = 0;
  virtual TokenPtr CurrentToken() const = 0;
  virtual void SetCurrentToken(TokenPtr to) = 0;
  /// Go with all requests for tokens. Others may add to them.
  virtual Headers AdditionalHeadersParameters() const = 0;

  /// Where the server refuses, the error is an OAuthException with `wasRefused`.
  virtual engine::Task<TokenPtr> RefreshSession(engine::Token cancellation = {}) = 0;
  /// In the browser. None if it fails: the event tells why. Nobody is logged in by it alone: see
  /// LoginService.
  virtual engine::Task<TokenPtr> Login(engine::Token cancellation = {}) = 0;
  /// Gives who was logged in. Unless it is forced, all children's progress is sent before.
  virtual engine::Task<std::string> Logout(engine::Token cancellation = {},
                                           bool forceLogout = false,
                                           bool destroyLocalSavedata = false) = 0;
  /// Takes up the stored login.
  virtual void LoadSession() = 0;
  virtual void AttemptAuthenticate() = 0;
  virtual void CancelAttempt() = 0;
  /// Takes up a login that was made elsewhere.
  virtual void SetTokenAndUser(TokenPtr token) = 0;
};

}  // namespace family::login
