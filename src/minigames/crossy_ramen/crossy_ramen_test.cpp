#include <gtest/gtest.h>

#include "minigames/crossy_ramen/crossy_ramen_game.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::crossy_ramen {
using enum core::ActivityDifficulty;

struct CrossyRamenTest : testing::Test {
  void Open(core::Multiplication fact, core::ActivityDifficulty difficulty = Medium) {
    round.emplace("CrossyRamen",
                  core::ActivityRoundSettings{
                      .fact = fact, .difficulty = difficulty, .speed = core::ActivitySpeed::Slow});
    game = &round->Get<CrossyRamenGame>();
    round->Begin();
  }
  /// Puts a platform of the next row before the dumpling, or so far aside, and hops.
  void HopOn(int number, float aside = 0) {
    const auto& row = game->platforms->Rows()[game->platforms->JumpStep()];
    const auto platform = std::ranges::find(row.platforms, number, &JumpPlatform::currentValue);
    ASSERT_NE(platform, row.platforms.end()) << number;
    const float way = game->player->node.WorldPosition().x - (*platform)->node.WorldPosition().x;
    for (auto* each : row.platforms) each->node.position.x += way + aside, each->StartMove(false);
    round->Tap(engine::Vector2{0, 0});
    round->Seconds(.4);
  }
  std::optional<framework::RoundRehearsal> round;
  CrossyRamenGame* game = nullptr;
};

TEST_F(CrossyRamenTest, CountsUpToTheGoal) {
  Open({3, 9});
  EXPECT_EQ(game->textStarMultiplier->text, "12");
  for (int number : {15, 18, 21, 24, 27}) {
    HopOn(number);
    const auto& text = *game->player->TargetPlatform()->textValue;
    EXPECT_LT(text.node.WorldPosition().y, game->player->node.WorldPosition().y);  // not behind it
  }
  HopOn(framework::MultAnswer3DBase::none, 1.7f);  // the raft is wide
  const auto& state = round->End();
  EXPECT_TRUE(state.success);
  ASSERT_EQ(state.questions.size(), 5);
  for (int i = 0; i < 5; i++) {
    EXPECT_EQ(state.questions[i].multiplication, core::Multiplication(3, 5 + i));
    EXPECT_TRUE(state.questions[i].success);
    EXPECT_FLOAT_EQ(state.questions[i].probability, .33f);
  }
}

TEST_F(CrossyRamenTest, WhoTouchesTheRightPlatformLandsOnIt) {
  Open({3, 9});
  for (int number : {15, 18, 21, 24, 27}) {
    const int step = game->platforms->JumpStep();
    const auto& row = game->platforms->Rows()[step].platforms;
    const auto& platform = **std::ranges::find(row, number, &JumpPlatform::currentValue);
    for (int touches = 0; touches < 60 && game->platforms->JumpStep() == step; touches++) {
      if (std::abs(platform.node.WorldPosition().x) < soupHalfWidth) round->Tap(platform.node);
      round->Seconds(.1);
    }
    round->Seconds(.4);
    ASSERT_EQ(game->player->TargetPlatform(), &platform) << number;
  }
}

TEST_F(CrossyRamenTest, WhoTouchesARowTooHighOnlyLooksThere) {
  Open({3, 9});
  const auto& row = game->platforms->Rows()[game->platforms->JumpStep() + 1].platforms;
  int touches = 0;
  for (auto* platform : row)
    if (platform->collider->IsOn() && std::abs(platform->node.WorldPosition().x) < soupHalfWidth) {
      round->Tap(platform->node);
      touches++;
    }
  EXPECT_GT(touches, 0);
  EXPECT_EQ(game->platforms->JumpStep(), 0);
}

TEST_F(CrossyRamenTest, AWrongNumberSinks) {
  Open({4, 2}, Hard);
  EXPECT_EQ(game->textStarMultiplier->text, "4");
  HopOn(8);
  const auto& row = game->platforms->Rows()[1].platforms;
  const auto wrong = std::ranges::find_if(row, [](auto* platform) {
    return platform->currentValue != 12 && platform->collider->IsOn();
  });
  HopOn((*wrong)->currentValue);
  const auto& questions = round->End().questions;
  ASSERT_EQ(questions.size(), 2);
  EXPECT_EQ(questions[1].multiplication, core::Multiplication(4, 3));
  EXPECT_FALSE(questions[1].success);
  EXPECT_EQ(round->Get<framework::NoticeView>().content->text, "4-8-12-16-20-24-28-32-36");
}

TEST_F(CrossyRamenTest, ARowHasAtMostOneHoleAndNeverForAMultiple) {
  for (int i = 0; i < 10; i++) {
    Open({7, 5}, Hard);
    for (auto& row : game->platforms->Rows()) {
      int holes = 0;
      for (auto* platform : row.platforms)
        if (!platform->collider->IsOn()) {
          holes++;
          EXPECT_NE(platform->currentValue % 7, 0);
        }
      EXPECT_LE(holes, 1);
    }
  }
}

TEST_F(CrossyRamenTest, TheEndOfTheTimeStopsAJump) {
  Open({3, 9});
  round->Tap(engine::Vector2{0, 0});
  round->Tap(engine::Vector2{0, 0});  // in the air: it counts for nothing
  EXPECT_EQ(game->platforms->JumpStep(), 1);
  round->Get<framework::Timer>().StopTimer();
  round->Seconds(2);
  const auto& state = round->End();
  EXPECT_FALSE(state.success);
  EXPECT_TRUE(state.questions.empty());
}

}  // namespace minigames::crossy_ramen
