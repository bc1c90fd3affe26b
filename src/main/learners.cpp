#include "main/learners.h"

#include "core/inventories/inventory.h"
#include "core/progression/brain_progress_bar_view_state.h"
#include "core/progression/multiplication_fact_table_view_data.h"
#include "core/progression/progression_multiplication_table.h"
#include "core/progression/rewards.h"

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
     }},
    {"Master",
     [](Container& profile) {
       Learn(
           profile, [](Multiplication) { return 5; }, 0);
       Earn(profile, profile.Need<BrainLevelCollection>().levelMax, 1200, 0);
     }},
    // Has fourteen stories, of which two are new.
    {"Reader",
     [](Container& profile) {
       auto& inventory = profile.Need<Inventory>();
       for (int i = 0; i < 14; i++) {
         Item& story = *GetStoryline().stories[i];
         if (inventory.GetItemAmount(story) < 1) inventory.AddItem(story);
         inventory.GetInventoryItem(story)->seen = i < 12;
       }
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
