#include "menus/activities/activity_launcher.h"

namespace menus::activities {

void ActivityLauncher::OnActivityActioned(core::Activity& activity) {
  parameterView->Show(activity);
  parameterView->onLaunch.Clear();
  parameterView->onLaunch.Add(this, [this, name = activity.GetScene().sceneName] {
    parameterView->onLaunch.Clear();
    LaunchActivity(name);
  });
}

engine::Task<void> ActivityLauncher::LaunchActivity(std::string sceneName) {
  co_await engine::OutliveScene();
  co_await sceneLoader->LoadSceneAsync(sceneName, engine::LoadMode::Single,
                                       app::LoadSceneRelationship::Sibling);
}

}  // namespace menus::activities
