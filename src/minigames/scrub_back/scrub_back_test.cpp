#include "minigames/scrub_back/scrub_back_game.h"

#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::scrub_back {
namespace {

struct ScrubBackTest : testing::Test {
  framework::RoundRehearsal round{"ScrubBack", {.fact = {7, 4}}};
  const std::string& count = round.Get<ScrubBackGame>().textScrubCount->text;
  int tilt = 0;

  /// As a hand does it, not at once.
  void TiltTo(int degrees) {
    while (tilt != degrees) {
      tilt += degrees > tilt ? 1 : -1;
      engine::input.Tilt(engine::Quaternion::Euler(0, 0, 90 + tilt));
      round.Frames(1);
    }
  }
};

}  // namespace

TEST_F(ScrubBackTest, OnlyAFullSwingCounts) {
  round.Begin();
  EXPECT_EQ(count, "0 Scrubs");
  TiltTo(28);
  EXPECT_EQ(count, "1 Scrubs");
  TiltTo(0);
  TiltTo(28);
  EXPECT_EQ(count, "1 Scrubs") << "it turned round in the middle";
  TiltTo(-28);
  EXPECT_EQ(count, "2 Scrubs");
}

TEST_F(ScrubBackTest, WhoBeginsFarTiltedScrubsTowardsTheOtherSide) {
  engine::input.Tilt(engine::Quaternion::Euler(0, 0, 90 + (tilt = 60)));
  round.Begin();
  TiltTo(-30);
  EXPECT_EQ(count, "1 Scrubs");
  TiltTo(30);
  EXPECT_EQ(count, "2 Scrubs");
}

TEST_F(ScrubBackTest, OneScrubTooManyEndsIt) {
  EXPECT_FALSE(round.Answer(false));
  int product = 0;
  std::sscanf(round.Get<ScrubBackGame>().textQuestion->text.c_str(), "%d/7 Scrubs", &product);
  EXPECT_EQ(count, engine::Format("{0} Scrubs", product / 7 + 1));
  EXPECT_EQ(round.End().questions[0].multiplication, core::Multiplication(7, product / 7));
}

}  // namespace minigames::scrub_back
