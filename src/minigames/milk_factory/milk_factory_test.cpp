#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"
#include "minigames/milk_factory/milk_factory_game.h"

namespace minigames::milk_factory {

struct MilkFactoryTest : testing::Test {
  void Open(int table, int seed = 1) {
    round.emplace("MilkFactory", core::ActivityRoundSettings{.fact = {table, 4}}, seed);
    game = &round->Get<MilkFactoryGame>();
    round->Begin();
  }
  std::vector<MilkGroup*> Trays() const { return round->GetScene().root.FindAllBelow<MilkGroup>(); }
  void Hold(double seconds) {
    engine::input.Press({400, 200});
    round->Seconds(seconds);
    engine::input.Release({400, 200});
    round->Frames(1);
  }
  std::optional<framework::RoundRehearsal> round;
  MilkFactoryGame* game = nullptr;
};

TEST_F(MilkFactoryTest, TheBeltRunsWhileAFingerIsDown) {
  Open(7);
  ASSERT_EQ(Trays().size(), 1);  // it tells the table before anybody must hold
  EXPECT_EQ(Trays()[0]->textValue->text, "7");
  Hold(1.2);
  ASSERT_EQ(Trays().size(), 2);
  EXPECT_EQ(Trays()[0]->milkParent->Children().size(), 7);
  const float place = Trays()[0]->node.WorldPosition().x;
  round->Seconds(2);
  EXPECT_NEAR(Trays()[0]->node.WorldPosition().x, place, .05f);
  EXPECT_EQ(Trays().size(), 2);
}

TEST_F(MilkFactoryTest, WhoLetsGoWhenTheCountIsRightWins) {
  for (int seed = 1; seed < 8; seed++) {
    Open(3, seed);
    const int wanted = std::stoi(game->textQuestion->text) / 3;
    engine::input.Press({400, 200});
    EXPECT_TRUE(round->Until([&] { return game->box->Value() == wanted; }, 20));
    round->Seconds(.5);  // a child needs that long
    engine::input.Release({400, 200});
    round->Seconds(1);
    EXPECT_TRUE(round->PressTimer()) << wanted;
  }
}

TEST_F(MilkFactoryTest, WhatStillFallsAtTheEndIsNotCounted) {
  Open(3);
  const int wanted = std::stoi(game->textQuestion->text) / 3;
  engine::input.Press({400, 200});
  EXPECT_TRUE(round->Until(
      [&] {
        const auto trays = Trays();
        return int(trays.size()) > wanted && trays[wanted]->node.WorldPosition().y < 0;
      },
      20));
  round->Get<framework::Timer>().StopTimer();
  round->Seconds(1);
  EXPECT_TRUE(round->End().success);
  EXPECT_EQ(game->box->textValue->text, std::to_string(wanted));
}

TEST_F(MilkFactoryTest, EachTrayCountsOnceAndOneTooManyEndsTheRound) {
  for (int seed = 1; seed < 4; seed++) {
    Open(10, seed);
    const int wanted = std::stoi(game->textQuestion->text) / 10;
    const auto& timer = round->Get<framework::Timer>();
    engine::input.Press({400, 200});
    EXPECT_TRUE(round->Until([&] { return !timer.IsPlaying(); }, 20));
    engine::input.Release({400, 200});
    EXPECT_EQ(game->box->Value(), wanted + 1);
    const auto& state = round->End();
    EXPECT_FALSE(state.success);
    ASSERT_EQ(state.questions.size(), 1);
    EXPECT_EQ(state.questions[0].multiplication, core::Multiplication(10, wanted));
  }
}

}  // namespace minigames::milk_factory
