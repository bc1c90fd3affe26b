#include <gtest/gtest.h>

#include "engine/input.h"
#include "engine/screen.h"
#include "minigames/framework/round_rehearsal.h"
#include "minigames/frog/frog_game.h"

namespace minigames::frog {

/// All beetles stand still where a test puts them.
struct FrogTest : testing::Test {
  void Open(std::vector<std::pair<int, engine::Vector2>> beetles) {
    round.emplace("Frog", core::ActivityRoundSettings{.fact = {3, 4}});
    game = &round->Get<SlingshotGame>();
    round->Begin();
    const auto all = game->Flying();
    ASSERT_EQ(all.size(), 6);
    for (size_t i = 0; i < all.size(); i++) {
      all[i]->node.Need<Trajectory>().SetEnabled(false);
      const auto [value, at] =
          i < beetles.size() ? beetles[i] : std::pair{1, engine::Vector2(5, -5)};
      all[i]->Initialize(i >= 3, value, at);
    }
    round->Frames(1);
  }
  void ShootAt(engine::Vector2 place) {
    const auto pixel = [](engine::Vector2 at) {
      return engine::Camera::MainView().WorldToScreen(at).Flat();
    };
    round->Drag(pixel({0, 0}), pixel(-place), .05);
    round->Seconds(.4);
  }
  std::vector<std::tuple<int, int, bool>> Records() {  // multiplicand, chance in percent, success
    std::vector<std::tuple<int, int, bool>> records;
    for (auto& record : round->End().questions)
      records.emplace_back(record.multiplication.multiplicand,
                           int(std::lround(record.probability * 100)), record.success);
    return records;
  }
  using Expected = std::vector<std::tuple<int, int, bool>>;
  std::optional<framework::RoundRehearsal> round;
  SlingshotGame* game = nullptr;
};

TEST_F(FrogTest, EatingAllMultiplesWins) {
  Open({{6, {3, 0}}, {12, {0, 3}}, {6, {-3, 0}}});
  for (auto place : {engine::Vector2{0, 4}, {4, 0}, {-4, 0}}) ShootAt(place);
  EXPECT_EQ(Records(), (Expected{{4, 50, true}, {2, 40, true}, {2, 25, true}}));
  EXPECT_TRUE(game->State()->success);
}

TEST_F(FrogTest, AnIntruderOnTheWayEndsIt) {
  Open({{6, {2, 0}}, {12, {0, 3}}, {9, {5.4f, 0}}, {10, {3.8f, 0}}});
  ShootAt({5.9f, 0});
  EXPECT_EQ(game->Flying().size(), 3);  // all on the way are eaten
  EXPECT_EQ(
      Records(),
      (Expected{{2, 50, true}, {2, 50, false}, {4, 50, false}, {3, 50, false}, {4, 33, false}}));
  EXPECT_EQ(round->Get<framework::NoticeView>().content->text, "3x4=12");
}

TEST_F(FrogTest, ATapDoesntShootWhereTheLastPullAimed) {
  Open({{6, {3, 0}}, {12, {0, 3}}, {6, {-3, 0}}});
  ShootAt({4, 0});
  game->Flying()[0]->Initialize(false, 12, {3, 0});
  engine::input.isMobile = true;  // there a drag begins a frame later
  engine::input.Press({200, 200});
  engine::input.Release({200, 200});
  round->Seconds(.5);
  EXPECT_EQ(game->Flying().size(), 5);
}

TEST_F(FrogTest, WhatIsLeftWhenTheTimeIsOverWasMissed) {
  Open({{6, {3, 0}}, {12, {0, 3}}, {6, {-3, 0}}});
  ShootAt({0, 4});
  EXPECT_FALSE(round->PressTimer());
  ShootAt({4, 0});  // too late
  EXPECT_EQ(Records(), (Expected{{4, 50, true}, {2, 40, false}}));
}

TEST_F(FrogTest, APullThatNobodyLetsGoEatsNothing) {
  Open({{6, {3, 0}}, {12, {0, 3}}, {6, {-3, 0}}});
  const auto pixel = [](engine::Vector2 at) {
    return engine::Camera::MainView().WorldToScreen(at).Flat();
  };
  engine::input.Press(pixel({0, 0}));
  round->Frames(2);
  engine::input.Move(pixel({0, -4}));
  round->Frames(2);
  EXPECT_FALSE(round->Wait());
  round->Seconds(.5);
  EXPECT_EQ(game->Flying().size(), 6);
  engine::input.Release(pixel({0, -4}));
  EXPECT_EQ(Records(), (Expected{{2, 50, false}, {4, 50, false}}));
}

TEST(FrogFlightTest, EachNumberCanBeReadAllTheTime) {
  const engine::Finally restore([] { engine::screen.pixels = {1280, 720}; });
  engine::screen.pixels = {960, 720};  // there the clock takes most of the pond
  framework::RoundRehearsal round("Frog",
                                  {.fact = {10, 4}, .speed = core::ActivitySpeed::Infinite});
  const auto& game = round.Get<SlingshotGame>();
  for (int i = 0; i < 300; i++) {
    round.Seconds(.1);
    for (auto* beetle : game.Flying()) {
      const engine::Vector2 pixel = round.PixelOf(beetle->node);
      EXPECT_FALSE(pixel.x > 730 && pixel.y < 330) << "it hides under the clock";
      EXPECT_LT(pixel.y, 580) << "or under the sign";
      for (auto* other : game.Flying())
        if (other != beetle)
          EXPECT_GT((other->node.position - beetle->node.position).Length(), 1.6f);
    }
  }
}

TEST_F(FrogTest, IntrudersAreBetweenMultiples) {
  for (int seed = 1; seed < 20; seed++) {
    round.emplace("Frog", core::ActivityRoundSettings{.fact = {5, 4}}, seed);
    round->Begin();
    for (auto* beetle : round->Get<SlingshotGame>().Flying()) {
      EXPECT_EQ(beetle->Value() % 5 != 0, beetle->IsIntruder());
      EXPECT_GT(beetle->Value(), 0);
      EXPECT_LT(beetle->Value(), 55);
    }
  }
}

}  // namespace minigames::frog
