#include <gtest/gtest.h>

#include "minigames/framework/round_rehearsal.h"
#include "minigames/identify_suspect/identify_suspect_game.h"

namespace minigames::identify_suspect {

TEST(IdentifySuspectTest, AsksItsOwnFactAndLocksWithTheFirstTap) {
  for (int seed = 1; seed < 8; seed++) {
    framework::RoundRehearsal round("IdentifySuspect", {.fact = {7, 2}}, seed);
    round.Begin();
    round.Seconds(.3);
    const auto& game = round.Get<IdentifySuspectGame>();
    int factor = 0;
    ASSERT_EQ(std::sscanf(game.textQuestion->text.c_str(), "7 x %d", &factor), 1);
    std::set<int> numbers;
    for (auto* suspect : game.Suspects()) {
      numbers.insert(suspect->currentValue);
      EXPECT_LE(std::abs(suspect->currentValue - 7 * factor), 7);
    }
    EXPECT_EQ(numbers.size(), 3);
    EXPECT_TRUE(numbers.contains(7 * factor));

    const bool isRight = seed % 2;
    EXPECT_EQ(round.Answer(isRight), isRight);
    EXPECT_EQ(game.textQuestion->text, isRight ? "GOOD" : "NOOO");
    for (auto* suspect : game.Suspects()) round.Tap(suspect->node);  // too late
    const auto& questions = round.End().questions;
    ASSERT_EQ(questions.size(), 1);
    EXPECT_EQ(questions[0].multiplication, core::Multiplication(7, factor));
    EXPECT_FLOAT_EQ(questions[0].probability, 1 / 3.f);
    EXPECT_EQ(questions[0].success, isRight);
  }
}

}  // namespace minigames::identify_suspect
