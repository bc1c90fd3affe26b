// Turns the child's choice into a round.
#pragma once

#include "app/scene_context_loader.h"
#include "menus/activities/activity_viewer.h"
#include "menus/activities/launch_parameter_view.h"

namespace menus::activities {

class ActivityLauncher : public engine::Component {
 public:
  ActivityViewer* viewer = nullptr;
  LaunchParameterView* parameterView = nullptr;

  void Start() override {
    viewer->onActivityActioned.Add(this, &ActivityLauncher::OnActivityActioned);
  }

 private:
  void OnActivityActioned(core::Activity& activity);
  engine::Task<void> LaunchActivity(std::string sceneName);

  engine::Inject<app::ISceneContextLoader> sceneLoader;
};

}  // namespace menus::activities
