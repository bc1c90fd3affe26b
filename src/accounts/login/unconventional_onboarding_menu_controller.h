// A grown-up without a class makes one in the browser, and is let in as soon as there is one.
#pragma once

#include "accounts/login/grown_up_steps.h"
#include "accounts/login/screen_controller.h"
#include "accounts/server/backend_settings.h"
#include "accounts/shell/choice_dialog.h"
#include "backend/userbackend/services.h"

namespace accounts::login {

class UnconventionalOnboardingMenuController
    : public ScreenControllerOf<UnconventionalOnboardingMenuView> {
 public:
  float delayBetweenLoopIterations = 4;  // seconds

  void Start() override;

 private:
  void OnGoToPexaroAccount() { WaitForClass(); }
  engine::Task<void> WaitForClass();

  engine::InjectOptional<server::BackendSettings> backendSettings;
  engine::Inject<shell::UserDialogManager> userDialog;
  engine::Inject<backend::userbackend::IGroupService> groupService;
  bool isWaiting = false;
};

}  // namespace accounts::login
