// Somebody who plays for hours: answers at random, presses the timer, or looks out of the window.
#pragma once

#include "engine/rehearsal.h"
#include "main/rounds.h"

class SimulatedChild {
 public:
  using State = core::ActivityState::State;

  SimulatedChild();

  /// False if it doesn't end.
  bool PlayRound();
  int Rounds() const { return rounds; }
  /// How many of them ended so.
  int Ended(State state) const { return ends.contains(state) ? ends.at(state) : 0; }
  /// Rounds whose record isn't one answer that goes with their end.
  int WrongRecords() const { return wrongRecords; }
  engine::Rehearsal& Rehearsal() { return rehearsal; }

 private:
  void Answer();
  void OnRound(core::ActivityState& state);

  engine::Rehearsal rehearsal;
  int rounds = 0, wrongRecords = 0;
  std::map<State, int> ends;
};
