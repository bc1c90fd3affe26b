#include "minigames/toilet_paper/toilet_paper_game.h"

#include <gtest/gtest.h>

#include "minigames/framework/round_rehearsal.h"

namespace minigames::toilet_paper {
using engine::Vector2;
using framework::RoundRehearsal;

namespace {

/// From the sheet that counts, upwards.
void Pull(RoundRehearsal& round, float pixels, double seconds) {
  const Vector2 grip = round.PixelOf(*round.Get<ToiletPaperRollSlider>().currentPaperCheckPoint);
  round.Drag(grip, grip + Vector2{0, pixels}, seconds);
}

}  // namespace

TEST(ToiletPaperTest, AStripBeginsNearTheAnswerButNeverOnIt) {
  using enum core::ActivityDifficulty;
  for (auto [difficulty, nearest, farthest] :
       {std::tuple{Easy, 8, 11}, {Medium, 25, 49}, {Hard, 49, 80}})
    for (int seed = 1; seed < 6; seed++) {
      RoundRehearsal round("ToiletPaper", {.fact = {9, 9}, .difficulty = difficulty}, seed);
      round.Begin();
      const int far =
          std::abs(81 - round.Get<ToiletPaperRollSlider>().CurrentPaper()->currentValue);
      EXPECT_GE(far, nearest);
      EXPECT_LE(far, farthest);
    }
}

TEST(ToiletPaperTest, AFlickRollsOnUntilAFingerHoldsIt) {
  RoundRehearsal round("ToiletPaper",
                       {.fact = {9, 9}, .difficulty = core::ActivityDifficulty::Hard});
  const auto& slider = round.Get<ToiletPaperRollSlider>();
  const auto sheet = [&] { return slider.CurrentPaper()->currentValue; };
  round.Begin();
  Pull(round, -250, .15);
  const int released = sheet();
  round.Seconds(.5);
  const int later = sheet();
  EXPECT_GT(later, released + 2);
  Pull(round, 0, .1);
  const int held = sheet();
  round.Seconds(1);
  EXPECT_EQ(sheet(), held);
}

TEST(ToiletPaperTest, EveryoneGetsAShareUntilThePaperIsGone) {
  for (bool isRight : {true, false}) {
    RoundRehearsal round("ToiletPaper", {.fact = {7, 3}});
    EXPECT_EQ(round.Answer(isRight), isRight);
    round.End();
    int shared = 0;
    for (auto* kid : round.Get<ToiletPaperResultScreen>().Kids()) shared += kid->currentValue;
    EXPECT_EQ(shared, round.Get<ToiletPaperRollSlider>().CurrentPaper()->currentValue);
    EXPECT_EQ(round.Get<ToiletPaperResultScreen>().Kids().size(), 3);
  }
}

}  // namespace minigames::toilet_paper
