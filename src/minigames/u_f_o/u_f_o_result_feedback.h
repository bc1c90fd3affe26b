// How the meadow takes it: the UFO, the cows and all kids that are still there.
#pragma once

#include "minigames/u_f_o/u_f_o.h"

namespace minigames::u_f_o {

class UFOResultFeedback : public engine::Component {
 public:
  // ---- set by the scene
  UFO* ufo = nullptr;
  std::shared_ptr<app::AudioEvent> audioScream, audioWin, audioLose;
  std::vector<engine::Animator*> cowsAnimator;  // each knows "happy" and "shock"

  engine::Task<void> ShowResult(bool correct, std::vector<UFOKid*> kids);

 private:
  void Success(const std::vector<UFOKid*>& kids);
  void Failed(const std::vector<UFOKid*>& kids);

  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace minigames::u_f_o
