#include "family/who_plays/wumba_family_profile_menu_controller.h"

#include "app/look/modal.h"

namespace family::who_plays {
using engine::Task;

void WumbaFamilyProfileMenuController::Start() {
  profiles->OnProfileLaunched.Add(this, &WumbaFamilyProfileMenuController::OnProfileLaunched);
  LaunchProfileMenu();
}

Task<void> WumbaFamilyProfileMenuController::ManageAccount() {
  if (co_await profiles->PassGate()) co_await profiles->WaitFor(account->Open());
}

Task<void> WumbaFamilyProfileMenuController::LogIn() {
  if (!co_await profiles->PassGate()) co_return;
  auto& family = manager;  // this screen is gone by then
  const auto succeeded = [&family] {
    engine::Log("WumbaFamilyProfileMenuController.OnLoginSuccess");
    family.GoToProfileMenu();
  };
  const auto skipped = [&family] {
    engine::Log("WumbaFamilyProfileMenuController.OnLoginSkipped");
    family.GoToIslandsOverview();
  };
  manager
      .GoToWumbaFamilyLoginMenu(core::WumbaFamilyManager::Actions::ChooseSignupLoginOrSkip, false,
                                false, succeeded, skipped)
      .Ignore();
}

Task<void> WumbaFamilyProfileMenuController::LaunchProfileMenu() {
  manager.Analytics->LogEvent("Reach Profile Screen");
  engine::Log("LaunchProfileMenu");
  co_await frame::ScreenOrientationUtility::AllowAny();
  co_await profiles->Refresh();
  account->Initialize(int(profiles->Kids().size()));
}

void WumbaFamilyProfileMenuController::Update() {
  if (engine::input.Pressed(engine::Key::Back) && app::look::Modal::AllOn().empty() &&
      !profiles->IsWaiting())
    GoBackToGame();
}

Task<void> WumbaFamilyProfileMenuController::Leave() {
  co_await engine::DelayUnscaled(.6);  // whoever was chosen is glad
  GoBackToGame();
}

}  // namespace family::who_plays
