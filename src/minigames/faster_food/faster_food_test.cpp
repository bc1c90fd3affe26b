#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/faster_food/faster_food_game.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::faster_food {
using core::ActivityDifficulty;
using core::ActivitySpeed;
using engine::Vector2;

void Carry(engine::Rehearsal& child, const std::vector<Vector2>& way);

struct FasterFoodTest : testing::Test {
  void Open(core::Multiplication fact, ActivityDifficulty difficulty = ActivityDifficulty::Easy,
            ActivitySpeed speed = ActivitySpeed::Slow) {
    round.emplace("FasterFood", core::ActivityRoundSettings{
                                    .fact = fact, .difficulty = difficulty, .speed = speed});
    game = &round->Get<FasterFoodMain>();
    round->Begin();
    round->Seconds(.5);
  }
  Vector2 Food(int index) const { return round->PixelOf(game->Food()[index]->node); }
  Vector2 Cat(int index) const { return round->PixelOf(game->Characters()[index]->node); }
  int Eaten(int index) const { return game->Characters()[index]->CurrentFood(); }
  /// These and all between them, which lie in one row.
  void Give(int first, int last, int cat) {
    Carry(*round, {Food(first), Food(last), Cat(cat)});
    round->Seconds(.5);
  }
  std::optional<framework::RoundRehearsal> round;
  FasterFoodMain* game = nullptr;
};

TEST_F(FasterFoodTest, APileCountsAllThatItPassedOver) {
  Open({3, 4});
  Give(0, 0, 0);
  EXPECT_EQ(Eaten(0), 1);
  engine::input.Press(Food(1));
  round->Frames(5);
  EXPECT_EQ(game->player->carriedFoodText->text, "1");
  engine::input.Release(Food(1));
  round->Seconds(.5);
  Give(1, 3, 0);
  EXPECT_EQ(Eaten(0), 4);
  EXPECT_EQ(game->player->carriedFoodText->text, "");
  for (int i = 0; i < 4; i++) EXPECT_EQ(game->Food()[i]->State(), FoodState::Given);
}

TEST_F(FasterFoodTest, WhatNoCatTakesFliesBack) {
  Open({3, 4});
  const Vector2 home = Food(1);
  Carry(*round, {Food(0), Food(2), {20, 20}});
  round->Seconds(.5);
  EXPECT_EQ(Food(1), home);
  EXPECT_EQ(game->Food()[1]->State(), FoodState::Posed);
  // Nothing joins an empty hand.
  game->player->AddCarriedFood(*game->Food()[1]);
  EXPECT_EQ(game->Food()[1]->State(), FoodState::Posed);
  Give(0, 3, 1);
  EXPECT_EQ(Eaten(1), 4);
}

TEST_F(FasterFoodTest, TheRoundEndsWithTheLastPieceOrWithOneTooMany) {
  for (const bool isRight : {true, false}) {
    SCOPED_TRACE(isRight);
    Open({2, 3}, ActivityDifficulty::Hard);
    EXPECT_EQ(round->Answer(isRight), isRight);
    EXPECT_LT(game->State()->elapsed, game->State()->time);
    round->Seconds(.5);
    EXPECT_EQ(Eaten(0), isRight ? 3 : 4);
    EXPECT_EQ(game->Characters()[0]->OrderComplete(), !isRight);
    EXPECT_EQ(round->Get<engine::Animator>("Cat").CurrentState(),
              isRight ? "Cat_Happy" : "Cat_Sad");
    EXPECT_TRUE(game->bubbleLayoutGroup->FindAllBelow<SpeechBubble>().empty());
    EXPECT_EQ(game->feedbackSlide->feedbackText->text, isRight ? "2x3=6" : "");
    game->feedbackSlide->ResetFeedbackSlide();
    round->Seconds(.2);
    EXPECT_EQ(game->feedbackSlide->feedbackText->text, "");
    const auto& questions = round->End().questions;
    ASSERT_EQ(questions.size(), 1);
    EXPECT_EQ(questions[0].multiplication, core::Multiplication(2, 3));
    EXPECT_EQ(questions[0].probability, .25f);
    EXPECT_EQ(questions[0].success, isRight);
  }
}

TEST_F(FasterFoodTest, APileInTheHandIsNotServedWhenTheTimeIsOver) {
  Open({1, 4});
  engine::input.Press(Food(0));
  round->Frames(2);
  for (const Vector2 to : {Food(1), Food(2), Food(3), Cat(0)}) {
    engine::input.Move(to);
    round->Frames(6);
  }
  EXPECT_EQ(game->player->carriedFoodText->text, "4");
  EXPECT_FALSE(round->Wait());
  round->Seconds(1);
  EXPECT_EQ(Eaten(0), 0);
  EXPECT_FALSE(round->End().questions[0].success);
}

TEST_F(FasterFoodTest, TheTrayShowsRowsOnlyWhereItIsEasy) {
  struct Case {
    core::Multiplication fact;
    ActivityDifficulty difficulty;
    int columns, cells;
  };
  using enum ActivityDifficulty;
  for (const auto& [fact, difficulty, columns, cells] : {Case{{3, 4}, Easy, 4, 12},
                                                         {{10, 3}, Easy, 3, 30},
                                                         {{5, 3}, Easy, 5, 15},
                                                         {{5, 7}, Easy, 7, 35},
                                                         {{3, 4}, Medium, Counter::columns, 39},
                                                         {{4, 9}, Hard, Counter::columns, 39}}) {
    SCOPED_TRACE(engine::Format("{0}", fact));
    Open(fact, difficulty);
    EXPECT_EQ(game->counter->tray->columns, columns);
    EXPECT_EQ(game->counter->Tray().Children().size(), cells);
    EXPECT_EQ(game->Food().size(), fact.Product());
  }
}

TEST_F(FasterFoodTest, ScatteredSushiGivesMoreTime) {
  using enum ActivitySpeed;
  const auto timeOf = [this](ActivityDifficulty difficulty, ActivitySpeed speed) {
    Open({3, 4}, difficulty, speed);
    return game->State()->time;
  };
  const float most = 10 * 12 / 39.f;
  for (const auto& [speed, part] : {std::pair{Fast, 1.f}, {Normal, 1.5f}, {Slow, 2.f}})
    EXPECT_NEAR(timeOf(ActivityDifficulty::Medium, speed) - timeOf(ActivityDifficulty::Easy, speed),
                part * most, .01f);
}

TEST_F(FasterFoodTest, AHandShowsHowToPileUntilTheChildDoes) {
  const auto isShown = [this] { return game->player->hintAnimator->image->Enabled(); };
  Open({3, 4});
  EXPECT_FALSE(isShown());
  round->Seconds(4);
  EXPECT_TRUE(isShown());
  Give(0, 0, 0);
  EXPECT_TRUE(isShown());
  Give(1, 2, 0);
  EXPECT_FALSE(isShown());

  Open({3, 4});
  EXPECT_FALSE(round->PressTimer());
  round->Seconds(4);
  EXPECT_FALSE(isShown());
}

}  // namespace minigames::faster_food
