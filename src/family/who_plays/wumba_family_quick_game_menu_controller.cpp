#include "family/who_plays/wumba_family_quick_game_menu_controller.h"

#include "engine/input.h"
#include "engine/scene.h"
#include "menus/table/multiplication_table_return_button.h"

namespace family::who_plays {
using engine::Task;

void WumbaFamilyQuickGameMenuController::Start() {
  if (const auto playing = core::WumbaFamilyManager::Need().ProfileManager->Current())
    current = playing->Id();
  profiles->OnProfileLaunched.Add(this, &WumbaFamilyQuickGameMenuController::OnProfileLaunched);
  profiles->Refresh();
  using menus::table::MultiplicationTableReturnButton;
  for (auto* way : engine::Scene::FindAll<app::SceneContextMonoLoader>()) waysBack.push_back(*way);
  for (auto* way : engine::Scene::FindAll<MultiplicationTableReturnButton>())
    waysBack.push_back(*way);
  group->alpha = 0;
  engine::Tween::Value(*this, group->alpha, 1, .16f).Unscaled();
  steps->Show(*step);
}

void WumbaFamilyQuickGameMenuController::OnDestroy() {
  for (auto& way : waysBack)
    if (way) way->SetEnabled(true);
}

void WumbaFamilyQuickGameMenuController::Update() {
  if (IsEscaped()) GoOn();
}

/// Screens switch theirs on again in each frame.
void WumbaFamilyQuickGameMenuController::LateUpdate() {
  for (auto& way : waysBack)
    if (way) way->SetEnabled(false);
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
  co_await engine::Until([] {
    return !engine::input.Held(engine::Key::Back) && !engine::input.Released(engine::Key::Back);
  });
  node.Home().Close();
}

}  // namespace family::who_plays
