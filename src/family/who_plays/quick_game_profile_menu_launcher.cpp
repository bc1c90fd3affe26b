#include "family/who_plays/quick_game_profile_menu_launcher.h"

#include "engine/application.h"
#include "engine/scene.h"
#include "family/kids/synchronizer_defaults.h"

namespace family::who_plays {

void QuickGameProfileMenuLauncher::Start() {
  manager = &node.Need<core::WumbaFamilyManager>();
  engine::application.onPause.Add(this, &QuickGameProfileMenuLauncher::OnApplicationPaused);
}

bool QuickGameProfileMenuLauncher::IsCurrentSceneUnaffected() const {
  const auto& ownScenes = kids::WumbaFamilySynchronizerDefaults::OnApplicationResumedBlacklist;
  const auto& told = manager->Settings->quickMenuLauncherUnaffectedScenes;
  return std::ranges::any_of(engine::Scene::All(), [&](const engine::Scene* scene) {
    return std::ranges::count(told, scene->Name()) || std::ranges::count(ownScenes, scene->Name());
  });
}

void QuickGameProfileMenuLauncher::OnApplicationPaused(bool applicationPaused) {
  if (!applicationPaused) AskWhoPlays();
}

void QuickGameProfileMenuLauncher::AskWhoPlays() {
  if (manager->Settings->quickGameProfileOnFocusEnabled && !IsCurrentSceneUnaffected() &&
      manager->ProfileManager->Count() > 1)
    manager->GoToQuickGameMenu();
}

}  // namespace family::who_plays
