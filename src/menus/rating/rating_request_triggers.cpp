#include "menus/rating/rating_request_triggers.h"

namespace menus::rating {

void PlayRewardRatingRequestTrigger::Start() {
  rewardViewController->onPlayRewardFinished.Add(
      this, &PlayRewardRatingRequestTrigger::OnPlayRewardFinished);
}

void PlayRewardRatingRequestTrigger::OnPlayRewardFinished(int brainLevel) {
  if (brainLevel == callLevel) Request();
}

void TrainingChallengeRatingRequestTrigger::Awake() {
  if (enable)
    trainingModeController->onTrainingModeSequenceComplete.Add(
        this, &TrainingChallengeRatingRequestTrigger::OnSequenceCompleted);
}

void TrainingChallengeRatingRequestTrigger::OnSequenceCompleted(int, int, bool isInfiniteSequence) {
  const int completed = trainingModeProgression->GetState()->ChallengeCompleteCount();
  if (completed == trainingChallengeToComplete && !isInfiniteSequence) Request();
}

}  // namespace menus::rating
