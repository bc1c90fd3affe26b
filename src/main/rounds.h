// Round after round of one mini-game, faster and faster, until there is a menu.
#pragma once

#include "core/activities/activity_controller.h"

class Rounds : public engine::Object {
 public:
  engine::Event<core::ActivityState&> onRound;  // one is over

  /// Ends with the game's scene.
  engine::Task<void> Play(std::shared_ptr<core::Activity> activity);

 private:
  engine::Task<std::shared_ptr<core::ActivityState>> PlayOne(
      std::shared_ptr<core::Activity> activity, core::ActivitySpeed speed);
};
