// What the child has done in training mode.
#pragma once

#include "engine/record.h"

namespace core {

struct TrainingModeChallengeProgressionData {
  int challengeNumber = 0;
  bool completed = false;
  bool isChallengeButtonSeen = false;  // else its button has news

  template <class V>
  void Describe(V&& field) {
    field("challengeNumber", challengeNumber);
    field("completed", completed);
    field("isChallengeButtonSeen", isChallengeButtonSeen);
  }
};

struct TrainingModeTableProgressionData {
  int tableNumber = 0;
  int infiniteModeHighScore = 0;
  bool unlocked = false;
  bool isTableButtonSeen = false, isInfiniteButtonSeen = false;
  std::vector<TrainingModeChallengeProgressionData> challenges;

  template <class V>
  void Describe(V&& field) {
    field("tableNumber", tableNumber);
    field("infiniteModeHighScore", infiniteModeHighScore);
    field("unlocked", unlocked);
    field("isTableButtonSeen", isTableButtonSeen);
    field("isInfiniteButtonSeen", isInfiniteButtonSeen);
    field("challenges", challenges);
  }
};

struct TrainingModeProgressionData final : engine::Stored<TrainingModeProgressionData> {
  std::vector<TrainingModeTableProgressionData> tables;
  int infiniteModeHighScore = 0;  // over all tables
  bool isTrainingModeFocused = false;

  /// Those that are won, in all tables.
  int ChallengeCompleteCount() const {
    int count = 0;
    for (auto& table : tables)
      for (auto& challenge : table.challenges) count += challenge.completed;
    return count;
  }
  /// Their sum, whatever its name says: stored summaries hold it.
  int ChallengeHighScoreAverage() const {
    int sum = 0;
    for (auto& table : tables) sum += table.infiniteModeHighScore;
    return sum;
  }

  template <class V>
  void Describe(V&& field) {
    field("tables", tables);
    field("infiniteModeHighScore", infiniteModeHighScore);
    field("isTrainingModeFocused", isTrainingModeFocused);
  }
};

}  // namespace core
