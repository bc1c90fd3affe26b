// A child that plays the whole game, day after day on one profile, by taps at what it sees. It
// errs, dawdles and presses the back key. In the evening the program ends, or its battery is empty.
#pragma once

#include "minigames/framework/round_rehearsal.h"

class ChildAtHome {
 public:
  enum class Evening { LeavesTheGame, EndsTheProgram, EmptyBattery };
  /// What must still be there the next day.
  struct Earnings {
    int brainLevel = 0, brains = 0, challenges = 0, factLevels = 0, trainingChallenges = 0;
    bool operator==(const Earnings&) const = default;
    std::string ToString() const;
  };

  /// Begins a new profile in an empty folder.
  ChildAtHome();
  /// Throws if a screen can't be left, an error is logged, or the profile isn't as it was last
  /// seen.
  void PlayDay(double minutes, Evening evening);

  const Earnings& Earned() const { return earned; }
  /// How often it has looked at each screen.
  const std::map<std::string, int>& Visits() const { return visits; }

 private:
  using Day = minigames::framework::RoundRehearsal;

  void Look(Day& day);
  void PlayHub(Day& day);
  void PlayMenu(Day& day);
  void PlayRound(Day& day);
  void GoHome(Day& day);

  Earnings earned;
  std::map<std::string, int> visits;
  int days = 0;
};
