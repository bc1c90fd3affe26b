#include "backend/loginaccess/login_access_controller.h"

#include "backend/browser/browser.h"
#include "engine/device.h"

namespace backend::loginaccess {
namespace {
using engine::Task;

/// Throws what was caught: a cancellation as it is, all else inside an error of this room.
[[noreturn]] void Rethrow(const char* message) {
  if (std::current_exception() == engine::cancelled) throw;
  throw LoginAccessException(message, std::current_exception());
}

}  // namespace

bool LoginAccessController::SessionExpired() const {
  const auto token = oAuthManager->CurrentToken();
  return !token || token->Expired();
}

// ---------------------------------------------------------------- in and out

Task<UserPtr> LoginAccessController::Login(engine::Token cancellationToken) {
  if (LoggingIn()) throw LoginAccessException("An Authentication Attempt is already running !");
  const size_t login = runningLogin = ++lastLogin;
  const auto end = [this, login] {
    if (runningLogin == login) runningLogin = 0;
  };
  const engine::Finally ending(end);
  const engine::CancellationSource over({cancellationToken, loggedOut});
  const auto cancelling = over.OnCancel(end);
  // Who is logged in stays so until somebody else is, with the token that is his.
  const engine::Finally restoring([this] {
    if (currentUser) oAuthManager->SetCurrentToken(sessionToken);
  });
  try {
    const auto token = co_await AuthenticateAsync(*oAuthManager, over);
    co_return co_await ReadUser(token, over);
  } catch (...) {
    Rethrow("Something went wrong when logging in");
  }
}

Task<UserPtr> LoginAccessController::RefreshSession(engine::Token cancellationToken) {
  const engine::CancellationSource over({cancellationToken, loggedOut});
  const auto token = oAuthManager->CurrentToken();
  try {
    co_await RefreshTokenAsync(*oAuthManager, over);
    co_return co_await ReadUser(token, over);
  } catch (...) {
    // A refusal says nothing of who has logged in since.
    if (token != oAuthManager->CurrentToken()) std::rethrow_exception(engine::cancelled);
    Rethrow("Something went wrong when refreshing");
  }
}

Task<UserPtr> LoginAccessController::ReadUser(oauth::TokenPtr token, engine::Token end) {
  InstallAuthenticator();
  const UserPtr user = co_await userService->GetUserInfo(end);
  // Nobody is given the token of who has logged in since.
  if (end.Requested() || token != oAuthManager->CurrentToken())
    std::rethrow_exception(engine::cancelled);
  SetUser(user);
  co_return user;
}

Task<UserPtr> LoginAccessController::Logout(engine::Token, bool) {
  if (!currentUser) throw LoginAccessException("No user to sign out");
  std::exchange(loggedOut, engine::CancellationSource()).Cancel();
  const UserPtr user = currentUser;
  if (const auto installed = std::exchange(oAuthenticator, nullptr);
      installed && userService->Authenticator() == installed)
    userService->SetAuthenticator(nullptr);
  dataStorage->DeleteKey(app::storage::loginKey);
  SaveStorage();
  oAuthManager->SetCurrentToken(sessionToken);  // that of a login on its way isn't his
  if (!oAuthManager->Settings().revokeTokenEndpoint.empty()) oAuthManager->RevokeToken();
  SetCurrentUser(nullptr);
  engine::Guarded([this] { EndBrowserSession(); });
  co_return user;
}

void LoginAccessController::EndBrowserSession() {
  const oauth::OAuthSettings oAuth = oAuthManager->Settings();
  auto& browser = *browser::BrowserUtils::PlatformBrowser;
  using enum engine::Device::Platform;
  const auto platform = engine::Device::Present().platform;
  const bool isDesktop = platform == Linux || platform == Mac || platform == Windows;
  if (isInEditor ? settings->sessionDestructionOnEditor : isDesktop) {
    if (!oAuth.sessionDestructionEndpoint.empty())
      browser.OpenURL(oAuth.sessionDestructionEndpoint, true, false);
  } else if (!isInEditor && oAuth.IsFullscreen()) {
    browser.ClearBrowsingData();
  }
}

void LoginAccessController::InstallAuthenticator() {
  if (userService->Authenticator()) return;
  oAuthenticator = std::make_shared<oauth::OAuthenticator>(*oAuthManager);
  userService->SetAuthenticator(oAuthenticator);
}

void LoginAccessController::SetCurrentUser(UserPtr to) {
  currentUser = to;
  sessionToken = to ? oAuthManager->CurrentToken() : nullptr;
  oAuthManager->AuthorizationTokenReady.RemoveAll(this);
  if (to) oAuthManager->AuthorizationTokenReady.Add(this, &LoginAccessController::SaveRenewed);
  // Who can't cope with it mustn't keep it from being saved.
  engine::Guarded([&] { onCurrentUserChanged(to); });
}

void LoginAccessController::SetUser(UserPtr userInfo) {
  SetCurrentUser(userInfo);
  SaveRecord();
}

// ---------------------------------------------------------------- over a restart

void LoginAccessController::LoadSession() {
  if (!dataStorage->HasKey(app::storage::loginKey)) return;
  const auto text = Unprotect(dataStorage->GetString(app::storage::loginKey).value_or(""), *keys);
  if (!text) throw engine::ArgumentException("The saved login can't be read");
  const State state = serializer.Deserialize<State>(*text);
  // The same one stays the same object: it may just be renewed.
  const auto known = oAuthManager->CurrentToken();
  if (!known || !state.token || known->access_token != state.token->access_token ||
      known->refresh_token != state.token->refresh_token)
    oAuthManager->SetCurrentToken(state.token);
  InstallAuthenticator();
  SetCurrentUser(state.userInfo);
}

void LoginAccessController::SaveRenewed(oauth::TokenPtr token) {
  if (currentUser && token == sessionToken) SaveRecord();
}

void LoginAccessController::SaveRecord() {
  State state{sessionToken, currentUser};
  if (const auto text = Protect(serializer.Serialize(state), *keys))
    dataStorage->SetString(app::storage::loginKey, *text);
  else
    dataStorage->DeleteKey(app::storage::loginKey);  // that of an earlier login
  SaveStorage();
}

/// At once: a renewed login would be lost with a program that is killed, and one that is over would
/// be back.
void LoginAccessController::SaveStorage() {
  engine::Guarded([this] { dataStorage->Save(); });
}

}  // namespace backend::loginaccess
