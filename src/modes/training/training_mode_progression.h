// Training: what there is to do in each table, and how far the child has come.
#pragma once

#include "app/stateable.h"
#include "core/modes/training_mode_progression_data.h"
#include "core/stages/stage.h"
#include "modes/training/training_mode_table_item.h"

namespace modes::training {

/// Buttons of the menu that are not "seen" have news to show.
class TrainingModeChallengeProgression {
 public:
  using Data = core::TrainingModeChallengeProgressionData;

  std::shared_ptr<core::Stage> stage;  // each play draws from it

  explicit TrainingModeChallengeProgression(const Data& state) : data(state) {}

  int ChallengeNumber() const { return data.challengeNumber; }
  bool Completed() const { return data.completed; }
  /// Either way its button has news.
  void SetCompleted(bool to) { data = {data.challengeNumber, to}; }
  bool IsChallengeButtonSeen() const { return data.isChallengeButtonSeen; }
  void SetIsChallengeButtonSeen(bool to) { data.isChallengeButtonSeen = to; }

  void SetState(const Data& state) { data = state; }
  const Data& GetState() const { return data; }
  void ResetProgression() { SetCompleted(false); }

 private:
  Data data;
};

class TrainingModeTableProgression {
 public:
  using Data = core::TrainingModeTableProgressionData;
  /// Steps of an endless run that lead to the table's next level.
  static constexpr int stepBetweenTiers = 4;

  std::shared_ptr<TrainingModeTableItem> item;
  std::vector<TrainingModeChallengeProgression> challenges;

  explicit TrainingModeTableProgression(const Data& state) { SetState(state); }

  int TableNumber() const { return data.tableNumber; }
  bool Unlocked() const { return data.unlocked; }
  void SetUnlocked(bool to) { data.unlocked = to; }
  bool IsTableButtonSeen() const { return data.isTableButtonSeen; }
  void SetIsTableButtonSeen(bool to) { data.isTableButtonSeen = to; }
  bool IsInfiniteButtonSeen() const { return data.isInfiniteButtonSeen; }
  void SetIsInfiniteButtonSeen(bool to) { data.isInfiniteButtonSeen = to; }
  int InfiniteModeHighScore() const { return data.infiniteModeHighScore; }
  /// Another level is news for both buttons.
  void SetInfiniteModeHighScore(int to);
  int GetTableProgressionLevel() const { return data.infiniteModeHighScore / stepBetweenTiers; }

  /// A KeyNotFoundException tells of one that doesn't exist.
  TrainingModeChallengeProgression& GetChallenge(int challengeNumber);

  /// Challenges that the record lacks begin anew.
  void SetState(const Data& state);
  Data GetState() const;
  void ResetProgression() { SetState({.tableNumber = data.tableNumber}); }

 private:
  Data data;  // without its challenges
};

class TrainingModeProgression : public app::Asset,
                                public app::IStateable<core::TrainingModeProgressionData> {
 public:
  using Data = core::TrainingModeProgressionData;
  static constexpr int stepBetweenTiers = TrainingModeTableProgression::stepBetweenTiers;

  engine::Event<> onRefresh;  // the state has changed: it is stored, and shown again
  std::vector<TrainingModeTableProgression> tables;  // as the menu shows them
  int infiniteModeHighScore = 0;                     // over all tables

  /// Whether the hub points the child here. Never before the first table is open.
  bool IsTrainingModeFocused() { return isTrainingModeFocused && GetTable(1).Unlocked(); }
  void SetIsTrainingModeFocused(bool to) { isTrainingModeFocused = to; }

  /// A KeyNotFoundException tells of one that doesn't exist.
  TrainingModeTableProgression& GetTable(int tableNumber);
  TrainingModeChallengeProgression& GetChallenge(int tableNumber, int challengeNumber) {
    return GetTable(tableNumber).GetChallenge(challengeNumber);
  }

  void Refresh() { onRefresh(); }
  /// Tables that the record lacks begin anew; what it has beyond ours is left out.
  void SetState(std::shared_ptr<Data> state) override;
  /// A new record each time.
  std::shared_ptr<Data> GetState() override;
  void Clear();

 private:
  bool isTrainingModeFocused = false;
};

/// All tables with their challenges, none of them open yet.
std::shared_ptr<TrainingModeProgression> MakeTrainingModeProgression();

}  // namespace modes::training
