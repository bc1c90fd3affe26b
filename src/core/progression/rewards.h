// Rewards: what a child gets with each brain level.
//
// A mini-game says from which level on there should be it (`.brainLevel = 5`). As long as there are
// few, they come earlier: ten are there from the start, and then each level brings one thing, a
// mini-game or a story.
#pragma once

#include "core/inventories/activity_item.h"
#include "core/stories/story_item.h"

namespace core {

class Reward {
 public:
  std::string displayName;  // for whoever reads the list
  std::vector<std::shared_ptr<Item>> items;

  std::vector<ActivityItem*> Activities() const { return ItemsOf<ActivityItem>(); }
  std::vector<StoryItem*> Storylines() const { return ItemsOf<StoryItem>(); }

  template <class V>
  void Describe(V&& field) {
    field("displayName", displayName);
  }
  void BeforeWrite();

 private:
  template <class T>
  std::vector<T*> ItemsOf() const {
    std::vector<T*> found;
    for (auto& item : items)
      if (auto* fitting = dynamic_cast<T*>(item.get())) found.push_back(fitting);
    return found;
  }
};

/// Places count from 0, as brain levels do. At 0 stands what a child begins with.
class RewardCollection : public app::Asset {
 public:
  using RewardList = std::vector<std::shared_ptr<Reward>>;

  engine::Event<> onRefreshed;
  RewardList rewards;

  /// Shuffled, if they were.
  const RewardList& Rewards() const { return useShuffledRewards ? shuffledRewards : rewards; }
  /// All that can be unlocked, never shuffled.
  std::vector<Activity*> Activities() const;
  /// Those that are unlocked then. This follows `Rewards`.
  std::vector<Activity*> GetActivitiesForBrainLevel(int brainLevel) const;
  /// All up to that level.
  std::vector<Reward*> GetCurrentRewards(int level) const;
  /// The next level that brings something, or -1.
  int GetNextRewardLevel(int nowLevel) const;

  /// For testers: another order, with as many things to begin with.
  void ShuffleRewards();
  void Clear();
  void Refresh() { onRefreshed(); }

  /// A list for people.
  template <class V>
  void Describe(V&& field) {
    field("rewards", rewards);
  }
  void BeforeWrite();

 private:
  RewardList shuffledRewards;
  bool useShuffledRewards = false;
};

std::shared_ptr<RewardCollection> MakeRewards(const ActivityCollection& activities,
                                              const StorylineCollection& storyline);
/// Those of this program.
RewardCollection& GetRewards();

// ---------------------------------------------------------------- as a record

struct RewardItemData {
  int index = 0;
  bool seen = false, obtained = false;
  std::string id;
  template <class V>
  void Describe(V&& field) {
    field("index", index);
    field("seen", seen);
    field("obtained", obtained);
    field("id", id);
  }
};

struct RewardCollectionData {
  std::vector<RewardItemData> rewards;
  template <class V>
  void Describe(V&& field) {
    field("rewards", rewards);
  }
};

}  // namespace core
