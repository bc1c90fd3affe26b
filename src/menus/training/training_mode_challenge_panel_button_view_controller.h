// A challenge of the chosen table.
#pragma once

#include "menus/training/training_mode_challenge_panel_button_view.h"
#include "modes/training/training_mode_progression.h"

namespace menus::training {

class TrainingModeChallengePanelButtonViewController : public engine::Component {
 public:
  using ButtonState = TrainingModeChallengePanelButtonView::ButtonState;

  // ---- set by the scene
  engine::Button* button = nullptr;
  int challengeNumber = 1;
  TrainingModeChallengePanelButtonView* view = nullptr;

  void Display(modes::training::TrainingModeChallengeProgression& challenge,
               bool isChallengeLocked) {
    view->Display(isChallengeLocked       ? ButtonState::Locked
                  : challenge.Completed() ? ButtonState::Completed
                                          : ButtonState::Enabled,
                  challenge.ChallengeNumber(), challenge.IsChallengeButtonSeen());
    if (!isChallengeLocked) challenge.SetIsChallengeButtonSeen(true);
    button->isInteractable = !isChallengeLocked;
  }
  void StopAnimations() { view->StopAnimations(); }
};

}  // namespace menus::training
