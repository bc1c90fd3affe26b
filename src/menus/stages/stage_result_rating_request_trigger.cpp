#include "menus/stages/stage_result_rating_request_trigger.h"

namespace menus::stages {

void StageResultRatingRequestTrigger::Start() {
  if (enable)
    stageResultMenuController->onStageResultComplete.Add(
        this, &StageResultRatingRequestTrigger::OnStageResultComplete);
}

void StageResultRatingRequestTrigger::OnStageResultComplete(
    const core::StageResultSettings& settings) {
  if (settings.success && settings.challengeNumber + 1 == ratingRequestChallengeNumber) Request();
}

}  // namespace menus::stages
