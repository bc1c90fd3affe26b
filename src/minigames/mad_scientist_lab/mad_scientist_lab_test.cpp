#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"
#include "minigames/mad_scientist_lab/mad_scientist_lab_game.h"

namespace minigames::mad_scientist_lab {
using enum core::ActivityDifficulty;

struct MadScientistLabTest : testing::Test {
  void Open(core::Multiplication fact, core::ActivityDifficulty difficulty, int seed = 1) {
    round.emplace("MadScientistLab",
                  core::ActivityRoundSettings{.fact = fact, .difficulty = difficulty}, seed);
    game = &round->Get<MadScientistGame>();
    round->Begin();
  }
  static std::vector<int> Values(const std::vector<MadScientistBaker*>& bakers) {
    std::vector<int> values;
    for (auto* baker : bakers)
      if (baker->node.IsOn()) values.push_back(baker->currentValue);
    return values;
  }
  void PourIn(MadScientistBaker& baker) {
    round->Drag(round->PixelOf(baker.node), round->PixelOf(game->bakerResult->node));
    round->Seconds(1);
  }
  std::optional<framework::RoundRehearsal> round;
  MadScientistGame* game = nullptr;
};

TEST_F(MadScientistLabTest, OnePairMakesTheAnswer) {
  const struct {
    core::ActivityDifficulty difficulty;
    size_t tables, multipliers;
  } cases[] = {{Easy, 1, 2}, {Medium, 2, 3}, {Hard, 3, 4}};
  for (const auto& [difficulty, tables, multipliers] : cases)
    for (int seed = 1; seed < 8; seed++) {
      Open({4, 6}, difficulty, seed);
      const auto left = Values(game->bakers->tableBakers);
      const auto right = Values(game->bakers->multiplierBakers);
      EXPECT_EQ(left.size(), tables);
      EXPECT_EQ(right.size(), multipliers);
      int pairs = 0;
      for (int one : left)
        for (int other : right) pairs += one * other == 24;
      EXPECT_EQ(pairs, 1);
    }
}

TEST_F(MadScientistLabTest, TheFlaskTakesOneOfEachKind) {
  Open({3, 4}, Hard);
  const auto& flask = *game->bakerResult;
  auto &first = *game->bakers->tableBakers[0], &second = *game->bakers->tableBakers[1];
  const auto home = second.node.position;
  PourIn(first);
  EXPECT_EQ(flask.textValue->text, std::to_string(first.currentValue) + "x");
  EXPECT_EQ(first.textValue->text, "0");
  PourIn(second);
  EXPECT_EQ(flask.textValue->text, std::to_string(first.currentValue) + "x");
  EXPECT_NEAR((second.node.position - home).Length(), 0, .01f);
  EXPECT_EQ(flask.CurrentValue(), 0);
  EXPECT_FALSE(round->PressTimer());
  const auto& state = round->End();
  ASSERT_EQ(state.questions.size(), 1);
  EXPECT_FLOAT_EQ(state.questions[0].probability, 1 / 12.f);
}

TEST_F(MadScientistLabTest, NothingFlowsAfterTheVerdict) {
  Open({3, 4}, Easy);
  auto& bakers = *game->bakers;
  PourIn(*bakers.tableBakers[0]);
  const auto right =
      std::ranges::find(bakers.multiplierBakers, 4, &MadScientistBaker::currentValue);
  round->Drag(round->PixelOf((*right)->node), round->PixelOf(game->bakerResult->node));
  round->Get<framework::Timer>().StopTimer();  // while the beaker tilts
  round->Seconds(2);
  EXPECT_EQ(game->bakerResult->textValue->text, "3x");
  EXPECT_EQ((*right)->textValue->text, "4");
  EXPECT_FALSE(round->End().questions[0].success);
}

TEST_F(MadScientistLabTest, ABeakerThatNobodyLetGoOfStaysFull) {
  Open({3, 4}, Easy);
  auto& baker = *game->bakers->tableBakers[0];
  const auto from = round->PixelOf(baker.node), to = round->PixelOf(game->bakerResult->node);
  engine::input.Press(from);
  for (float part : {.5f, .8f, 1.f}) {
    round->Frames(3);
    engine::input.Move(engine::Mix(from, to, part));
  }
  round->Frames(3);
  engine::input.Cancel();  // a call comes
  round->Seconds(1);
  EXPECT_TRUE(game->bakerResult->IsEmpty());
  EXPECT_EQ(baker.textValue->text, "3x");
}

}  // namespace minigames::mad_scientist_lab
