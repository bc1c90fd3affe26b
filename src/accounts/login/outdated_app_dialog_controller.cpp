#include "accounts/login/outdated_app_dialog_controller.h"

#include "backend/browser/browser.h"

namespace accounts::login {

engine::Task<void> OutdatedAppDialogController::DisplayDialog() {
  const auto text = [](const char* key, std::vector<engine::FormatValue> arguments = {}) {
    return engine::TextOf("Login", key, arguments);
  };
  const std::string catalog = teacherWeb ? teacherWeb->appCatalog : "";
  shell::Choice choice{
      .title = text("OutdatedTitle"),
      .message = text("OutdatedMessage", {appVersionManager->MinimalVersion().ToString()}),
      .ok = engine::TextOf("Accounts", "Close")};
  if (!catalog.empty()) choice.cancel = std::exchange(choice.ok, text("GetNewVersion"));
  if (!co_await userDialog->RequestChoice(choice) || catalog.empty()) co_return;
  if (!co_await teacherAccess->RequestAccess(Gone())) co_return;
  teacherMode->SetActive(true);
  backend::browser::BrowserUtils::PlatformBrowser->OpenURL(catalog, false, false);
}

}  // namespace accounts::login
