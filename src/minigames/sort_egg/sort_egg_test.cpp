#include "minigames/sort_egg/sort_egg_game.h"

#include <gtest/gtest.h>

#include "engine/input.h"
#include "engine/random.h"
#include "minigames/framework/round_rehearsal.h"
#include "minigames/framework/tilt_hint.h"

namespace minigames::sort_egg {

TEST(SortEggTest, EachNestIsRightForItsOwnNumbers) {
  for (float tilt : {-30.f, -15.f, 15.f, 30.f})
    for (int seed = 1; seed < 5; seed++) {
      framework::RoundRehearsal round("SortEgg", {.fact = {7, 4}}, seed);
      round.Begin();
      const int number = round.Get<SortEggGame>().CurrentEgg().currentValue;
      engine::input.Tilt(engine::Quaternion::Euler(0, 0, 90 + tilt));
      round.Wait();
      const auto& end = round.End();
      const bool liesAtTheTick = tilt < 0;
      EXPECT_EQ(end.success, (number % 7 == 0) == liesAtTheTick) << number << " " << tilt;
      ASSERT_EQ(end.questions.size(), 1);
      EXPECT_EQ(end.questions[0].multiplication, core::Multiplication(7, std::max(1, number / 7)));
      EXPECT_EQ(end.questions[0].success, end.success);

      const auto nests = round.GetScene().root.FindAllBelow<SortEggBasket>();
      const auto& nest = **std::ranges::min_element(nests, {}, [&](auto* each) {
        return (each->node.WorldPosition() -
                round.Get<SortEggGame>().CurrentEgg().node.WorldPosition())
            .Length();
      });
      EXPECT_EQ(nest.correctSign->IsOn(), liesAtTheTick);
      EXPECT_EQ(nest.wrongSign->IsOn(), !liesAtTheTick);
    }
}

TEST(SortEggTest, ShakingLosesNoEgg) {
  for (int seed = 1; seed < 40; seed++) {
    framework::RoundRehearsal round("SortEgg", {.fact = {7, 4}}, seed);
    round.Begin();
    for (int i = 0; i < 9; i++) {
      engine::input.Tilt(engine::Quaternion::Euler(0, 0, engine::random.Chance(.5f) ? 50 : 130));
      round.Frames(engine::random.Integer(9, 40));
    }
    round.Until([&] { return !round.Get<framework::Timer>().IsPlaying(); });
    EXPECT_LT(round.Get<framework::Timer>().Progress(), 1) << seed;
  }
}

TEST(SortEggTest, AnEggThatStillRollsIsWrong) {
  framework::RoundRehearsal round("SortEgg", {.fact = {7, 4}});
  EXPECT_FALSE(round.Wait());
}

TEST(SortEggTest, WhoeverThinksAndSwaysAsTheHintDoesKeepsTheEgg) {
  framework::RoundRehearsal round("SortEgg");
  round.Begin();
  for (float angle = 0; angle < 4 * 360; angle += 3) {
    const float sway = framework::TiltHint::soft * std::sin(angle * engine::radian);
    engine::input.Tilt(engine::Quaternion::Euler(0, 0, 90 + sway));
    round.Frames(1);
  }
  EXPECT_TRUE(round.Get<framework::Timer>().IsPlaying());
  EXPECT_TRUE(round.Answer(true));
}

}  // namespace minigames::sort_egg
