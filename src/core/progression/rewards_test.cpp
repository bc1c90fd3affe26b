#include "core/progression/rewards.h"

#include <gmock/gmock.h>

#include "core/activities/activity_multiplication_table.h"
#include "engine/random.h"
#include "engine/record.h"

namespace core {
namespace {

/// "A B | | C": what stands at each level.
std::string Told(const RewardCollection::RewardList& rewards) {
  std::string told;
  for (auto& reward : rewards) {
    if (&reward != &rewards.front()) told += "| ";
    for (auto& item : reward->items) told += item->Id() + " ";
  }
  return told;
}

std::string Names(const std::vector<Activity*>& activities) {
  std::string names;
  for (auto* activity : activities) names += activity->Name();
  return names;
}

/// Mini-games A, B, C ... with the levels that suit them.
std::shared_ptr<ActivityCollection> Games(const std::vector<int>& levels) {
  auto games = engine::Object::Make<ActivityCollection>();
  for (const int level : levels) {
    auto game = engine::Object::Make<Activity>();
    game->name = std::string(1, char('A' + games->Count()));
    game->AddComponent<ActivityUnlocking>().brainLevel = level;
    games->Add(game);
  }
  return games;
}

StorylineCollection& Stories(int count) {
  static std::shared_ptr<StorylineCollection> storyline;
  storyline = engine::Object::Make<StorylineCollection>();
  for (int i = 0; i < count; i++)
    storyline->stories.emplace_back(engine::Object::Make<StoryItem>())->name = std::to_string(i);
  return *storyline;
}

TEST(Rewards, BringOneThingALevel) {
  EXPECT_EQ(Told(MakeRewards(*Games({5, 0, 3}), Stories(2))->rewards), "B C A | 0 | 1 ");
  EXPECT_EQ(Told(MakeRewards(*Games({0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 5, 1}), Stories(3))->rewards),
            "A B C D E F G H I J K | M | 0 | 1 | L | 2 ");
}

/// As one that wants the device tilted, where that has no sensor.
TEST(Rewards, LeaveOutGamesThatHaveNothingToAsk) {
  const auto games = Games({0, 0, 0});
  games->begin()[1]->AddComponent<ActivityFacts>().takes = [](auto) { return false; };
  games->begin()[2]->AddComponent<ActivityFacts>().takes = [](auto fact) {
    return fact.multiplier > 9;
  };
  EXPECT_EQ(Told(MakeRewards(*games, Stories(1))->rewards), "A C | 0 ");
}

TEST(Rewards, TellWhatIsUnlocked) {
  const auto rewards = MakeRewards(*Games({0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 9}), Stories(1));
  rewards->rewards.insert(rewards->rewards.begin() + 1, std::make_shared<Reward>());
  EXPECT_EQ(Told(rewards->rewards), "A B C D E F G H I J | | 0 | K ");
  for (const int level : {-1, std::numeric_limits<int>::min()})
    EXPECT_EQ(rewards->GetNextRewardLevel(level), 0);
  EXPECT_EQ(rewards->GetNextRewardLevel(0), 2);
  for (const int level : {3, std::numeric_limits<int>::max()})
    EXPECT_EQ(rewards->GetNextRewardLevel(level), -1);
  EXPECT_EQ(rewards->GetCurrentRewards(1).size(), 2);
  EXPECT_EQ(Names(rewards->GetActivitiesForBrainLevel(-1)), "");
  EXPECT_EQ(Names(rewards->GetActivitiesForBrainLevel(2)), "ABCDEFGHIJ");
  EXPECT_EQ(Names(rewards->GetActivitiesForBrainLevel(99)), Names(rewards->Activities()));
  EXPECT_EQ(rewards->rewards[2]->Storylines().size(), 1);
  EXPECT_THAT(engine::ToJson(*rewards), testing::HasSubstr(R"({"displayName":"4. K "})"));
}

TEST(Rewards, CanBeShuffled) {
  engine::random.Seed(3);
  const auto rewards = MakeRewards(*Games({0, 0, 0}), Stories(6));
  rewards->rewards.push_back(std::make_shared<Reward>());
  const auto before = Told(rewards->rewards);
  for (int i = 0; i < 30; i++) {
    rewards->ShuffleRewards();
    EXPECT_EQ(rewards->Rewards().size(), rewards->rewards.size());
    EXPECT_EQ(rewards->Rewards().front()->items.size(), 3);
    auto letters = Told(rewards->Rewards()), all = before;
    std::ranges::sort(letters);
    std::ranges::sort(all);
    EXPECT_EQ(letters, all) << "nothing is lost";
  }
  EXPECT_NE(Told(rewards->Rewards()), before);
  EXPECT_EQ(Names(rewards->Activities()), "ABC");
  rewards->Clear();
  EXPECT_EQ(&rewards->Rewards(), &rewards->rewards);
  RewardCollection().ShuffleRewards();
}

/// Without one, no challenge could be made of the fact.
TEST(Rewards, BeginWithGamesForEachFact) {
  const auto begin = GetRewards().GetActivitiesForBrainLevel(0);
  const size_t needed = begin.size() < 10 ? 1 : 3;
  const auto table = MakeActivityMultiplicationTable(GetActivities());
  for (auto* cell : table->Elements())
    EXPECT_GE(std::ranges::count_if(begin, [&](auto* game) { return !cell->Excludes(*game); }),
              needed)
        << cell->ToString();
}

}  // namespace
}  // namespace core
