#include "family/login/wumba_account_management_view_controller.h"

#include "app/look/dialogs.h"
#include "backend/browser/browser.h"
#include "engine/application.h"
#include "engine/web_request.h"
#include "family/login/login_service.h"
#include "family/login/logout.h"
#include "family/service/wumba_family_service.h"

namespace family::login {
using engine::Task;
using engine::TextOf;

void WumbaAccountManagementViewController::Initialize(int numberOfRegisteredProfiles) {
  isOffered = (manager.Settings->logoutEnabled || CanDeleteAccount()) &&
              numberOfRegisteredProfiles > 0 && !manager.Session->Data.IsStubUser();
  node.Switch(isOffered && !email.empty());
  if (isOffered && email.empty()) Offer();
}

bool WumbaAccountManagementViewController::CanDeleteAccount() const {
  return manager.Settings->deleteAccountEnabled &&
         !manager.BackendSettings().deleteAccountEndpoint.empty();
}

Task<void> WumbaAccountManagementViewController::Offer() {
  email = co_await NameOfAccount(manager);
  node.Switch(isOffered && !email.empty());
}

Task<void> WumbaAccountManagementViewController::Open() {
  if (std::exchange(isBusy, true)) co_return;
  const engine::Finally done([this] { isBusy = false; });
  const auto say = [](const char* key) { return TextOf("Parents", key); };
  app::look::Question question{.title = say("account"), .message = email, .isClosable = true};
  std::vector<Task<void> (WumbaAccountManagementViewController::*)()> ways;
  if (manager.Settings->logoutEnabled) {
    question.answers.push_back({TextOf("WumbaFamily", "logout")});
    ways.push_back(&WumbaAccountManagementViewController::Logout);
  }
  if (CanDeleteAccount()) {
    question.answers.push_back({say("DeleteAccount"), &app::look::dangerButton});
    ways.push_back(&WumbaAccountManagementViewController::DeleteAccount);
  }
  const int chosen = co_await app::look::OpenDialog(node.Home(), question).answer;
  if (chosen != app::look::Dialog::closed) co_await (this->*ways[chosen])();
}

/// On a page of the publisher. Whoever comes back begins anew.
Task<void> WumbaAccountManagementViewController::DeleteAccount() {
  backend::browser::BrowserUtils::PlatformBrowser->OpenURL(
      manager.BackendSettings().deleteAccountEndpoint, false, false);
  engine::application.Quit();
  co_return;
}

Task<void> WumbaAccountManagementViewController::OnBrowserClosed() {
  try {
    co_await manager.Service->GetEmail();
    co_return;
  } catch (const engine::WebRequestException& failure) {
    if (failure.reply.status != 401) throw;  // whoever can't be asked has said nothing
  }
  engine::Log("WumbaAccountManagementViewController account was deleted");
  co_await LogoutWithSpinner(manager, Gone(), true);
}

Task<void> WumbaAccountManagementViewController::Logout() {
  co_await LogoutWithUserDialog(manager, email, 1, true, Gone());
  co_await AfterLogout();
}

Task<void> WumbaAccountManagementViewController::AfterLogout() {
  while (!manager.IsInternetReachable()) {
    const auto isRetried = manager.UserDialogManager->RequestChoice(
        {.title = TextOf("WumbaFamily", "not_connected_to_internet"),
         .message = TextOf("WumbaFamily", "verify_internet_connection"),
         .ok = TextOf("WumbaFamily", "retry"),
         .cancel = TextOf("WumbaFamily", "quit_app")});
    if (!co_await isRetried) co_return engine::application.Quit();
  }
  const auto created = co_await engine::Outcome(manager.LoginService->CreateStubUser(Gone()));
  if (!created.Succeeded()) co_return manager.GoToWumbaFamilyIntro();
  auto* const family = &manager;
  const auto play = [family] {
    if (family->ProfileManager->Count())
      family->GoToGame(true);
    else  // whoever doesn't make a child now must have somewhere to go back to
      family->GoToOnboarding();
  };
  manager.GoToWumbaFamilyLoginMenu(LoginScreenLaunchData::Actions::ChooseSignupLoginOrSkip, false,
                                   false, play, [family] { family->GoToWumbaFamilyIntro(); });
}

}  // namespace family::login
