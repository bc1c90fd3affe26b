// Asks before the menu of the account leads out of the game.
#pragma once

#include "accounts/server/backend_settings.h"
#include "accounts/shell/choice_dialog.h"
#include "app/analytics/analytics.h"
#include "app/look/modal.h"
#include "app/storage/data_storage_manager.h"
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
  engine::Inject<app::storage::IDataStorageManager> dataStorageManager;
  // Only where there is a server.
  engine::InjectOptional<server::BackendSettings> backendSettings;
  engine::InjectOptional<server::TeacherWeb::Settings> teacherWeb;
  engine::InjectOptional<app::IAnalytics> analytics;
};

/// On a screen from which nothing leads back, the back key asks whether to quit.
class QuitKey : public app::SceneContextMonoLoader {
 public:
  void Update() override;

 private:
  engine::InjectOptional<app::ITransitioner> cover;
};
app::look::WayBack& AddQuitKey(engine::Scene& scene);

}  // namespace accounts::shell
