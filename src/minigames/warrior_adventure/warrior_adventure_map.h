// The map: where the way starts, columns of buildings, and the boss at its end.
#pragma once

#include "minigames/warrior_adventure/worlds.h"

namespace minigames::warrior_adventure {

/// Spreads the columns evenly.
class WarriorAdventureBuildingGrid : public engine::Component {
 public:
  float xRange = 0;                            // from the middle
  std::vector<engine::Node*> buildingParents;  // for each column that there can be

  int Size() const { return size; }
  void SetSize(int to);
  engine::Node& GetParent(int index) const { return *buildingParents[index]; }

 private:
  int size = 0;
};

/// Small things that grow here and there.
class WarriorAdventureMapDeco : public engine::Component {
 public:
  engine::Vector2 minPos, maxPos;  // where they may be
  int maxDecoCount = 2;
  MapItemLists mapItemLists;

  void SetWorld(WorldType world);
};

class WarriorAdventureMap : public engine::Component {
 public:
  // ---- set by the scene
  WarriorAdventureBuilding& (*buildingPrefab)(engine::Node& parent) = nullptr;
  WarriorAdventureMapDeco& (*decoPrefab)(engine::Node& parent) = nullptr;
  WarriorAdventureBuilding* startBuilding = nullptr;
  WarriorAdventureBoss* boss = nullptr;
  WarriorAdventureBuildingGrid* buildingGrid = nullptr;
  /// Of a column: a third of x is how far buildings are off its middle, y is half its height.
  engine::Vector2 castleParentSize;
  std::vector<WarriorAdventureMapDeco*> inSceneDecos;
  app::look::Place* ground = nullptr;

  std::vector<std::vector<WarriorAdventureBuilding*>> inSceneBuildings;  // by columns

  /// Nothing of it is seen yet.
  void Init(WorldType world, int table, int startMultiplier, int eachAnswerCount);
  engine::Task<void> Show(WorldType world);
  /// Marks the right buildings from this column on; the first one is 1.
  void WrongAnswerNotice(int table, int startIndex, int nowMultiplier);

 private:
  void AddColumn(WorldType world, const std::vector<int>& values,
                 std::vector<const engine::Sprite*>& used);
  void CreateDecoAroundBuilding(WarriorAdventureBuilding& building, WorldType world);
};

}  // namespace minigames::warrior_adventure
