#include "family/login/wumba_family_login_menu_controller.h"

#include "app/analytics/app_info_utility.h"
#include "engine/input.h"
#include "engine/uri.h"
#include "family/core/internet_gate.h"
#include "family/login/google_browser.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/login/login_service.h"

namespace family::login {
using engine::Task;

// ---------------------------------------------------------------- the whole way

/// Opened by its name, nobody initialises it.
Task<void> WumbaFamilyLoginMenuController::BeginAlone() {
  co_await engine::DelayUnscaled(.3);
  if (!manager) Initialize();
}

void WumbaFamilyLoginMenuController::Initialize() {
  engine::Log("WumbaFamilyLoginMenuController loaded");
  manager = &core::WumbaFamilyManager::Need();
  if (Destination == Actions::SharedLoginOnly) {
    SkipSharedLogin = false;
    SkipWebLogin = true;
  }
  if (SkipSharedLogin && SkipWebLogin)
    throw engine::ArgumentException("Cannot skip shared login and web login!");
  GoToLogin();
}

Task<void> WumbaFamilyLoginMenuController::GoToLogin() {
  co_await engine::NextFrame();  // the way here ends before another one begins
  const bool isKnown = !SkipSharedLogin && co_await RunSharedLogin();
  if (!isKnown && !SkipWebLogin) co_await RunWebLogin();
  const bool isLoggedIn = IsLoggedIn() && (isKnown || !SkipWebLogin);
  engine::Log(isLoggedIn ? "WumbaFamilyLoginMenuController.OnLoginSuccess"
                         : "WumbaFamilyLoginMenuController.OnLoginFailed");
  const Action& callback = isLoggedIn ? OnLoginSuccessCallback : OnLoginFailedCallback;
  if (callback)
    callback();
  else if (!OnLoginSuccessCallback && !OnLoginFailedCallback)
    manager->GoToWumbaFamilyIntro();
}

bool WumbaFamilyLoginMenuController::IsLoggedIn() const {
  const auto& controller = *manager->LoginAccessController;
  return controller.LoggedIn() && !controller.CurrentUserIsStubUser();
}

Task<WumbaFamilyLoginMenuController::Choice> WumbaFamilyLoginMenuController::Ask(
    engine::Node& card) {
  steps->Show(card);
  answer = {};
  return answer;
}

void WumbaFamilyLoginMenuController::Update() {
  const engine::Node* card = steps->Shown();
  if (isInBrowser && steps->SinceShown() > 4) cancel->Switch(true);
  if (!card || !engine::input.Pressed(engine::Key::Back)) return;
  auto* const view = dynamic_cast<AndroidBrowserWithGoogleSignIn*>(
      backend::browser::BrowserUtils::PlatformBrowser.get());
  if (isInBrowser && view)
    view->EscapeKeyPressed();
  else
    Choose(Choice::Back);
}

void WumbaFamilyLoginMenuController::Tell(const char* event,
                                          const app::IAnalytics::Properties& properties) const {
  manager->Analytics->LogEvent(event, properties);
}

// ---------------------------------------------------------------- accounts that this device knows

Task<bool> WumbaFamilyLoginMenuController::RunSharedLogin() {
  co_await frame::ScreenOrientationUtility::AllowAny();
  Tell("Reach SharedLogin Screen");
  auto& controller = *manager->LoginAccessController;
  const auto accounts =
      controller
          .GetUsersFromSharedKeystore(true, true,
                                      engine::ToText(manager->BackendSettings().Environment()))
          .users;
  for (auto& user : accounts) {
    if (IsLoggedIn() && user.uuid == controller.LastLoggedInUserId()) continue;
    account->text = user.username;
    if (co_await Ask(*known) == Choice::Back) {
      Tell("Shared Authentication Skip Account");
      continue;
    }
    Tell("Shared Authentication Continue");
    if (!co_await manager->LoginService->LoginWithSharedLoginUserResult(user)) co_return true;
  }
  Tell("Shared Authentication Complete Without Logging In");
  co_return false;
}

// ---------------------------------------------------------------- the browser

Task<void> WumbaFamilyLoginMenuController::RunWebLogin() {
  Tell("Reach Login Screen");
  std::optional<Choice> way;
  if (Destination == Actions::Login) way = Choice::LogIn;
  if (Destination == Actions::Signup) way = Choice::SignUp;
  while (true) {
    if (!way) {
      way = co_await Ask(*choices);
      Tell("Authentication Popup Choice", {{"choice:", *way}});
      if (way == Choice::Back) {
        way = co_await Ask(*benefits);
        Tell("Authentication Benefits Popup Choice", {{"choice:", *way}});
      }
      if (way == Choice::Back) co_return;
    }
    const Choice end = co_await OpenBrowser(way == Choice::SignUp);
    if (end == Choice::LogIn) co_return;
    if (end == Choice::Back || co_await Ask(*failed) == Choice::Back) way.reset();
  }
}

Task<WumbaFamilyLoginMenuController::Choice> WumbaFamilyLoginMenuController::OpenBrowser(
    bool isNew) {
  const app::IAnalytics::Properties action{
      {"authentication_action", isNew ? "Create Account" : "Log In"}};
  Tell("Authenticate Popup Choice", action);
  if (!manager->IsInternetReachable()) {
    Tell("Authenticate No Connection Error");
    co_await manager->InternetGate->ShowNoConnectionPopup({}, true);
    if (!manager->IsInternetReachable()) co_return Choice::Back;
  }
  const auto cancelling = Ask(*browser);
  cancel->Switch(false);
  isInBrowser = true;
  const engine::Finally back([this] { isInBrowser = false; });
  co_await engine::DelayUnscaled(.7);  // until people have read what comes
  manager->BackendSettings().oauthSettings->authorizationEndpoint = PageAddress(isNew);
  engine::CancellationSource givenUp({Gone()});
  const auto login = manager->LoginAccessController->Login(givenUp);
  co_await engine::Until([&] { return login.Ended() || cancelling.Ended(); });
  login.Ignore();
  if (!login.Ended()) {
    givenUp.Cancel();
    co_return Choice::Back;
  }
  if (!login.Succeeded() || !login.Get()) {
    Tell("Authenticate Error", action);
    co_return Choice::Continue;
  }
  isInBrowser = false;
  cancel->Switch(false);
  const auto end =
      co_await engine::Outcome(manager->LoginService->LoginWithBrowserToken(*login.Get()));
  co_return end.Succeeded() ? Choice::LogIn : Choice::Back;  // people were told why
}

std::string WumbaFamilyLoginMenuController::PageAddress(bool isNew) const {
  const auto& settings = manager->BackendSettings();
  const auto& session = manager->Session->Data;
  std::string address = isNew ? settings.signupEndPoint : settings.loginEndPoint;
  const auto add = [&](const std::string& name, const std::string& value) {
    address += "&" + name + "=" + engine::EscapeUri(value);
  };
  add("appName", manager->Settings->wumbaAppName);
  add("appVersion", app::AppInfoUtility::GetVersion());
  const std::string& locale = engine::GetTexts().Selected();
  if (locale != "en") add("lang", locale);
  if (!isNew && address.find("&prompt=login") == address.npos) add("prompt", "login");
  if (session.IsStubUser() && session.token) {
    add("stubUser", "true");
    add("stubUserId", *session.userId());
    add("stubUserToken", session.token->access_token);
  }
  return address;
}

}  // namespace family::login
