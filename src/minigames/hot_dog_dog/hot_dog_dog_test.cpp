#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"
#include "minigames/hot_dog_dog/hot_dog_dog_game.h"

namespace minigames::hot_dog_dog {
using enum core::ActivityDifficulty;
using framework::RoundRehearsal;

struct HotDogDogTest : testing::Test {
  void Open(core::ActivityDifficulty difficulty = Easy) {
    round.emplace("HotDogDog",
                  core::ActivityRoundSettings{.fact = {4, 3}, .difficulty = difficulty});
    game = &round->Get<HotDogGame>();
    round->Begin();
  }
  void Bite(int times) {
    for (; times > 0; times--) {
      round->Tap(engine::Vector2{0, 0});
      round->Seconds(.2);
    }
  }
  std::optional<RoundRehearsal> round;
  HotDogGame* game = nullptr;
};

TEST_F(HotDogDogTest, EnoughIsRightAndMoreEndsTheRound) {
  for (const int bites : {2, 3, 4}) {
    SCOPED_TRACE(bites);
    Open();
    EXPECT_EQ(game->doggy->textCorrectValue->text, "12");
    Bite(bites);
    EXPECT_EQ(round->Get<framework::Timer>().IsPlaying(), bites < 4);
    if (bites < 4) EXPECT_EQ(round->PressTimer(), bites == 3);
    const auto& state = round->End();
    EXPECT_EQ(state.success, bites == 3);
    ASSERT_EQ(state.questions.size(), 1);
    EXPECT_EQ(state.questions[0].multiplication, core::Multiplication(4, 3));
    EXPECT_FLOAT_EQ(state.questions[0].probability, .1f);
    EXPECT_EQ(state.questions[0].success, bites == 3);
  }
}

TEST_F(HotDogDogTest, TheQueueMovesUpAndStaysAsLong) {
  Open();
  round->Seconds(1);
  const auto& queue = game->pathLine->HotDogs();
  const auto places = [&] {
    std::vector<float> all;
    for (auto* hotDog : queue) all.push_back(std::round(hotDog->node.WorldPosition().x * 100));
    return all;
  };
  const auto before = places();
  const HotDog* second = queue[1];
  EXPECT_GT(before.size(), 6);
  Bite(1);
  round->Seconds(.2);
  EXPECT_EQ(queue.front(), second);
  EXPECT_EQ(places(), before);
  for (auto* hotDog : queue) EXPECT_EQ(hotDog->textValue->text, "4");
}

TEST_F(HotDogDogTest, TapsWhileItsMouthClosesAreOneBite) {
  Open();
  for (int tap = 0; tap < 2; tap++) {
    engine::input.Press({});
    round->Frames(1);
    engine::input.Release({});
    round->Frames(1);
  }
  round->Seconds(.1);
  EXPECT_EQ(game->BiteCount(), 1);
}

TEST_F(HotDogDogTest, ABiteThatComesTooLateChangesNothing) {
  Open();
  Bite(3);
  round->Tap(engine::Vector2{0, 0});
  round->Get<framework::Timer>().StopTimer();
  round->Seconds(.5);
  EXPECT_EQ(game->BiteCount(), 3);
  EXPECT_TRUE(round->End().questions[0].success);
}

TEST_F(HotDogDogTest, AFingerThatStillLiesThereWhenTheTimeIsOverFeedsNobody) {
  Open();
  engine::input.Press({});
  round->Frames(2);
  EXPECT_FALSE(round->Wait());
  const HotDog* first = game->pathLine->HotDogs().front();
  round->Seconds(.3);
  EXPECT_EQ(game->pathLine->HotDogs().front(), first);
  engine::input.Release({});
}

}  // namespace minigames::hot_dog_dog
