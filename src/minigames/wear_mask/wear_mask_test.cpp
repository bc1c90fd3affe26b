#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"
#include "minigames/wear_mask/wear_mask_game.h"

namespace minigames::wear_mask {
using framework::RoundRehearsal;

TEST(WearMaskTest, AsksForTheWidthAndShowsWhoItIsFor) {
  for (const bool isRight : {true, false}) {
    RoundRehearsal round("WearMask", {.fact = {3, 4}});
    const auto& game = round.Get<WearMaskGame>();
    EXPECT_EQ(game.textFormula->text, "12/3=");
    round.Answer(isRight);
    round.Seconds(.5);
    EXPECT_EQ(game.face->faceHappy->IsOn(), isRight);
    EXPECT_EQ(game.face->faceSad->IsOn(), !isRight);
    EXPECT_EQ(game.resultScreen->text->text, isRight ? "Bravo!" : "Oops!");
    EXPECT_EQ(game.textFormula->answer, "4");
  }
}

TEST(WearMaskTest, OnlyABandThatWasPulledAnswers) {
  RoundRehearsal round("WearMask", {.fact = {7, 2}});
  round.Begin();
  for (int taps = 0; taps < 3; taps++) round.Tap("Handle");
  round.Seconds(1);
  EXPECT_TRUE(round.Get<framework::Timer>().IsPlaying());
  EXPECT_TRUE(round.Answer(true));
}

TEST(WearMaskTest, ATapAfterABrokenOffPullIsNoAnswer) {
  RoundRehearsal round("WearMask", {.fact = {7, 2}});
  round.Begin();
  const engine::Node& handle = round.Find("Handle");
  const engine::Vector2 start = round.PixelOf(handle);
  engine::input.Press(start);
  round.Seconds(.2);
  engine::input.Move(start - engine::Vector2{150, 0});
  round.Seconds(.1);
  engine::input.CancelAll();  // as when the game is put away
  round.Seconds(.5);
  engine::input.Press(round.PixelOf(handle));
  round.Seconds(.05);
  engine::input.Release(round.PixelOf(handle));
  round.Seconds(1);
  EXPECT_TRUE(round.Get<framework::Timer>().IsPlaying());
}

TEST(WearMaskTest, AFlickedHandleComesBackToItsBand) {
  RoundRehearsal round("WearMask", {.fact = {7, 2}});
  round.Begin();
  const engine::Node& handle = round.Find("Handle");
  const engine::Vector2 start = round.PixelOf(handle);
  engine::input.Press(start);
  round.Frames(2);
  engine::input.Move(start - engine::Vector2{150, 0});
  round.Frames(2);
  engine::input.Release(start - engine::Vector2{150, 0});
  round.Seconds(.5);
  EXPECT_NEAR(round.PixelOf(handle).x, start.x, 1);
  EXPECT_TRUE(round.Answer(true));
}

}  // namespace minigames::wear_mask
