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
  const auto shared = co_await engine::Outcome(RunSharedLogin());
  if (!shared.Succeeded()) engine::LogException(shared.result->error);
  const bool isKnown = shared.Succeeded() && shared.Get();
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

Task<WumbaFamilyLoginMenuController::Choice> WumbaFamilyLoginMenuController::AskForWay(
    engine::Node& card, std::string event, std::string signUp) {
  const Choice way = co_await Ask(card);
  const std::string told = way == Choice::LogIn ? "Login" : way == Choice::SignUp ? signUp : "Skip";
  Tell(event, {{"choice:", told}});
  co_return way;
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

void WumbaFamilyLoginMenuController::Tell(const std::string& event,
                                          const app::IAnalytics::Properties& properties) const {
  manager->Analytics->LogEvent(event, properties);
}

// ---------------------------------------------------------------- accounts that this device knows

Task<bool> WumbaFamilyLoginMenuController::RunSharedLogin() {
  if (SkipSharedLogin) co_return false;
  co_await frame::ScreenOrientationUtility::AllowAny();
  Tell("Reach SharedLogin Screen");
  auto& controller = *manager->LoginAccessController;
  const auto accounts =
      controller
          .GetUsersFromSharedKeystore(true, true,
                                      engine::ToText(manager->BackendSettings().Environment()))
          .users;
  bool isOffered = false;
  for (auto& user : accounts) {
    if (IsLoggedIn() && user.uuid == controller.LastLoggedInUserId()) continue;
    if (!std::exchange(isOffered, true)) Tell("Reach Shared Login");
    account->text = user.username;
    if (co_await Ask(*known) == Choice::Back) {
      Tell("Shared Authentication Skip Account");
      continue;
    }
    Tell("Shared Authentication Continue");
    if (!co_await manager->LoginService->LoginWithSharedLoginUserResult(user)) co_return true;
  }
  if (isOffered) Tell("Shared Authentication Complete Without Logging In");
  co_return false;
}

// ---------------------------------------------------------------- the browser

Task<void> WumbaFamilyLoginMenuController::RunWebLogin() {
  Tell("Reach Login Screen");
  std::optional<Choice> way;
  if (Destination == Actions::Login) way = Choice::LogIn;
  if (Destination == Actions::Signup) way = Choice::SignUp;
  using Screen = frame::ScreenOrientationUtility;
  while (true) {
    co_await (way ? Screen::ForcePortrait() : Screen::AllowAny());
    if (!way) way = co_await AskForWay(*choices, "Authentication Popup Choice", "Signup");
    if (way == Choice::Back)
      way = co_await AskForWay(*benefits, "Authentication Benefits Popup Choice", "SignUp");
    if (way == Choice::Back) co_return;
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
