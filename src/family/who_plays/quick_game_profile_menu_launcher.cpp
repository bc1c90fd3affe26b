#include "family/who_plays/quick_game_profile_menu_launcher.h"

#include "app/analytics/app_info_utility.h"
#include "engine/application.h"
#include "engine/scene.h"
#include "family/kids/synchronizer_defaults.h"

namespace family::who_plays {

void QuickGameProfileMenuLauncher::Start() {
  manager = &node.Need<core::WumbaFamilyManager>();
  engine::application.onPause.Add(this, &QuickGameProfileMenuLauncher::OnApplicationPaused);
  manager->onGameBegun.Add(this, &QuickGameProfileMenuLauncher::OnGameBegun);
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

/// Another app may have told who plays.
void QuickGameProfileMenuLauncher::OnGameBegun() {
  const auto playing = manager->ProfileManager->Current();
  const auto told = app::AppInfoUtility::ExtractLaunchParameter("referrerProfile");
  if (!playing || told != playing->Id()) AskWhoPlays();
}

void QuickGameProfileMenuLauncher::AskWhoPlays() {
  if (manager->Settings->quickGameProfileOnFocusEnabled && !IsCurrentSceneUnaffected() &&
      manager->ProfileManager->Count() > 1)
    manager->GoToQuickGameMenu();
}

}  // namespace family::who_plays
