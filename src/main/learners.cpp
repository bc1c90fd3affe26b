#include "main/learners.h"

#include "core/inventories/inventory.h"
#include "core/progression/brain_progress_bar_view_state.h"
#include "core/progression/multiplication_fact_table_view_data.h"
#include "core/progression/progression_multiplication_table.h"
#include "core/progression/rewards.h"
#include "modes/training/training_mode_controller.h"

namespace {
using namespace core;
using engine::Container;

/// What the child knows, and what waits to be seen: stars, and levels on the table.
void Learn(Container& profile, const std::function<int(Multiplication)>& level, int waiting) {
  auto& learner = profile.Need<IProgressionMultiplicationTable>();
  auto& seen = profile.Need<MultiplicationFactTableViewData>();
  for (int x = 1; x <= 10; x++)
    for (int y = 1; y <= 10; y++) {
      auto& fact = learner.At({x, y});
      fact.SetLevel(level({x, y}));
      const bool isNew = fact.Level() > 0 && waiting-- > 0;
      seen.SetFact(x, y, fact.Level() - isNew, 0);
      if (isNew) learner.Stars().push_back({{x, y}, {}, ProgressionStar::ProgressionType::LevelUp});
    }
}

/// All that the levels so far have brought, the latest not looked at yet. The bar still shows where
/// it stood `earned` brains ago.
void Earn(Container& profile, int level, int count, int earned) {
  const auto& levels = profile.Need<BrainLevelCollection>();
  auto& inventory = profile.Need<Inventory>();
  auto& brain = profile.Need<IProgressionMultiplicationTable>().Brain();
  brain.level = level;
  brain.count = count;
  profile.Need<BrainProgressBarViewState>() = {count - earned,
                                               levels.GetBrainMaxForNextLevel(level), level};
  for (auto* reward : profile.Need<RewardCollection>().GetCurrentRewards(level))
    for (auto& item : reward->items) {
      if (inventory.GetItemAmount(*item) < 1) inventory.AddItem(*item);
      inventory.GetInventoryItem(*item)->seen = true;
    }
}

/// So many challenges won of each table, and the best endless run of those that are complete. The
/// latest one isn't looked at yet.
void Train(Container& profile, std::array<int, 10> won, std::array<int, 10> best, int bestOfAll) {
  auto& training = profile.Need<modes::training::TrainingModeProgression>();
  training.infiniteModeHighScore = bestOfAll;
  for (auto& table : training.tables) {
    const int index = table.TableNumber() - 1;
    table.SetUnlocked(true);
    table.SetInfiniteModeHighScore(best[index]);
    for (auto& challenge : table.challenges) {
      challenge.SetCompleted(challenge.ChallengeNumber() <= won[index]);
      challenge.SetIsChallengeButtonSeen(challenge.Completed());
    }
    table.SetIsInfiniteButtonSeen(best[index] > 0);
    table.SetIsTableButtonSeen(index != 3);
  }
}

void TrainAWeek(Container& profile) { Train(profile, {3, 5, 2, 4, 5, 3, 1}, {13, 9, 0, 0, 2}, 23); }

const std::pair<std::string, Learner> learners[]{
    {"New", [](Container&) {}},
    {"Week",
     [](Container& profile) {
       Learn(
           profile,
           [](Multiplication fact) {
             const int easier = std::min(fact.multiplier, fact.multiplicand);
             return easier == 2 || easier == 5 ? 2 : easier == 3 || easier == 4 ? 1 : 0;
           },
           6);
       Earn(profile, 8, 250, 120);
       TrainAWeek(profile);
     }},
    {"LevelUp",  // comes back with brains for a new level, which brings something
     [](Container& profile) {
       FindLearner("Week")(profile);
       auto& brain = profile.Need<IProgressionMultiplicationTable>().Brain();
       const auto& levels = profile.Need<BrainLevelCollection>();
       brain.AddBrains(172, levels.GetBrainMaxForNextLevel(brain.level), levels.levelMax);
     }},
    {"Master",
     [](Container& profile) {
       Learn(
           profile, [](Multiplication) { return 5; }, 0);
       Earn(profile, profile.Need<BrainLevelCollection>().levelMax, 1200, 0);
       Train(profile, {5, 5, 5, 5, 5, 5, 5, 5, 5, 5}, {128, 47, 31, 16, 12, 11, 8, 7, 4, 0}, 1024);
     }},
    // Wins all training without playing it.
    {"Trainee",
     [](Container& profile) {
       Earn(profile, 8, 298, 100);
       TrainAWeek(profile);
       profile.Need<modes::training::TrainingModeController>().simulateMenuBehaviors = true;
     }},
};

}  // namespace

Learner FindLearner(const std::string& name) {
  std::string all;
  for (auto& [learner, play] : learners) {
    if (learner == name) return play;
    all += " " + learner;
  }
  throw engine::ArgumentException("The learners are" + all);
}
