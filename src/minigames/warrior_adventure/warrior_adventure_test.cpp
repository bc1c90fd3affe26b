#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"
#include "minigames/warrior_adventure/warrior_adventure_game.h"

namespace minigames::warrior_adventure {
using enum core::ActivityDifficulty;
using engine::Vector2;

struct WarriorAdventureTest : testing::Test {
  void Open(core::Multiplication fact, core::ActivityDifficulty difficulty, int seed = 1) {
    round.emplace("WarriorAdventure",
                  core::ActivityRoundSettings{.fact = fact, .difficulty = difficulty}, seed);
    game = &round->Get<WarriorAdventureGame>();
    round->Begin();
  }
  static Vector2 Pixel(Vector2 world) {
    return engine::Camera::MainView().WorldToScreen(world).Flat();
  }
  static Vector2 PlaceOf(const WarriorAdventureMapItem& item) {
    return item.renderer->node.WorldPosition().Flat();
  }
  Vector2 Home() const { return game->guideline->node.WorldPosition().Flat(); }
  /// The first one with this number.
  const WarriorAdventureBuilding& Find(size_t column, int number) const {
    return **std::ranges::find(game->map->inSceneBuildings[column], number,
                               &WarriorAdventureBuilding::currentValue);
  }
  void Stroke(const std::vector<Vector2>& way, bool letsGo = true) {
    engine::input.Press(Pixel(way.front()));
    for (Vector2 to : way) {
      engine::input.Move(Pixel(to));
      round->Frames(2);
    }
    if (letsGo) engine::input.Release(Pixel(way.back()));
    round->Frames(1);
  }
  /// What was recorded: 7 for a success at 7 times the table, -7 for a failure.
  std::vector<int> Records() {
    std::vector<int> records;
    for (auto& question : round->End().questions)
      records.push_back(question.multiplication.multiplicand * (question.success ? 1 : -1));
    return records;
  }

  std::optional<framework::RoundRehearsal> round;
  WarriorAdventureGame* game = nullptr;
};

TEST_F(WarriorAdventureTest, HasTheNextMultipleInEachColumn) {
  const struct {
    core::Multiplication fact;
    core::ActivityDifficulty difficulty;
    std::vector<int> chain;
    size_t rows;
  } maps[] = {{{3, 7}, Easy, {12, 15, 18, 21}, 2},
              {{1, 7}, Easy, {4, 5, 6, 7}, 2},
              {{2, 2}, Easy, {2, 4, 6, 8}, 2},
              {{2, 9}, Medium, {10, 12, 14, 16, 18}, 2},
              {{4, 8}, Hard, {16, 20, 24, 28, 32}, 3}};
  for (auto& [fact, difficulty, chain, rows] : maps)
    for (int seed = 1; seed < 5; seed++) {
      Open(fact, difficulty, seed);
      const auto& map = *game->map;
      EXPECT_EQ(map.startBuilding->currentValue, chain.front());
      EXPECT_EQ(map.boss->currentValue, chain.back());
      ASSERT_EQ(map.inSceneBuildings.size(), chain.size() - 2);
      for (size_t i = 0; i < map.inSceneBuildings.size(); i++) {
        const auto& column = map.inSceneBuildings[i];
        EXPECT_EQ(column.size(), rows);
        EXPECT_EQ(std::ranges::count(column, chain[i + 1], &WarriorAdventureBuilding::currentValue),
                  1);
      }
    }
}

TEST_F(WarriorAdventureTest, RecordsTheChainAsFarAsTheWarriorCame) {
  Open({4, 8}, Hard);
  EXPECT_TRUE(round->Answer(true));
  EXPECT_EQ(Records(), (std::vector{4, 5, 6, 7, 8}));
  EXPECT_FLOAT_EQ(round->End().questions[0].probability, 1 / 3.f);

  Open({4, 8}, Hard);  // past the second column
  const Vector2 first = PlaceOf(Find(0, 20)), boss = PlaceOf(*game->map->boss);
  Stroke({Home(),
          first - Vector2{1, 0},
          first + Vector2{1, 0},
          {first.x + 1, 3.6f},
          {boss.x, 3.6f},
          boss});
  EXPECT_EQ(Records(), (std::vector{4, 5, -6, -5}));
  EXPECT_EQ(round->Get<framework::NoticeView>().content->text, "16-20-24-28-32");
  const auto isMarked = [](const auto& building) {
    return building.flagSprite->tint != engine::Color{1, 1, 1};
  };
  EXPECT_TRUE(isMarked(Find(1, 24)) && isMarked(Find(2, 28)));

  Open({4, 8}, Hard);  // nothing is drawn
  EXPECT_FALSE(round->PressTimer());
  EXPECT_EQ(Records(), (std::vector{-5, -4}));
}

TEST_F(WarriorAdventureTest, AWayBeginsAtItsStartAndGoesOnFromItsEnd) {
  Open({3, 7}, Easy);
  const auto& line = *game->guideline;
  Stroke({{0, 3.5f}, {2, 3.5f}});
  EXPECT_TRUE(line.IsNoticeShown());
  Stroke({Home(), Home() + Vector2{1, 0}});
  EXPECT_FALSE(line.IsNoticeShown());
  const size_t length = line.Points().size();
  Stroke({{0, 3.5f}, {1, 3.5f}});
  EXPECT_GT(line.Points().size(), length);
  EXPECT_LT((line.Points().front() - Home()).Length(), .1f);
  Stroke({Home()});
  EXPECT_LT(line.Points().size(), length);
}

TEST_F(WarriorAdventureTest, TheWarriorWaitsUntilTheFingerLeavesTheBoss) {
  Open({3, 7}, Easy);
  const auto& timer = round->Get<framework::Timer>();
  const Vector2 boss = PlaceOf(*game->map->boss);
  Stroke({Home(), boss}, false);
  engine::input.CancelAll();  // something took the finger away
  round->Frames(1);
  Stroke({Home(), Home() + Vector2{1, 0}});
  round->Frames(2);
  EXPECT_TRUE(timer.IsPlaying());
  Stroke({Home(), boss, boss - Vector2{0, 1}}, false);
  EXPECT_TRUE(timer.IsPlaying());
  engine::input.Release(Pixel(boss));
  round->Frames(2);
  EXPECT_FALSE(timer.IsPlaying());
}

}  // namespace minigames::warrior_adventure
