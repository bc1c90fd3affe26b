#include <gtest/gtest.h>

#include "minigames/framework/round_rehearsal.h"
#include "minigames/kick_football/kick_football_base.h"

namespace minigames::kick_football {
using enum core::ActivityDifficulty;

TEST(KickFootballTest, WhatTheArrowPointsAtDecides) {
  enum When { Right, Wrong, Never };
  for (const auto [difficulty, targets, when] :
       {std::tuple{Easy, 2, Right}, {Medium, 4, Wrong}, {Hard, 5, Right}, {Hard, 5, Never}}) {
    SCOPED_TRACE(targets);
    framework::RoundRehearsal round("KickFootball", {.fact = {7, 3}, .difficulty = difficulty});
    const auto& game = round.Get<KickFootballBase>();
    ASSERT_EQ(game.scorableManager->scorables.size(), targets);
    const bool isRight = when == Never ? round.Wait() : round.Answer(when == Right);
    EXPECT_EQ(isRight, when == Right);
    const auto& [fact, probability, success, generated] = round.End().questions.at(0);
    EXPECT_EQ(fact.multiplier, 7);
    EXPECT_FLOAT_EQ(probability, 1.f / targets);
    EXPECT_EQ(success, isRight);
    for (auto* scorable : game.scorableManager->scorables)
      EXPECT_EQ(scorable->node.scale.x > 0, !isRight || scorable->CurrentValue() == fact.Product());
    if (isRight) continue;
    const auto& notice = round.Get<framework::NoticeView>();
    EXPECT_EQ(notice.content->text, engine::Format("{0}={1}", fact.Product(), fact));
    for (auto* scorable : game.scorableManager->scorables)  // it covers none of them
      EXPECT_LT(round.PixelOf(notice.node).y + 95, round.PixelOf(scorable->node).y);
  }
}

TEST(KickFootballTest, TheArrowAlwaysHasATarget) {
  for (const auto difficulty : {Easy, Medium, Hard}) {
    framework::RoundRehearsal round("KickFootball", {.fact = {10, 10}, .difficulty = difficulty});
    const auto& game = round.Get<KickFootballBase>();
    round.Begin();
    // In one swing it comes by each of them, from the right to the left, and rests on none for
    // long.
    const auto& scorables = game.scorableManager->scorables;
    for (size_t i = scorables.size(); i-- > 0;)
      EXPECT_TRUE(round.Until([&] { return game.football->CurrentScorable() == scorables[i]; }, .9))
          << "target " << i << " of " << scorables.size();
  }
}

TEST(KickFootballTest, ATouchOnANumberKicksNothing) {
  framework::RoundRehearsal round("KickFootball", {.fact = {7, 3}, .difficulty = Hard});
  round.Begin();
  for (const auto* scorable : round.Get<KickFootballBase>().scorableManager->scorables) {
    round.Tap(scorable->textValue->node);
    EXPECT_TRUE(round.Get<framework::Timer>().IsPlaying());
  }
  round.Tap("Keeper");
  EXPECT_FALSE(round.Get<framework::Timer>().IsPlaying());
}

TEST(KickFootballTest, OnlyTheFirstTapKicks) {
  framework::RoundRehearsal round("KickFootball", {.fact = {2, 2}});
  const auto& game = round.Get<KickFootballBase>();
  round.Begin();
  round.Tap(engine::Vector2{300, 100});
  const auto* target = game.football->CurrentScorable();
  const float elapsed = round.Get<framework::Timer>().Elapsed();
  for (int taps = 0; taps < 5; taps++) round.Tap(engine::Vector2{900, 500});
  round.Seconds(1);
  EXPECT_EQ(game.football->CurrentScorable(), target);
  EXPECT_EQ(round.Get<framework::Timer>().Elapsed(), elapsed);
  round.End();
}

}  // namespace minigames::kick_football
