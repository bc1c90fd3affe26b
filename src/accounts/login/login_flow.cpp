#include "accounts/login/login_flow.h"

#include "accounts/login/login_dialogs.h"
#include "accounts/shell/legacy_localization_manager.h"
#include "engine/loop.h"

namespace accounts::login {
using engine::Task;

Task<bool> LoginFlow::CheckOrRefreshSession() {
  if (loginRefresh->IsUnanswered()) co_return true;  // the next screen asks again
  spinnerView->SetVisible(true, this);
  const bool isValid = co_await loginRefresh->CheckOrRefresh(Gone());
  if (loginRefresh->TakeRefusal() || (!isValid && loginAccess->LoggedIn()))
    TellOfRefusal(*userDialog, Gone());
  co_return isValid;
}

Task<void> LoginFlow::HideSpinner() {
  spinnerView->SetVisible(false, this);
  co_await engine::Delay(.2);
}

Task<UserPtr> LoginFlow::Login() {
  if (loginAccessMode->IsOffline()) {  // there is no browser to go to
    spinnerView->SetVisible(true, this);
    return loginAccess->Login(Gone());
  }
  return LoginWithUserDialog(*loginAccess, *userDialog, false, Gone());
}

Task<bool> LoginFlow::ShowError(std::exception_ptr error) {
  return DisplayLoginAccessErrorMessage(
      *userDialog, shell::LegacyLocalizationManager::Get("Pexaro.Login.LogIn", {}),
      std::move(error), false, Gone());
}

}  // namespace accounts::login
