// Somebody who plays for hours: answers right or wrong, presses the timer, or looks out of the
// window.
#pragma once

#include "core/stages/stage_result.h"
#include "main/rounds.h"
#include "minigames/framework/round_rehearsal.h"

class SimulatedChild {
 public:
  using State = core::ActivityState::State;

  /// Plays rounds of these games, or without any only whole runs.
  explicit SimulatedChild(::Rounds::Games games = {});

  /// Throws if it hangs.
  void PlayRound();
  /// From the first card to the last screen.
  std::shared_ptr<core::IStageResult> PlayRun();
  /// How many of the rounds ended so.
  int Ended(State state) const { return ends.contains(state) ? ends.at(state) : 0; }
  engine::Rehearsal& Rehearsal() { return rehearsal; }

 private:
  minigames::framework::RoundRehearsal rehearsal{engine::SceneSetup{.name = "Start"}};
  std::map<State, int> ends;
};
