#include "menus/activities/stage_launcher.h"

#include "modes/play_stage.h"

namespace menus::activities {

void StageLauncher::OnStageActioned(std::shared_ptr<core::Stage> stage) {
  if (Enabled()) modes::PlayStageFrom(*sceneLoader, node.Home().Name(), std::move(stage));
}

}  // namespace menus::activities
