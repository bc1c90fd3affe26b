// Brains: what play earns. They fill brain levels, and levels bring rewards.
#pragma once

#include "app/entity.h"
#include "engine/event.h"

namespace core {

class BrainLevelCollection;

class BrainProgression {
 public:
  /// Where the hub makes the latest ones fly from.
  enum class SpawnOrigin { Default = 0, Pythagor = 1, TrainingMode = 2 };

  engine::Event<int> onLevelUp;  // the new level
  SpawnOrigin origin = SpawnOrigin::Default;
  int level = 0;
  int count = 0;  // towards the next level

  /// `brainMax` is what this level needs. One call brings one level at most: the surplus counts for
  /// the next.
  void AddBrains(int brains, int brainMax, int levelMax);
  void AddBrains(int brains, const BrainLevelCollection& levels);
  void LevelUp(int brainMax, int levelMax);
  void LevelUp(const BrainLevelCollection& levels);
  void LevelTo(int level, int levelMax);
  void Clear();

  template <class V>
  void Describe(V&& field) {
    field("origin", origin);
    field("level", level);
    field("count", count);
  }
};

/// How many brains each level needs.
class BrainLevelCollection : public app::Asset {
 public:
  struct BrainLevelRange {
    std::string displayName = "";  // "Level 1 to 5", for whoever reads the file
    int brainToReach = 0;
    int range = 0;  // up to this level
    template <class V>
    void Describe(V&& field) {
      field("displayName", displayName);
      field("brainToReach", brainToReach);
      field("range", range);
    }
  };

  int levelMax = 0;
  std::vector<BrainLevelRange> brainLevelRanges;

  int LeveMax() const { return levelMax; }
  /// What leaving that level takes.
  int GetBrainMaxForNextLevel(int level) const;

  template <class V>
  void Describe(V&& field) {
    field("levelMax", levelMax);
    field("brainLevelRanges", brainLevelRanges);
  }
  void BeforeWrite();
};
/// Those of the game.
BrainLevelCollection& GetBrainLevels();

}  // namespace core
