// Round after round of the mini-games, faster and faster, without any menu.
#pragma once

#include "minigames/framework/mini_game.h"

class Rounds : public engine::Object {
 public:
  using Games = std::vector<const minigames::framework::MiniGame*>;

  engine::Event<core::ActivityState&> onRound;  // one is over

  /// They take turns, each with facts that it takes. Ends with the scene of a game.
  engine::Task<void> Play(Games games);

 private:
  engine::Task<std::shared_ptr<core::ActivityState>> PlayOne(minigames::framework::MiniGame game,
                                                             core::ActivitySpeed speed);
};
