#include "family/frame/launch_controller.h"

#include "app/analytics/app_info_utility.h"
#include "app/build_env.h"
#include "app/patience.h"
#include "backend/publisher_oauth/oauth_exception.h"
#include "engine/application.h"
#include "engine/cause.h"
#include "engine/scene.h"
#include "family/frame/missing_device_secret_patch.h"
#include "family/login/first_account.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/service/requests.h"

namespace family::frame {
using app::AppInfoUtility;
using engine::Task;
using engine::TextOf;
using login::KnownUsers;

namespace {

/// The splash comes, a cover closes and opens: all that takes its time, too.
constexpr double patience = app::longestWait - 2;

bool IsRefusal(const std::exception_ptr& error) {
  const auto* failure = engine::FindCause<backend::publisher_oauth::OAuthException>(error);
  return failure && failure->wasRefused;
}

/// What nobody expected keeps nobody from playing.
bool GoesOn(const Task<bool>& state) {
  if (state.Succeeded()) return state.Get();
  engine::LogException(state.result->error);
  return true;
}

Task<void> Refresh(core::WumbaFamilyManager& manager) {
  co_await manager.LoginAccessController->RefreshSession({});
}

Task<void> Logout(core::WumbaFamilyManager& manager) {
  co_await manager.LoginAccessController->Logout({}, true, true);
}

Task<void> Synchronize(core::WumbaFamilyManager& manager, engine::Token cancellation) {
  co_await manager.ProfileManager->Synchronize(cancellation);
}

}  // namespace

// ---------------------------------------------------------------- its states

void WumbaFamilyLaunchController::Launch(Rainbow& seen) {
  splash = seen;
  splash->node.Need<engine::Animator>().SetTrigger("Play");
  LaunchFromState(State::Initialize);
}

Task<void> WumbaFamilyLaunchController::LaunchFromState(State state) {
  BeginAsking();
  const auto reaches = [state](State next) {
    if (next >= state) engine::Log("RunState -> " + engine::ToText(next));
    return next >= state;
  };
  if (reaches(State::Initialize)) co_await Initialize();
  if (reaches(State::ApplyPatchesAndFixes))
    co_await Ask([this] { return MissingDeviceSecretPatch::Patch(*manager, waits); });
  if (reaches(State::VerifyLogin) && !GoesOn(co_await Outcome(VerifyLogin()))) co_return;
  if (reaches(State::VerifySession) && !GoesOn(co_await Outcome(VerifySession()))) co_return;
  if (reaches(State::ReadyToLaunchApp)) co_await ReadyToLaunchApp();
}

Task<void> WumbaFamilyLaunchController::Initialize() {
  while (true) {
    const auto initialized = co_await Outcome(manager->Initialize());
    if (initialized.Succeeded()) break;
    engine::LogException(initialized.result->error);
    co_await Tell("generic_error_unexpected_message", "retry");
  }
  co_await ScreenOrientationUtility::ForcePortrait();
}

Task<bool> WumbaFamilyLaunchController::VerifyLogin() {
  auto& access = *manager->LoginAccessController;
  if (app::isDevelopmentBuild &&
      AppInfoUtility::IsLaunchParameterPresent("deleteSharedLoginData")) {
    access.ClearSharedKeystore();
    co_await manager->UserDialogManager->RequestAlert(
        "Shared Login Data has been cleared. App restart required.", "ok");
    engine::application.Quit();
    co_return false;
  }
  const auto known = KnownUsers(*manager);
  const auto asked = AppInfoUtility::ExtractLaunchParameter("userId");
  if (asked && co_await FollowDeepLink(known, *asked)) co_return true;
  if (!access.LoggedIn()) {
    if (known.users.empty()) {
      co_await LoadOrCreateStubUser();
      co_return true;
    }
    engine::Log("Not logged in, but non stub user(s) was found in storage, redirecting to login");
    engine::Log(engine::Format("Users found: {0}", known.users.size()));
    co_await GoToLogin([this] { BeginWithStubUser(); });
    co_return false;
  }
  if (!manager->Session->Data.IsStubUser() || known.users.empty()) co_return true;
  const auto same =
      std::ranges::find(known.users, access.CurrentUserID(), &login::SharedLoginUser::uuid);
  if (same != known.users.end()) {
    co_await LoginWithStubUserFromSharedLogin(*same);
  } else if (!asked) {
    co_await GoToLogin([this] { LaunchFromState(State::VerifySession); });
    co_return false;
  }
  co_return true;
}

Task<bool> WumbaFamilyLaunchController::VerifySession() {
  const auto& access = *manager->LoginAccessController;
  if (!access.LoggedIn() || !access.SessionExpired()) co_return true;
  engine::Log("Session says it is expired");
  if (!manager->IsInternetReachable()) co_return true;
  engine::Log("Attempting session refresh");
  // Nobody breaks off a renewal: its answer may count, whenever it comes.
  const auto error = co_await Ask([this] { return Refresh(*manager); });
  if (!IsRefusal(error)) co_return true;
  // Nothing but this account leads to its children. They play on without the server.
  if (access.CurrentUserIsStubUser() && manager->ProfileManager->Count()) co_return true;
  const bool hadChildren = manager->ProfileManager->Count();
  co_await Ask([this] { return Logout(*manager); });
  if (hadChildren) co_await Tell("log_in_again", "ok");  // they come back with their account
  if (KnownUsers(*manager).users.empty())
    co_await BeginWithStubUser();
  else
    co_await GoToLogin([this] { BeginWithStubUser(); });
  co_return false;
}

Task<void> WumbaFamilyLaunchController::ReadyToLaunchApp() {
  co_await WaitSplashscreenCompleted();
  if (!manager->ProfileManager->Count() && manager->LoginAccessController->LoggedIn())
    co_return void(co_await manager->GoToOnboarding()->opened);
  manager->Session->Data.sessionCount++;
  manager->Session->Save();
  manager->GoToGameOrAppsHub(TimeLeft());
}

// ---------------------------------------------------------------- who is logged in

/// True if that user is logged in now.
Task<bool> WumbaFamilyLaunchController::FollowDeepLink(login::SharedLoginUsersList known,
                                                       std::string uuid) {
  const auto& access = *manager->LoginAccessController;
  const bool isStubUser = access.CurrentUserIsStubUser(), isOther = access.CurrentUserID() != uuid;
  const bool wasLoggedIn = access.LoggedIn();
  if (wasLoggedIn && (isStubUser || isOther)) {
    engine::Log(engine::Format(
        "Deeplink with userId detected, but cannot switch user/profile because app is already "
        "linked to a: stub user {0}, different user {1}",
        isStubUser, isOther));
    co_return false;
  }
  const auto profileId = AppInfoUtility::ExtractLaunchParameter("referrerProfile").value_or("");
  const auto error = co_await LoginWithDeeplinkUser(known, uuid, profileId);
  if (!error) co_return access.LoggedIn();  // not if this device doesn't know that user
  if (!wasLoggedIn) co_await Tell("cloudstorage_mandatory_synchronization_failed", "ok");
  co_return false;
}

Task<std::exception_ptr> WumbaFamilyLaunchController::LoginWithDeeplinkUser(
    login::SharedLoginUsersList known, std::string uuid, std::string profileId) {
  engine::Log("LoginWithDeeplinkUser launched with userId " + uuid + " and profileId " + profileId);
  if (!manager->LoginAccessController->LoggedIn()) {
    auto users = known.stubUsers;
    users.insert(users.end(), known.users.begin(), known.users.end());
    const auto user = std::ranges::find(users, uuid, &login::SharedLoginUser::uuid);
    if (user == users.end())
      engine::LogWarning("The deep link's user isn't known on this device");
    else
      co_await LoginWithStubUserFromSharedLogin(*user);
  }
  // Whom this device doesn't know, or the server refuses, may begin as without a link.
  if (!manager->LoginAccessController->LoggedIn() && TimeLeft() > 0) co_return nullptr;
  const auto synchronize = [this] { return Synchronize(*manager, waits); };
  if (const auto error = co_await Ask(synchronize)) co_return error;
  auto& profiles = *manager->ProfileManager;
  const auto profile = profiles.Get(profileId), current = profiles.Current();
  if (!profile || (current && *current == *profile)) co_return nullptr;
  profiles.SetCurrent(*profile);
  co_return co_await Ask(synchronize);
}

Task<void> WumbaFamilyLaunchController::LoginWithStubUserFromSharedLogin(
    login::SharedLoginUser user) {
  co_await Ask(
      [=, this] { return login::LoginWithStubUserFromSharedLogin(*manager, user, waits); });
}

/// Without a network there is none: then the game begins without an account.
Task<void> WumbaFamilyLaunchController::LoadOrCreateStubUser() {
  co_await Ask([this] { return login::LoadOrCreateStubUser(*manager, waits); });
}

Task<void> WumbaFamilyLaunchController::BeginWithStubUser() {
  BeginAsking();
  co_await LoadOrCreateStubUser();
  co_await ReadyToLaunchApp();
}

void WumbaFamilyLaunchController::BeginAsking() {
  end = engine::loop.unscaledTime + patience;
  waits = engine::CancellationSource();
}

Task<std::exception_ptr> WumbaFamilyLaunchController::Ask(Request request) {
  static const auto late =
      std::make_exception_ptr(engine::InvalidOperationException("No server answers in time"));
  if (TimeLeft() <= 0) co_return late;
  const auto answer = request();
  co_await app::AwaitServer(answer, service::HasAnswered(), TimeLeft());
  if (answer.Succeeded()) co_return nullptr;
  answer.Ignore();
  const auto error = answer.Ended() ? answer.result->error : late;
  engine::LogWarning(engine::ErrorText(error));
  if (!IsRefusal(error)) {
    end = 0;
    waits.Cancel();
  }
  co_return error;
}

// ---------------------------------------------------------------- screens

Task<void> WumbaFamilyLaunchController::GoToLogin(std::function<void()> onLoginFailedOrSkipped) {
  co_await WaitSplashscreenCompleted();
  manager->GoToWumbaFamilyLoginMenu(
      core::WumbaFamilyManager::Actions::SharedLoginOnly, false, true,
      [this] { LaunchFromState(State::VerifySession); }, onLoginFailedOrSkipped);
}

Task<bool> WumbaFamilyLaunchController::Tell(std::string message, std::string button) {
  return manager->UserDialogManager->RequestAlert(
      TextOf("WumbaFamily", "generic_error_unexpected_title"), TextOf("WumbaFamily", message),
      TextOf("WumbaFamily", button));
}

Task<void> WumbaFamilyLaunchController::WaitSplashscreenCompleted() {
  co_await engine::Until([this] { return !splash || splash->shown >= 1; });
}

}  // namespace family::frame
