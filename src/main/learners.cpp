#include "main/learners.h"

#include "core/inventories/inventory.h"
#include "core/progression/brain_progress_bar_view_state.h"
#include "core/progression/multiplication_fact_table_view_data.h"
#include "core/progression/progression_multiplication_table.h"
#include "core/progression/rewards.h"
#include "modes/challenge/challenge_mode.h"
#include "modes/training/training_mode_progression.h"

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

/// And has looked at it.
void Own(Inventory& inventory, Item& item) {
  if (inventory.GetItemAmount(item) < 1) inventory.AddItem(item);
  inventory.GetInventoryItem(item)->seen = true;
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
    for (auto& item : reward->items) Own(inventory, *item);
}

/// Where the child is in its challenges. The first that it wins opens table 1, a visit to the
/// training menu all others.
void Play(Container& profile, int challenges, int chapter, int tables) {
  auto& mode = profile.Need<modes::challenge::ChallengeMode>();
  mode.SetChallengeIndex(challenges);
  mode.SetChapterIndex(chapter);
  auto& inventory = profile.Need<Inventory>();
  for (auto& table : profile.Need<modes::training::TrainingModeProgression>().tables) {
    if (table.TableNumber() > tables) continue;
    table.SetUnlocked(true);
    if (tables > 1) Own(inventory, *table.item);
  }
}

const std::pair<std::string, Learner> learners[]{
    {"New", [](Container&) {}},
    {"Beginner", [](Container& profile) { Play(profile, 1, 0, 1); }},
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
       Play(profile, 29, 5, 10);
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
       Play(profile, 187, 19, 10);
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
