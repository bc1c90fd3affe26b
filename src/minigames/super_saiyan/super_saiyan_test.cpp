#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"
#include "minigames/super_saiyan/super_saiyan_game.h"

namespace minigames::super_saiyan {

TEST(SuperSaiyanTest, TapsCountUpAndWaitingCountsDown) {
  framework::RoundRehearsal round("SuperSaiyan", {.fact = {6, 4}});
  const auto& game = round.Get<SuperSaiyanMain>();
  round.Begin();
  const int start = game.NowPowerCount();
  round.Seconds(2.7);  // 50 of 100 drain in 2.5 s
  EXPECT_EQ(game.NowPowerCount(), start - 1);
  for (int i = 0; i < 4; i++) round.Tap(engine::Vector2{300, 300});
  EXPECT_EQ(game.NowPowerCount(), start);
  EXPECT_EQ(game.textPowerCount->text, std::to_string(start));
}

/// It has just become full, and would be empty again before the hand is at the clock.
TEST(SuperSaiyanTest, WhatIsCountedStaysUntilTheHandIsAtTheClock) {
  framework::RoundRehearsal round("SuperSaiyan", {.fact = {6, 4}});
  const auto& game = round.Get<SuperSaiyanMain>();
  round.Begin();
  const auto& asked = game.textQuestion->text;
  const int answer = 6 * std::stoi(asked.substr(asked.find('x') + 1));
  while (game.NowPowerCount() < answer) round.Tap(engine::Vector2{300, 300});
  round.Seconds(4.5);  // it looks once more
  EXPECT_TRUE(round.PressTimer());
}

TEST(SuperSaiyanTest, BeginsBelowTheAnswerButNeverAlwaysAsFar) {
  for (int table = 1; table <= 10; table++) {
    SCOPED_TRACE(table);
    std::set<int> ways;
    for (int seed = 1; seed < 9; seed++) {
      framework::RoundRehearsal round("SuperSaiyan", {.fact = {table, 4}}, seed);
      round.Begin();
      int factor = 0;
      const auto& game = round.Get<SuperSaiyanMain>();
      std::sscanf(game.textQuestion->text.c_str(), "%*dx%d", &factor);
      const int way = table * factor - game.NowPowerCount();
      EXPECT_GE(game.NowPowerCount(), 0);
      EXPECT_GE(way, std::min(2, table * factor));
      EXPECT_LT(way, std::max(5, table));
      ways.insert(way);
    }
    EXPECT_GT(ways.size(), 1);
  }
}

TEST(SuperSaiyanTest, AThumbThatStillLiesThereAtTheEndIsNoTap) {
  framework::RoundRehearsal round("SuperSaiyan");
  round.Begin();
  auto& game = round.Get<SuperSaiyanMain>();
  game.onAddForce.Add(&game, [] { ADD_FAILURE() << "Its flash would put out the light"; });
  engine::input.Press({300, 300}, 1);
  round.Frames(2);
  round.PressTimer();
}

TEST(SuperSaiyanTest, RecordsAndExplainsWhatItAsked) {
  framework::RoundRehearsal round("SuperSaiyan", {.fact = {6, 4}});
  round.Begin();
  const std::string question = round.Get<SuperSaiyanMain>().textQuestion->text;
  EXPECT_FALSE(round.PressTimer());
  round.Tap(engine::Vector2{300, 300});  // too late
  const auto& questions = round.End().questions;
  ASSERT_EQ(questions.size(), 1);
  EXPECT_EQ(questions[0].multiplication.ToString(), question);
  EXPECT_FALSE(questions[0].success);
  EXPECT_TRUE(round.Get<framework::NoticeView>().content->text.starts_with(question + "="));
}

}  // namespace minigames::super_saiyan
