#include "family/who_plays/wumba_family_quick_game_menu_controller.h"

#include "engine/scene.h"

namespace family::who_plays {
using engine::Task;

void WumbaFamilyQuickGameMenuController::Start() {
  if (const auto playing = core::WumbaFamilyManager::Need().ProfileManager->Current())
    current = playing->Id();
  profiles->OnProfileLaunched.Add(this, &WumbaFamilyQuickGameMenuController::OnProfileLaunched);
  profiles->Refresh();
  group->alpha = 0;
  engine::Tween::Value(*this, group->alpha, 1, .16f).Unscaled();
  steps->Show(*step);
}

void WumbaFamilyQuickGameMenuController::Update() {
  if (IsEscaped()) GoOn();
}

void WumbaFamilyQuickGameMenuController::GoOn() {
  const auto playing = core::WumbaFamilyManager::Need().ProfileManager->Current();
  profiles->Launch(playing ? playing->Id() : hero.id);
}

Task<void> WumbaFamilyQuickGameMenuController::Leave(app::ProfilePtr profile) {
  group->isInteractable = false;
  if (hero.id != profile->Id()) {  // steps forward first
    hero = kids::ToKid(*profile);
    title->text = hero.name;
    steps->Show(*step);
    co_await engine::DelayUnscaled(.55);
  }
  if (hero.id != current) {
    const auto left = co_await Outcome(core::WumbaFamilyManager::Need().GoToGame(true));
    if (left.Succeeded()) co_return;  // otherwise the old game is still there
  }
  co_await GoBackToGame();
}

Task<void> WumbaFamilyQuickGameMenuController::GoBackToGame() {
  co_await engine::Tween::Value(*this, group->alpha, 0, .18f)
      .Eases(engine::Ease::InQuad)
      .Unscaled();
  node.Home().Close();
}

}  // namespace family::who_plays
