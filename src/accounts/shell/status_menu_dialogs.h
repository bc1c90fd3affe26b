// Asks before the menu of the account leads out of the game.
#pragma once

#include "accounts/server/backend_settings.h"
#include "accounts/shell/choice_dialog.h"
#include "app/analytics/analytics.h"
#include "engine/component.h"

namespace accounts::shell {

class StatusMenuDialogs : public engine::Component {
 public:
  void ManageClasses() {
    OpenPage("ManageClasses", "Open Class Management", backendSettings->host + "/classes");
  }
  void ManageAccount() {
    OpenPage("ManageAccount", "Open Account Management", backendSettings->host + "/users/edit");
  }
  void OpenGuide() { OpenPage("Guide", "Open Teacher Guide", teacherWeb->teacherGuide); }
  void Quit() { AskToQuit(); }

 private:
  engine::Task<void> OpenPage(std::string name, std::string event, std::string address);
  engine::Task<void> AskToQuit();
  void Log(const std::string& event) {
    if (analytics) analytics->LogEvent(event);
  }

  engine::Inject<UserDialogManager> userDialog;
  // Only where there is a server.
  engine::InjectOptional<server::BackendSettings> backendSettings;
  engine::InjectOptional<server::TeacherWeb::Settings> teacherWeb;
  engine::InjectOptional<app::IAnalytics> analytics;
};

}  // namespace accounts::shell
