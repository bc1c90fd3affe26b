#include "main/learners.h"

#include "core/inventories/inventory.h"
#include "core/progression/brain_progress_bar_view_state.h"
#include "core/progression/multiplication_fact_table_view_data.h"
#include "core/progression/progression_multiplication_table.h"
#include "core/progression/rewards.h"
#include "modes/challenge/challenge_mode.h"
#include "modes/training/training_mode_controller.h"

namespace {
using namespace core;
using engine::Container;

/// All that the table shows has been rewarded.
void RewardLines(MultiplicationFactTableViewData& seen) {
  seen.board.level = 5;
  for (int index = 1; index <= 10; index++)
    for (bool horizontal : {true, false}) {
      int lowest = 5;
      for (auto& fact : seen.facts)
        if ((horizontal ? fact.x : fact.y) == index) lowest = std::min(lowest, fact.level);
      seen.AddLineData(index, std::max(0, lowest), 0, horizontal);
      seen.board.level = std::min(seen.board.level, std::max(0, lowest));
    }
}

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
  RewardLines(seen);
}

/// A table with levels to collect, and stars on their way to it. Its rows tell the levels, "." for
/// a fact that has never come up.
void Collect(Container& profile, const std::array<std::string, 10>& rows,
             const std::vector<Multiplication>& waiting,
             const std::vector<ProgressionStar>& stars) {
  auto& learner = profile.Need<IProgressionMultiplicationTable>();
  auto& seen = profile.Need<MultiplicationFactTableViewData>();
  for (int x = 1; x <= 10; x++)
    for (int y = 1; y <= 10; y++) {
      const char level = rows[x - 1][y - 1];
      const int waits = int(std::ranges::count(waiting, Multiplication{x, y}));
      seen.SetFact(x, y, level == '.' ? -1 : level - '0', waits);
      learner.At({x, y}).SetLevel(std::max(0, level - '0') + waits);
    }
  for (auto& star : stars)
    if (star.type == ProgressionStar::ProgressionType::LevelUp)
      learner.At(star.fact).SetLevel(learner.At(star.fact).Level() + 1);
  learner.Stars() = stars;
  RewardLines(seen);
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
       TrainAWeek(profile);
     }},
    {"LevelUp",  // comes back with brains for a new level, which brings something
     [](Container& profile) {
       FindLearner("Week")(profile);
       auto& brain = profile.Need<IProgressionMultiplicationTable>().Brain();
       const auto& levels = profile.Need<BrainLevelCollection>();
       brain.AddBrains(172, levels);
     }},
    {"Collector",
     [](Container& profile) {
       constexpr auto Progression = ProgressionStar::ProgressionType::Progression,
                      LevelUp = ProgressionStar::ProgressionType::LevelUp;
       Collect(profile,
               {"3333232222", "3322222212", "2221121101", "3322211102", "2211111110", "2110101000",
                "1101.0....", "110.0.....", "10...0....", "3210......"},
               {{2, 9}, {3, 4}, {3, 4}, {4, 6}, {5, 3}, {6, 5}, {6, 5}, {7, 2}, {3, 8}, {6, 2}},
               {{{5, 10}, {}, LevelUp},
                {{3, 9}, {}, LevelUp},
                {{7, 5}, {}, Progression},
                {{8, 8}, {}, LevelUp},
                {{10, 5}, {}, LevelUp}});
       Earn(profile, 12, 90, 0);
       Play(profile, 62, 8, 10);
     }},
    {"Master",
     [](Container& profile) {
       Learn(
           profile, [](Multiplication) { return 5; }, 0);
       Earn(profile, profile.Need<BrainLevelCollection>().levelMax, 1200, 0);
       Play(profile, 187, 19, 10);
       Train(profile, {5, 5, 5, 5, 5, 5, 5, 5, 5, 5}, {128, 47, 31, 16, 12, 11, 8, 7, 4, 0}, 1024);
     }},
    // Wins all training without playing it.
    {"Trainee",
     [](Container& profile) {
       Earn(profile, 8, 298, 100);
       Play(profile, 29, 5, 10);
       TrainAWeek(profile);
       profile.Need<modes::training::TrainingModeController>().simulateMenuBehaviors = true;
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
  for (auto& [learner, play] : learners)
    if (learner == name) return play;
  std::string all;
  for (auto& learner : LearnerNames()) all += " " + learner;
  throw engine::ArgumentException("The learners are" + all);
}

std::vector<std::string> LearnerNames() {
  std::vector<std::string> names;
  for (auto& [learner, play] : learners) names.push_back(learner);
  return names;
}
