#include "modes/training/training_mode_progression.h"

#include "engine/format.h"

namespace modes::training {
namespace {

/// The first one with that number.
template <class List, class Number>
auto Find(List& list, Number number, int wanted) {
  return std::ranges::find_if(list,
                              [&](auto& each) { return std::invoke(number, each) == wanted; });
}

template <class List, class Number>
auto& Get(List& list, Number number, int wanted, const std::string& kind) {
  const auto found = Find(list, number, wanted);
  if (found == list.end())
    throw engine::KeyNotFoundException(
        engine::Format("{0} {1} does not exist in the table progression : {2}", kind, wanted,
                       "Sequence contains no matching element"));
  return *found;
}

}  // namespace

// ---------------------------------------------------------------- a table

void TrainingModeTableProgression::SetInfiniteModeHighScore(int to) {
  const int level = GetTableProgressionLevel();
  data.infiniteModeHighScore = to;
  if (GetTableProgressionLevel() != level)
    data.isTableButtonSeen = data.isInfiniteButtonSeen = false;
}

TrainingModeChallengeProgression& TrainingModeTableProgression::GetChallenge(int challengeNumber) {
  return Get(challenges, &TrainingModeChallengeProgression::ChallengeNumber, challengeNumber,
             "Challenge");
}

void TrainingModeTableProgression::SetState(const Data& state) {
  data = state;
  data.challenges.clear();
  for (auto& challenge : challenges) {
    const auto stored =
        Find(state.challenges, &TrainingModeChallengeProgression::Data::challengeNumber,
             challenge.ChallengeNumber());
    if (stored == state.challenges.end())
      challenge.ResetProgression();
    else
      challenge.SetState(*stored);
  }
}

TrainingModeTableProgression::Data TrainingModeTableProgression::GetState() const {
  Data state = data;
  for (auto& challenge : challenges) state.challenges.push_back(challenge.GetState());
  return state;
}

// ---------------------------------------------------------------- all tables

TrainingModeTableProgression& TrainingModeProgression::GetTable(int tableNumber) {
  return Get(tables, &TrainingModeTableProgression::TableNumber, tableNumber, "Table");
}

void TrainingModeProgression::SetState(std::shared_ptr<Data> state) {
  infiniteModeHighScore = state->infiniteModeHighScore;
  isTrainingModeFocused = state->isTrainingModeFocused;
  for (auto& table : tables) {
    const auto stored =
        Find(state->tables, &TrainingModeTableProgression::Data::tableNumber, table.TableNumber());
    if (stored == state->tables.end())
      table.ResetProgression();
    else
      table.SetState(*stored);
  }
}

std::shared_ptr<TrainingModeProgression::Data> TrainingModeProgression::GetState() {
  auto state = std::make_shared<Data>();
  for (auto& table : tables) state->tables.push_back(table.GetState());
  state->infiniteModeHighScore = infiniteModeHighScore;
  state->isTrainingModeFocused = isTrainingModeFocused;
  return state;
}

void TrainingModeProgression::Clear() {
  SetDefaultState(*this);
  Refresh();
}

}  // namespace modes::training
