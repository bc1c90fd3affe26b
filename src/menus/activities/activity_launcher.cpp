#include "menus/activities/activity_launcher.h"

#include "app/scene_context_mono_loader.h"
#include "core/activities/activity_controller.h"

namespace menus::activities {

void ActivityLauncher::OnActivityActioned(core::Activity& activity) {
  parameterView->Show(activity);
  parameterView->onLaunch.Clear();
  parameterView->onLaunch.Add(this, [this, name = activity.GetScene().sceneName] {
    parameterView->onLaunch.Clear();
    LaunchActivity(name);
  });
}

/// One round. However it ends, this menu opens again.
engine::Task<void> ActivityLauncher::LaunchActivity(std::string sceneName) {
  co_await engine::OutliveScene();
  using enum app::LoadSceneRelationship;
  using Leave = app::SceneContextMonoLoader;
  const std::string menu = node.Home().Name();
  const auto leave =
      std::make_shared<Leave::Settings>(Leave::Settings{.transitionEnabled = true,
                                                        .loadOnEvent = Leave::LoadEvent::Escape,
                                                        .sceneToLoad = {menu},
                                                        .relationship = Sibling});
  const auto game = co_await sceneLoader->LoadSceneAsync(
      sceneName, engine::LoadMode::Single, Sibling,
      [leave](engine::Container& container) { container.Bind(leave); });
  co_await game->Context()->container.Need<core::IActivityController>().PlaySession();
  if (!engine::Scene::IsLoaded(menu))
    co_await game->LoadSceneAsync(menu, engine::LoadMode::Single, Sibling);
}

}  // namespace menus::activities
