// Ask for a rating when the child has just succeeded. They ask at each such moment: whether anybody
// sees it is the controller's matter.
#pragma once

#include "app/app_rating.h"
#include "menus/rewards/reward_view_controller.h"
#include "modes/training/training_mode_controller.h"

namespace menus::rating {

class RatingRequestTrigger : public engine::Component {
 protected:
  void Request() {
    if (appRatingController) appRatingController->RequestAppRating();
  }

 private:
  engine::InjectOptional<app::IAppRatingController> appRatingController;  // none without a profile
};

/// After the rewards of a brain level.
class PlayRewardRatingRequestTrigger : public RatingRequestTrigger {
 public:
  rewards::RewardViewController* rewardViewController = nullptr;  // set by the scene
  int callLevel = 1;

  void Start() override;

 private:
  void OnPlayRewardFinished(int brainLevel);
};

/// After so many challenges of all tables are won; never after an endless run.
class TrainingChallengeRatingRequestTrigger : public RatingRequestTrigger {
 public:
  int trainingChallengeToComplete = 1;
  bool enable = false;

  void Awake() override;

 private:
  void OnSequenceCompleted(int brainGain, int challenge, bool isInfiniteSequence);

  engine::Inject<modes::training::TrainingModeController> trainingModeController;
  engine::Inject<modes::training::TrainingModeProgression> trainingModeProgression;
};

}  // namespace menus::rating
