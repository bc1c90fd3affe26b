#include "family/login/login_access_controller_backend.h"

#include "backend/browser/browser.h"
#include "engine/blanks.h"
#include "engine/cause.h"
#include "engine/device.h"
#include "engine/loop.h"
#include "family/kids/profile_service_backend.h"
#include "family/login/jwt_token_decoder.h"
#include "family/login/wumba_authenticator.h"

namespace family::login {
using backend::browser::BrowserUtils;
using engine::Task;
using engine::Token;

// ---------------------------------------------------------------- who is logged in

void LoginAccessController::SetTokenAndUser(TokenPtr token) {
  std::string user = JWTTokenDecoder::ExtractUserIDFromToken(token->access_token);
  currentToken = token;
  previousUserID = lastLoggedInUserId.value_or("");
  lastLoggedInUserId = std::move(user);
  engine::Log("previousUserID set to: " + previousUserID);
  engine::Log("LastLoggedInUserId set to: " + *lastLoggedInUserId);
  onCurrentUserChanged(lastLoggedInUserId);
  SetAuthenticator();
  session->Data.token = *token;
  const auto owner = session->Data.userId();
  const bool isSomebodyElse = owner && owner != lastLoggedInUserId;
  if (engine::IsBlank(token->device_secret) && !isSomebodyElse) return;  // the earlier one counts
  session->Data.deviceSecret = token->device_secret;
  session->Data.idToken = token->id_token;
}

void LoginAccessController::SetAuthenticator() {
  onAuthenticatorSet(std::make_shared<WumbaAuthenticator>(*this));
}

void LoginAccessController::PurgeUserProfiles() {
  const std::string known = session->Data.userId().value_or("");
  const std::string owner = known.empty() ? previousUserID : known;
  if (owner == lastLoggedInUserId || !profileManager->Count()) return;
  engine::Guarded([&] { profileManager->Clear(); });
  engine::Log("User change detected. Profiles cleared.");
}

void LoginAccessController::LoadSession() {
  const auto stored = session->Data.token;
  if (!stored || stored->access_token.empty()) return SetAuthenticator();
  engine::Guarded([&] { SetTokenAndUser(std::make_shared<AuthorizationToken>(*stored)); });
}

// ---------------------------------------------------------------- in

Task<TokenPtr> LoginAccessController::Login(Token cancellation) {
  engine::Log("Login");
  const auto own = attempt =
      std::make_shared<engine::CancellationSource>(std::vector{std::move(cancellation)});
  const auto login =
      co_await engine::Outcome(oAuthManager->LoginWithOAuth(AdditionalHeadersParameters(), *own));
  if (attempt == own) attempt.reset();
  if (login.WasCancelled()) std::rethrow_exception(engine::cancelled);
  engine::Guarded([] { BrowserUtils::PlatformBrowser->Dismiss(); });
  if (!login.Succeeded()) {
    const std::string message = engine::ErrorText(login.result->error);
    engine::Log("Failed Auth: " + message);
    onFailedAuthentication(message);
    OnFailedGetUserInfo(message);
    co_return nullptr;
  }
  const auto token = std::make_shared<AuthorizationToken>();
  token->Refresh(login.Get());
  onSuccessfulAuthentication(token);
  OnAttemptComplete();
  co_return token;
}

void LoginAccessController::AttemptAuthenticate() {
  engine::Log("AttemptAuthenticate");
  if (attempt)
    throw InvalidLoginOperationException("An Authentication Attempt is already running !");
  Login();
}

void LoginAccessController::CancelAttempt() {
  if (auto given = std::exchange(attempt, {})) given->Cancel();
  OnCancelLogin();
}

Task<TokenPtr> LoginAccessController::RefreshSession(Token cancellation) {
  if (!currentToken) throw engine::InvalidOperationException("There is no token to refresh");
  if (!renewal || renewal->Ended() || renewing != currentToken) {
    renewing = currentToken;
    renewal = Renew(currentToken);
  }
  const auto awaited = *renewal;
  co_await engine::Until([&] { return awaited.Ended(); }, cancellation);
  co_return awaited.Get();
}

Task<TokenPtr> LoginAccessController::Renew(TokenPtr old) {
  const auto received =
      co_await oAuthManager->RefreshToken(old->refresh_token, AdditionalHeadersParameters(), {});
  if (currentToken != old) std::rethrow_exception(engine::cancelled);  // nobody's any more
  const auto renewed = std::make_shared<AuthorizationToken>();
  renewed->Refresh(received);
  // Without another one it still counts.
  if (renewed->refresh_token.empty()) renewed->refresh_token = old->refresh_token;
  SetTokenAndUser(renewed);
  session->Save();  // the server has forgotten the old one
  onSuccessfulAuthentication(renewed);
  co_return renewed;
}

// ---------------------------------------------------------------- out

Task<std::string> LoginAccessController::Logout(Token cancellation, bool forceLogout,
                                                bool destroyLocalSavedata) {
  if (!LoggedIn()) throw LoginException("No user to sign out", nullptr, true);
  engine::Log("===> Logging out");
  const std::vector<app::ProfilePtr> profiles = profileManager->Profiles();
  if (forceLogout)
    engine::Log("Forcing Logout.");
  else
    co_await SynchronizeBeforeLogout(profiles, cancellation);
  const auto end = AttemptLogout(cancellation);
  if (forceLogout)
    end.Ignore();  // at once: somebody else may be here when the server answers
  else
    co_await end;
  ClearLocalLoginState();
  // What they have reached stays in their files.
  if (destroyLocalSavedata)
    for (auto& profile : profiles) engine::Guarded([&] { profileManager->Remove(*profile); });
  currentToken.reset();
  co_return lastLoggedInUserId.value_or("");
}

Task<void> LoginAccessController::SynchronizeBeforeLogout(std::vector<app::ProfilePtr> profiles,
                                                          Token cancellation) {
  std::vector<Task<app::ProfilePtr>> tasks;
  for (auto& profile : profiles)
    tasks.push_back(profileManager->Synchronize(profile, cancellation));
  const auto isExcused = [this](const std::exception_ptr& error) {
    return engine::FindCause<app::ProfileStateSynchronizationException>(error) ||
           (!CurrentUserIsStubUser() && kids::IsGone(error));
  };
  for (auto& task : co_await engine::OutcomesOf(tasks))
    if (!task.Succeeded() && !isExcused(task.result->error))
      throw LoginAccessException("Some profile could not be synchronized", task.result->error);
}

Task<void> LoginAccessController::AttemptLogout(Token cancellation) {
  using enum engine::Device::Platform;
  const auto platform = engine::Device::Present().platform;
  engine::Guarded([&] {
    if (platform == Android || platform == IPhone)
      BrowserUtils::PlatformBrowser->ClearBrowsingData();
    else if (!settings->sessionDestructionEndpoint.empty())
      BrowserUtils::PlatformBrowser->OpenURL(settings->sessionDestructionEndpoint, true, false);
  });
  return oAuthManager->RevokeToken(currentToken ? std::optional(*currentToken) : std::nullopt,
                                   AdditionalHeadersParameters(), std::move(cancellation));
}

void LoginAccessController::ClearLocalLoginState() {
  engine::Guarded([&] { RemoveUserFromSharedKeystore(lastLoggedInUserId.value_or("")); });
  onAuthenticatorSet(nullptr);
  const auto environment = session->Data.backendEnvironment;
  session->Delete();
  session->Data.backendEnvironment = environment;
  session->Data.GenerateDefaultUserId();
  session->Save();
}

}  // namespace family::login
