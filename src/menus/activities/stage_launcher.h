// Plays a stage that somebody has set up.
#pragma once

#include "app/scene_context_loader.h"
#include "menus/activities/stage_viewer.h"

namespace menus::activities {

/// With three lives. At its end that other screen of the profile opens, and whoever leaves gets
/// there, too.
engine::Task<void> PlayStage(app::ISceneContextLoader& menu, std::shared_ptr<core::Stage> stage,
                             std::string player, std::string comeback);

/// Plays the one that was tapped.
class StageLauncher : public engine::Component {
 public:
  // ---- set by the scene
  StageViewer* viewer = nullptr;
  app::SceneField stagePlayerScene;

  void Start() override { viewer->onStageActioned.Add(this, &StageLauncher::OnStageActioned); }

 private:
  void OnStageActioned(std::shared_ptr<core::Stage> stage);

  engine::Inject<app::ISceneContextLoader> sceneLoader;
};

}  // namespace menus::activities
