// Asks before the menu of the account leads out of the game.
#pragma once

#include "accounts/server/backend_settings.h"
#include "accounts/shell/choice_dialog.h"
#include "app/analytics/analytics.h"
#include "engine/component.h"

namespace accounts::shell {

class StatusMenuDialogs : public engine::Component {
 public:
  void ManageClasses() { OpenPage("ManageClasses", "Open Class Management", "/classes"); }
  void ManageAccount() { OpenPage("ManageAccount", "Open Account Management", "/users/edit"); }
  void Quit() { AskToQuit(); }

 private:
  /// On the web site of the accounts.
  engine::Task<void> OpenPage(std::string name, std::string event, std::string path);
  engine::Task<void> AskToQuit();
  void Log(const std::string& event) {
    if (analytics) analytics->LogEvent(event);
  }

  engine::Inject<UserDialogManager> userDialog;
  engine::InjectOptional<server::BackendSettings> backendSettings;
  engine::InjectOptional<app::IAnalytics> analytics;
};

}  // namespace accounts::shell
