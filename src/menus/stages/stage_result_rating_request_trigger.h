#pragma once

#include "menus/rating/rating_request_triggers.h"
#include "menus/stages/stage_result_menu_controller.h"

namespace menus::stages {

/// After a challenge is won.
class StageResultRatingRequestTrigger : public rating::RatingRequestTrigger {
 public:
  StageResultMenuController* stageResultMenuController = nullptr;  // set by the scene
  int ratingRequestChallengeNumber = 3;                            // from 1
  bool enable = false;

  void Start() override;

 private:
  void OnStageResultComplete(const core::StageResultSettings& settings);
};

}  // namespace menus::stages
