#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"
#include "minigames/vault/vault_game.h"

namespace minigames::vault {

struct VaultTest : testing::Test {
  /// Clockwise; a negative one goes back. The step is a frame's.
  void Turn(VaultCodeEnter& dial, float degrees, float step = 9) {
    const engine::Vector2 middle = round.PixelOf(dial.codeEnterSwitch->node);
    const auto at = [&](float turn) {
      return middle +
             engine::Vector2{std::sin(turn * engine::radian), std::cos(turn * engine::radian)} * 70;
    };
    engine::input.Press(at(0));
    round.Frames(1);
    for (float turned = 0; std::abs(turned) < std::abs(degrees);
         turned += std::copysign(step, degrees)) {
      engine::input.Move(at(turned));
      round.Frames(1);
    }
    engine::input.Release(at(degrees));
    round.Seconds(.2);
  }
  void SetUp() override { round.Begin(); }
  framework::RoundRehearsal round{"Vault", {.fact = {6, 4}}, 5};
  VaultGame& game = round.Get<VaultGame>();
  const int factor = std::stoi(game.textQuestion->text) / 6;
};

TEST_F(VaultTest, AFullTurnCountsOneAndTooManyEndTheRound) {
  auto& dial = game.FreeDial();
  EXPECT_EQ(dial.textValue->text, "0");
  Turn(dial, -400);
  Turn(dial, 200);
  EXPECT_EQ(dial.currentValue, 0);
  Turn(dial, 180);
  EXPECT_EQ(dial.currentValue, 1);
  for (int i = 0; i < factor; i++) {
    EXPECT_TRUE(round.Get<framework::Timer>().IsPlaying());
    Turn(dial, 420);
  }
  EXPECT_GT(dial.currentValue, factor);
  const auto& state = round.End();
  EXPECT_FALSE(state.success);
  ASSERT_EQ(state.questions.size(), 1);
  EXPECT_EQ(state.questions[0].multiplication, core::Multiplication(6, factor));
}

TEST_F(VaultTest, AQuickFingerLosesNoTurn) {
  Turn(game.FreeDial(), 360 * factor + 30, 25);
  EXPECT_EQ(game.FreeDial().currentValue, factor);
}

TEST_F(VaultTest, TheTableStandsFast) {
  auto& table = *game.codeEnters[game.codeEnters[0] == &game.FreeDial()];
  Turn(table, 420);
  EXPECT_EQ(table.currentValue, 6);
}

}  // namespace minigames::vault
