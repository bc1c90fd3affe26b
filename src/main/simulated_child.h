// Somebody who plays for hours: answers right or wrong, presses the timer, or looks out of the
// window.
#pragma once

#include "main/rounds.h"
#include "minigames/framework/round_rehearsal.h"

class SimulatedChild {
 public:
  using State = core::ActivityState::State;

  explicit SimulatedChild(::Rounds::Games games);

  /// Throws if it hangs.
  void PlayRound();
  /// How many of them ended so.
  int Ended(State state) const { return ends.contains(state) ? ends.at(state) : 0; }
  engine::Rehearsal& Rehearsal() { return rehearsal; }

 private:
  minigames::framework::RoundRehearsal rehearsal{engine::SceneSetup{.name = "Start"}};
  std::map<State, int> ends;
};
