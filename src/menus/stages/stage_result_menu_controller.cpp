#include "menus/stages/stage_result_menu_controller.h"

namespace menus::stages {

void StageResultMenuController::Start() {
  Play();
  stageResultMenu->onScoreAnimationEnd.Add(this, &StageResultMenuController::OnStageResultComplete);
}

engine::Task<void> StageResultMenuController::Play() {
  co_await stageResultMenu->Play(settings->success, settings->brains, settings->stars,
                                 settings->title, settings->bonusXp);
  settings->task.Complete();
}

}  // namespace menus::stages
