// Plays a stage that somebody has set up.
#pragma once

#include "app/scene_context_loader.h"
#include "menus/activities/stage_viewer.h"

namespace menus::activities {

/// Plays the one that was tapped, with three lives.
class StageLauncher : public engine::Component {
 public:
  StageViewer* viewer = nullptr;  // set by the scene

  void Start() override { viewer->onStageActioned.Add(this, &StageLauncher::OnStageActioned); }

 private:
  void OnStageActioned(std::shared_ptr<core::Stage> stage);

  engine::Inject<app::ISceneContextLoader> sceneLoader;
};

}  // namespace menus::activities
