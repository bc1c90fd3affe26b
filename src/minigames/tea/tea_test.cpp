#include <gtest/gtest.h>

#include "minigames/framework/round_rehearsal.h"
#include "minigames/tea/tea_game.h"

namespace minigames::tea {

struct TeaTest : testing::Test {
  void Open(core::Multiplication fact) {
    round.emplace("Tea",
                  core::ActivityRoundSettings{.fact = fact, .speed = core::ActivitySpeed::Slow});
    game = &round->Get<TeaMain>();
    round->Begin();
  }
  void Pour(int times) {
    for (; times > 0; times--) {
      round->Tap(game->teaPot->node);
      round->Seconds(.4);
    }
    round->Seconds(1);
  }
  std::optional<framework::RoundRehearsal> round;
  TeaMain* game = nullptr;
};

TEST_F(TeaTest, AsManyPoursAsTheTableSays) {
  for (const int pours : {2, 3, 4}) {
    SCOPED_TRACE(pours);
    Open({3, 7});
    Pour(pours);
    EXPECT_EQ(game->teaCup->TeaInCup(), 7 * pours);
    EXPECT_EQ(round->PressTimer(), pours == 3);
    const auto& questions = round->End().questions;
    ASSERT_EQ(questions.size(), 1);
    EXPECT_EQ(questions[0].multiplication, core::Multiplication(3, 7));
    EXPECT_EQ(questions[0].success, pours == 3);
  }
}

TEST_F(TeaTest, AFullCupTakesNoMore) {
  Open({10, 4});
  Pour(12);
  EXPECT_EQ(game->teaCup->TeaInCup(), 40);
  EXPECT_NEAR(game->teaRuler->rulerFill->fillAmount, 10 / 12.f, .01f);
}

TEST_F(TeaTest, OnlyThePotPoursAndOnlyOnceAtATime) {
  Open({3, 4});
  round->Tap(game->teaCup->node);
  round->Tap(game->teaPot->node);
  round->Tap(game->teaPot->node);  // while it pours
  round->Seconds(1.5);
  EXPECT_EQ(game->teaCup->TeaInCup(), 4);
}

TEST_F(TeaTest, ADropThatStillFallsDoesNotCount) {
  Open({3, 4});
  Pour(2);
  round->Tap(game->teaPot->node);
  round->Seconds(.3);
  EXPECT_FALSE(round->PressTimer());
  round->Seconds(1);
  EXPECT_EQ(game->teaCup->TeaInCup(), 8);
  EXPECT_FALSE(round->End().questions[0].success);
}

}  // namespace minigames::tea
