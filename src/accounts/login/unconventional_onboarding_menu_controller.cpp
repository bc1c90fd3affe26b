#include "accounts/login/unconventional_onboarding_menu_controller.h"

#include "accounts/shell/legacy_localization_manager.h"
#include "engine/loop.h"
#include "engine/open_page.h"

namespace accounts::login {

void UnconventionalOnboardingMenuController::Start() {
  Screen()->OnGoToPexaroAccount.Add(this,
                                    &UnconventionalOnboardingMenuController::OnGoToPexaroAccount);
}

engine::Task<void> UnconventionalOnboardingMenuController::WaitForClass() {
  if (std::exchange(isWaiting, true)) co_return;
  const engine::Finally over([this] { isWaiting = false; });
  const auto text = [](const char* key) { return shell::LegacyLocalizationManager::Get(key, {}); };
  if (backendSettings)
    engine::Guarded([this] { engine::OpenPage(backendSettings->host + "/classes"); });
  const auto left =
      userDialog->RequestChoice({.title = text("Pexaro.UnconventionalOnboardingMenu.WaitMessage"),
                                 .ok = text("Pexaro.Cancel"),
                                 .isBusy = true});
  // Once more after that, too: the class may just have been made.
  for (bool isLast = false; !isLast;) {
    isLast = left.Ended();
    const auto groups = co_await engine::Outcome(groupService->GetGroupsInfo(Gone()));
    if (groups.Succeeded() && !groups.Get().empty()) co_return Complete();
    if (!groups.Succeeded())
      engine::LogWarning("Nobody knows the classes. " + engine::ErrorText(groups.result->error));
    co_await engine::FirstOf(left, engine::Delay(delayBetweenLoopIterations));
  }
}

}  // namespace accounts::login
