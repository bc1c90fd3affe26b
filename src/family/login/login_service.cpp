#include "family/login/login_service.h"

#include "app/analytics/app_info_utility.h"
#include "engine/cause.h"
#include "engine/loop.h"
#include "family/analytics/ab_test_manager.h"
#include "family/core/family_store.h"
#include "family/core/wait_for.h"
#include "family/kids/profile_service_backend.h"
#include "family/login/jwt_token_decoder.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/service/wumba_backend_exception.h"
#include "family/service/wumba_family_service.h"

namespace family::login {
using engine::Format;
using engine::Task;
using engine::Token;

// ---------------------------------------------------------------- ways

void LoginService::NeedInternet(const char* message) const {
  if (!manager.IsInternetReachable()) throw InvalidLoginOperationException(message);
}

Task<void> LoginService::CreateStubUser(Token cancellation, bool bypassLoginCheck,
                                        Failures failures) {
  while (true) {
    engine::Log("LoginService.CreateStubUser");
    if (!bypassLoginCheck && manager.LoginAccessController->LoggedIn())
      throw InvalidLoginOperationException(
          "Can't create stub user if already Logged In. Please Logout first.");
    NeedInternet("Must have internet to Create Stub User.");
    const engine::CancellationSource wanted({cancellation});
    if (co_await LogIn({"CreateStubUser", "Create Account", "Create Stub User", false},
                       manager.Service->CreateStubUser(wanted), wanted, failures))
      co_return;
  }
}

Task<void> LoginService::LoginWithSharedLoginUser(User user, Token cancellation,
                                                  Failures failures) {
  while (true) {
    engine::Log("LoginService.LoginWithSharedLoginUser");
    const auto& controller = *manager.LoginAccessController;
    if (controller.LoggedIn() && !controller.CurrentUserIsStubUser())
      throw InvalidLoginOperationException(
          "Can't Log In with Shared Login User while already Logged In with Non Stub User. Please "
          "Logout first.");
    NeedInternet("Must have internet to Login With Shared Login User.");
    engine::Log(Format("Attempting login with shared login user: {0}", user.uuid));
    const engine::CancellationSource wanted({cancellation});
    const auto exchange =
        manager.Service->SharedLoginTokenExchange(user.oauth.id_token, user.oauth.device_secret,
                                                  manager.Settings->oauthClientIdMobile, wanted);
    if (co_await LogIn({"LoginWithSharedLoginUser", "Log In", "Shared Log In", !user.IsStubUser()},
                       exchange, wanted, failures))
      co_return;
  }
}

Task<std::exception_ptr> LoginService::LoginWithSharedLoginUserResult(User user, Token cancellation,
                                                                      Failures failures) {
  const auto login = co_await engine::Outcome(
      LoginWithSharedLoginUser(std::move(user), std::move(cancellation), failures));
  co_return login.result->error;
}

Task<void> LoginService::LoginWithBrowserToken(AuthorizationToken token, Token cancellation) {
  engine::CompletionSource<AuthorizationToken> given;
  given.Complete(token);
  while (true) {
    engine::Log("LoginService.LoginWithBrowserToken");
    NeedInternet("Must have internet to Login With Browser Token.");
    if (co_await LogIn({"LoginWithBrowserToken", "Log In", "Browser"}, given,
                       engine::CancellationSource({cancellation}), Failures::Shown))
      co_return;
  }
}

Task<void> LoginService::RefreshLogin() {
  const auto token = manager.LoginAccessController->CurrentToken();
  if (!manager.LoginAccessController->LoggedIn() || !token)
    throw InvalidLoginOperationException(
        "Can't refresh login if not logged in! Please Login First.");
  return LoginWithBrowserToken(*token);
}

Task<void> LoginService::RefreshUserData(Token cancellation) {
  auto& session = *manager.Session;
  session.Data.userData =
      co_await GetUserData({"RefreshUserData", "Log In", "Refresh"}, std::move(cancellation));
  session.Save();
}

// ---------------------------------------------------------------- what they share

struct LoginService::Before {
  explicit Before(const core::WumbaFamilyManager& manager)
      : session(manager.Session->Data),
        kids(manager.ProfileManager->Profiles()),
        current(manager.ProfileManager->Current()) {}

  const core::SessionData session;
  const std::vector<app::ProfilePtr> kids;
  const app::ProfilePtr current;
};

Task<bool> LoginService::LogIn(Way way, Task<AuthorizationToken> obtaining,
                               engine::CancellationSource wanted, Failures failures) {
  const auto login = ContinueLogin(way, obtaining, wanted);
  const auto end = co_await engine::Outcome(
      failures == Failures::Shown ? core::WaitFor(manager, login, wanted) : login);
  if (end.Succeeded()) co_return true;
  if (end.WasCancelled()) std::rethrow_exception(engine::cancelled);
  co_return !co_await HandleFailedLogin(way, end.result->error, failures);
}

Task<void> LoginService::ContinueLogin(Way way, Task<AuthorizationToken> obtaining,
                                       Token cancellation) {
  const auto token = std::make_shared<AuthorizationToken>();
  token->Refresh(co_await obtaining);
  engine::Log("ContinueLogin");
  if (way.isRegistered) co_await MakeKidOfGuest(manager, cancellation);
  const auto& controller = *manager.LoginAccessController;
  std::optional<StubUser> left;
  const bool isNobodyIn = !controller.LoggedIn();  // children without a login have lost it
  const bool isGuestIn =
      controller.CurrentUserIsStubUser() &&
      controller.CurrentUserID() != JWTTokenDecoder::ExtractUserIDFromToken(token->access_token);
  if (manager.ProfileManager->Count() && (isNobodyIn || isGuestIn)) {
    if (isGuestIn) co_await SendProgress(manager, cancellation);
    left.emplace(manager);
  }
  const Before before(manager);
  manager.FamilyStore->Hold();
  const auto login = co_await engine::Outcome(TakeUp(way, token, left, std::move(cancellation)));
  if (!login.Succeeded()) TakeBack(before, login.result->error);
  manager.FamilyStore->Release();
  login.Get();
  engine::Guarded([&] { ShareLogin(before); });
  manager.ABTestingManager->FetchExperiments();  // no login waits for them
  Tell("Authenticate",
       {{"authentication_action", way.action}, {"authentication_source", way.source}});
}

Task<void> LoginService::TakeUp(Way way, TokenPtr token, std::optional<StubUser> left,
                                Token cancellation) {
  auto& controller = *manager.LoginAccessController;
  controller.SetTokenAndUser(token);
  const auto user = co_await GetUserData(way, cancellation);
  if (!left) controller.PurgeUserProfiles();
  controller.SetPreviousUserWasStubUser(user.user.IsStub());
  auto& session = *manager.Session;
  session.Data.userData = user;
  bool wereMoved = false;
  if (left) {
    wereMoved = !left->id.empty() && co_await MigrateStubUser(manager, *left, cancellation);
    if (!wereMoved) manager.ProfileManager->Clear();
  }
  if (left || !controller.CurrentUserIsStubUser()) co_await SynchronizeProfiles(way, cancellation);
  if (left) co_await MakeMissingKids(manager, *left, wereMoved, cancellation);
  session.Save();
}

/// With the publisher's other apps on this device. Whoever only failed to log in stays known there.
void LoginService::ShareLogin(const Before& before) {
  auto& controller = *manager.LoginAccessController;
  const auto environment = engine::ToText(manager.BackendSettings().Environment());
  controller.AddUserToSharedKeystore(
      GetSharedLoginUserFromCurrentSession(manager.Session->Data, environment), false);
  const std::string previous = controller.PreviousUserID();
  if (previous == before.session.userId() && previous != controller.LastLoggedInUserId())
    controller.RemoveUserFromSharedKeystore(previous);
}

Task<core::UserData> LoginService::GetUserData(Way way, Token cancellation) {
  const std::string id = manager.LoginAccessController->LastLoggedInUserId().value_or("");
  const auto user = co_await engine::Outcome(manager.Service->GetUserData(id, cancellation));
  if (user.Succeeded() && !user.Get().user.uuid.empty()) co_return user.Get();
  if (!user.WasCancelled())
    Tell("Authenticate GetUserData Error", {{"authentication_action", way.action}});
  if (!user.Succeeded()) std::rethrow_exception(user.result->error);
  throw LoginException("Get user data failed.", nullptr, true, true);
}

Task<void> LoginService::SynchronizeProfiles(Way way, Token cancellation) {
  engine::Log("SynchronizeProfiles start");
  auto& profiles = *manager.ProfileManager;
  const auto isGone = [&](const app::ProfilePtr& profile, const std::exception_ptr& error) {
    if (!kids::IsGone(error)) return false;
    engine::Guarded([&] { profiles.Remove(*profile); });
    return true;
  };
  const auto end = co_await engine::Outcome(profiles.Synchronize(cancellation, isGone));
  if (end.Succeeded()) co_return engine::Log("SynchronizeProfiles complete");
  if (!end.WasCancelled())
    Tell("Authenticate SynchronizeProfiles Error", {{"authentication_action", way.action}});
  std::rethrow_exception(end.result->error);
}

void LoginService::Tell(const char* event, app::IAnalytics::Properties properties) const {
  manager.Analytics->LogEvent(event, properties);
}

// ---------------------------------------------------------------- failures

/// Other apps on this device are logged in with that account, too.
static bool IsRefusal(const std::exception_ptr& error) {
  const auto* answer = engine::FindCause<engine::WebRequestException>(error);
  return answer && (answer->reply.status == 401 || answer->reply.status == 403);
}

void LoginService::TakeBack(const Before& before, const std::exception_ptr& error) {
  auto& controller = *manager.LoginAccessController;
  const std::string failed = controller.LastLoggedInUserId().value_or("");
  manager.Session->Data = before.session;
  manager.Session->Save();
  controller.SetCurrentToken(nullptr);
  controller.LoadSession();
  if (!failed.empty() && failed != before.session.userId() && IsRefusal(error))
    engine::Guarded([&] { controller.RemoveUserFromSharedKeystore(failed); });

  auto& profiles = *manager.ProfileManager;
  if (profiles.Profiles() == before.kids) return;
  profiles.Clear();
  for (auto& kid : before.kids) profiles.Add(kid);
  if (before.current) profiles.SetCurrent(*before.current);
}

namespace {

/// What a server says of an account that it can't make.
std::exception_ptr Explained(const char* way, const std::exception_ptr& error) {
  const auto* failure = engine::FindCause<engine::WebRequestException>(error);
  if (!failure || std::string(way) != "CreateStubUser") return error;
  const auto said = service::WumbaBackendException::In(failure->reply.body);
  return std::make_exception_ptr(
      LoginException(failure->error + "   [" + way + "] " +
                         (said ? "Error #" + std::to_string(said->errorCode) : failure->error),
                     error, true, true));
}

}  // namespace

Task<bool> LoginService::HandleFailedLogin(Way way, std::exception_ptr error, Failures failures) {
  const std::exception_ptr explained = Explained(way.name, error);
  const std::string told = engine::ErrorText(explained);
  engine::LogWarning(Format("LoginService.HandleFailedLogin : {0}  {1}", way.name, told));
  const auto* known = engine::FindCause<LoginException>(explained);
  const auto& device = engine::Device::Present();
  const auto text = [](const char* key) { return engine::TextOf("WumbaFamily", key); };
  const std::string message =
      known && known->ExposeMessageToUser
          ? known->what()
          : Format("{0}   [{1}]\n{2} v{3}\n{4} ({5})", text("generic_error_unexpected_message"),
                   way.name, manager.Settings->wumbaAppName, app::AppInfoUtility::GetVersion(),
                   device.model, device.operatingSystem);
  Tell("Authenticate Error", {{"authentication_action", way.action},
                              {"authentication_source", way.source},
                              {"errorMessage", message},
                              {"innerException", told},
                              {"error_type", told.substr(0, told.find(':'))}});
  const bool mayRetry = known && known->Retryable;
  core::DialogParameters question{.title = text("generic_error_unexpected_title"),
                                  .message = message,
                                  .ok = text(mayRetry ? "retry" : "ok")};
  if (mayRetry) question.cancel = text("cancel");  // a server may be gone for longer
  const bool isAsked = failures == Failures::Shown;
  if (known && known->ExposeMessageToUser)  // it is English, and speaks of what people don't know
    question.message = text(mayRetry ? "generic_error_unexpected_message" : "log_in_again");
  if (isAsked && co_await manager.UserDialogManager->RequestChoice(question) && mayRetry)
    co_return true;
  engine::Log("Login Failed");
  std::rethrow_exception(explained);
}

}  // namespace family::login
