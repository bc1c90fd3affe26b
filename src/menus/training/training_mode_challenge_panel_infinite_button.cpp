#include "menus/training/training_mode_challenge_panel_infinite_button.h"

namespace menus::training {

void TrainingModeChallengePanelInfiniteButton::Display(bool isUnlocked, int highscore,
                                                       int progressionLevel, bool seen) {
  StopAnimations();  // of the table that was shown before
  if (!isUnlocked)
    animator->SetTrigger("Locked");
  else if (progressionLevel != 0 || seen)
    animator->SetTrigger("Enabled");
  else
    Run(Unlock());
  infiniteModeButton->isInteractable = isUnlocked;
  unlockedButton->Switch(isUnlocked);
  lockedButton->Switch(!isUnlocked);
  infiniteModeHighscore->text = std::to_string(highscore);
  for (auto* background : backgrounds) background->Switch(false);
  backgrounds[std::min(progressionLevel, int(backgrounds.size()) - 1)]->Switch(true);
}

engine::Routine TrainingModeChallengePanelInfiniteButton::Unlock() {
  constexpr double shakes = .69, opens = .31;
  animator->SetTrigger("Locked");
  co_yield engine::Delay(1);
  animator->SetTrigger("Unlock");
  co_yield PlayLock(*audioEventManager, shakes, opens);
}

}  // namespace menus::training
