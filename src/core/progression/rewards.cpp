#include "core/progression/rewards.h"

#include "core/facts/multiplication_table_range.h"
#include "engine/random.h"

namespace core {
namespace {

constexpr size_t activitiesAtStart = 10;

/// Where nothing can be tilted, some have no fact to ask: nobody could play them.
bool CanBePlayed(const Activity& activity) {
  const auto* facts = activity.GetComponent<ActivityFacts>();
  return !facts || std::ranges::any_of(MultiplicationTableRange().Multiplications(), facts->takes);
}

void AddActivities(const Reward& reward, std::vector<Activity*>& to) {
  for (auto* item : reward.Activities()) to.push_back(item->activity.get());
}

}  // namespace

// ---------------------------------------------------------------- asking

std::vector<Activity*> RewardCollection::Activities() const {
  std::vector<Activity*> all;
  for (auto& reward : rewards) AddActivities(*reward, all);
  return all;
}

std::vector<Activity*> RewardCollection::GetActivitiesForBrainLevel(int brainLevel) const {
  std::vector<Activity*> unlocked;
  for (int level = 0; level <= brainLevel && level < int(Rewards().size()); level++)
    AddActivities(*Rewards()[level], unlocked);
  return unlocked;
}

std::vector<Reward*> RewardCollection::GetCurrentRewards(int level) const {
  std::vector<Reward*> current;
  for (auto& reward : rewards)
    if (std::ranges::find(rewards, reward) - rewards.begin() <= level)
      current.push_back(reward.get());
  return current;
}

int RewardCollection::GetNextRewardLevel(int nowLevel) const {
  // A broken file may hold any number, so nothing is added to it.
  for (int level = 0; level < int(rewards.size()); level++)
    if (level > nowLevel && !rewards[level]->items.empty()) return level;
  return -1;
}

// ---------------------------------------------------------------- another order

void RewardCollection::ShuffleRewards() {
  if (rewards.empty()) return;
  shuffledRewards.assign(rewards.begin() + 1, rewards.end());
  const auto& begin = rewards.front()->items;
  for (auto& item : begin)
    shuffledRewards.push_back(std::make_shared<Reward>(Reward{.items = {item}}));
  engine::random.Shuffle(shuffledRewards);

  auto first = std::make_shared<Reward>();
  std::erase_if(shuffledRewards, [&](auto& reward) {
    if (reward->items.empty() || first->items.size() == begin.size()) return false;
    first->items.push_back(reward->items.front());
    return true;
  });
  shuffledRewards.insert(shuffledRewards.begin(), std::move(first));
  useShuffledRewards = true;
}

void RewardCollection::Clear() {
  shuffledRewards.clear();
  useShuffledRewards = false;
}

// ---------------------------------------------------------------- as a list for people

void RewardCollection::BeforeWrite() {
  for (size_t place = 0; place < rewards.size(); place++)
    rewards[place]->displayName = std::to_string(place + 1) + ". ";
}

void Reward::BeforeWrite() {
  for (auto& item : items) displayName += item->Id() + " ";
}

// ---------------------------------------------------------------- those of the game

std::shared_ptr<RewardCollection> MakeRewards(const ActivityCollection& activities,
                                              const StorylineCollection& storyline) {
  std::vector<std::pair<int, std::shared_ptr<Item>>> later;  // with the level that suits them
  const auto itemType = MakeItemType("Activities");
  for (auto& activity : activities) {
    if (!CanBePlayed(*activity)) continue;
    auto item = engine::Object::Make<ActivityItem>();
    item->name = activity->Name();
    item->itemType = itemType;
    item->activity = activity;
    const auto* unlocking = activity->GetComponent<ActivityUnlocking>();
    later.emplace_back(unlocking ? unlocking->brainLevel : 0, std::move(item));
  }
  const auto byLevel = [](auto& one, auto& other) { return one.first < other.first; };
  std::ranges::stable_sort(later, byLevel);

  auto collection = engine::Object::Make<RewardCollection>();
  auto& begin = *collection->rewards.emplace_back(std::make_shared<Reward>());
  const auto isLater = [&](auto& entry) {
    return begin.items.size() >= activitiesAtStart && entry.first > 0;
  };
  while (!later.empty() && !isLater(later.front())) {
    begin.items.push_back(std::move(later.front().second));
    later.erase(later.begin());
  }
  // Stories take the even levels.
  for (auto& story : storyline.stories)
    later.emplace_back(2 * (&story - storyline.stories.data() + 1), story);
  std::ranges::stable_sort(later, byLevel);
  for (auto& [level, item] : later)
    collection->rewards.push_back(std::make_shared<Reward>(Reward{.items = {std::move(item)}}));
  return collection;
}

RewardCollection& GetRewards() {
  static const auto rewards = MakeRewards(GetActivities(), GetStoryline());
  return *rewards;
}

}  // namespace core
