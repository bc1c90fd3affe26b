#include "minigames/warrior_adventure/warrior_adventure_map.h"

#include "minigames/framework/answer_generator.h"

namespace minigames::warrior_adventure {
using engine::random;
using engine::Tween;
using engine::Vector2;

namespace {

void SpawnAnimation(engine::Node& target) {
  Tween::Scale(target, 1, .15f).Eases(engine::Ease::OutBack);
}

}  // namespace

void WarriorAdventureBuildingGrid::SetSize(int to) {
  size = std::min(to, int(buildingParents.size()));
  for (int i = 0; i < size; i++)
    buildingParents[i]->position.x = xRange * (2 * i + 1) / size - xRange;
}

// ---------------------------------------------------------------- decorations

void WarriorAdventureMapDeco::SetWorld(WorldType world) {
  node.scale = {0, 0, 0};
  auto pool = SpritesOf(mapItemLists, WorldType::Common);
  for (auto* sprite : SpritesOf(mapItemLists, world)) pool.push_back(sprite);
  random.Shuffle(pool);
  const int count = random.Integer(1, maxDecoCount + 1);
  const float slot = (maxPos.x - minPos.x) / count;  // so that none hides another
  for (int i = 0; i < count; i++) {
    const Vector2 place{minPos.x + slot * (i + random.Float(.3f, .7f)),
                        random.Float(minPos.y, maxPos.y)};
    const auto build = [&](engine::Node& parent) -> engine::SpriteRenderer& {
      return parent.AddChild("Piece", place).Add<engine::SpriteRenderer>(pool.back());
    };
    engine::Instantiate(build, node);
    pool.pop_back();
  }
  SpawnAnimation(node);
}

// ---------------------------------------------------------------- the map

void WarriorAdventureMap::Init(WorldType world, int table, int startMultiplier,
                               int eachAnswerCount) {
  const int columns = buildingGrid->Size();
  ground->draw = GroundOf(world);
  startBuilding->Init(table * startMultiplier);
  startBuilding->SetWorld(world, false);
  boss->Init(table * (startMultiplier + columns + 1));
  boss->SetWorld(world, true);
  startBuilding->node.scale = boss->node.scale = {0, 0, 0};
  std::vector<const engine::Sprite*> used;
  for (int i = 0; i < columns; i++) {
    const int before = startMultiplier + i;
    AddColumn(world,
              framework::AnswerGenerator::GenerateResultAnswers({.table = table,
                                                                 .correctMultipliers = {before + 1},
                                                                 .answerCount = eachAnswerCount,
                                                                 .minMultRange = before,
                                                                 .maxMultRange = before + 2}),
              used);
  }
}

void WarriorAdventureMap::AddColumn(WorldType world, const std::vector<int>& values,
                                    std::vector<const engine::Sprite*>& used) {
  const float scatter = values.size() <= 2 ? .7f : .3f;
  const float slot = 2 * castleParentSize.y / values.size();
  auto& column = inSceneBuildings.emplace_back();
  for (int value : values) {
    const float dy = random.Float(-scatter, scatter);
    const float dx = random.Float(-castleParentSize.x / 3, castleParentSize.x / 3);
    auto& building =
        engine::Instantiate(buildingPrefab, buildingGrid->GetParent(inSceneBuildings.size() - 1));
    building.Init(value);
    used.push_back(building.SetWorld(world, true, used));
    building.node.position = {dx, dy + slot * (column.size() + .5f) - castleParentSize.y};
    building.node.scale = {0, 0, 0};
    column.push_back(&building);
  }
}

engine::Task<void> WarriorAdventureMap::Show(WorldType world) {
  SpawnAnimation(startBuilding->node);
  co_await engine::Delay(.1);
  for (auto* deco : inSceneDecos) {
    deco->SetWorld(world);
    co_await engine::Delay(.05);
  }
  for (auto& column : inSceneBuildings) {
    auto decorated = column;
    random.Shuffle(decorated);
    decorated.resize(random.Integer(1, column.size()));
    for (auto* building : column) {
      SpawnAnimation(building->node);
      if (std::ranges::count(decorated, building)) CreateDecoAroundBuilding(*building, world);
      co_await engine::Delay(.05);
    }
  }
  SpawnAnimation(boss->node);
  co_await engine::Delay(.1);
}

void WarriorAdventureMap::CreateDecoAroundBuilding(WarriorAdventureBuilding& building,
                                                   WorldType world) {
  const float width = building.renderer->size.width / engine::Picture::perWorldUnit;
  auto& deco = engine::Instantiate(decoPrefab, *building.node.Parent());
  deco.node.position =
      building.node.position + engine::Vector3{random.Chance(.5f) ? width : -width, 0};
  deco.SetWorld(world);
}

void WarriorAdventureMap::WrongAnswerNotice(int table, int startIndex, int nowMultiplier) {
  for (int i = startIndex - 1; i < int(inSceneBuildings.size()); i++, nowMultiplier++) {
    const auto& column = inSceneBuildings[i];
    const auto right =
        std::ranges::find(column, table * nowMultiplier, &WarriorAdventureBuilding::currentValue);
    if (right == column.end()) continue;
    (*right)->WrongFeedback();
    (*right)->SetFlagCorrectColor();
  }
}

}  // namespace minigames::warrior_adventure
