#include "minigames/labyrinth/labyrinth_game.h"

#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::labyrinth {

TEST(LabyrinthTest, TheGateAtTheTopDecides) {
  for (int tilt = -150; tilt <= 150; tilt += 20) {
    framework::RoundRehearsal round("Labyrinth", {.fact = {7, 4}}, tilt + 200);
    round.Begin();
    engine::input.Tilt(engine::Quaternion::Euler(0, 0, 90 + tilt));
    round.Frames(2);
    const auto& game = round.Get<LabyrinthGame>();
    std::set<int> numbers;
    for (auto* gate : game.turnTable->Passages()) numbers.insert(gate->currentValue);
    EXPECT_EQ(numbers.size(), 6) << "a guess is as good as any other";
    const auto& gate = **std::ranges::max_element(
        game.turnTable->Passages(), {}, [](auto* each) { return each->node.WorldPosition().y; });
    EXPECT_EQ(gate.node.position.x * tilt >= 0, true);
    const int factor = std::stoi(game.textQuestion->text) / 7;
    EXPECT_EQ(game.textQuestion->text, engine::Format("{0}/?=7", factor * 7));
    EXPECT_EQ(round.PressTimer(), gate.currentValue == factor) << tilt;
    const auto& end = round.End();
    ASSERT_EQ(end.questions.size(), 1);
    EXPECT_EQ(end.questions[0].multiplication, core::Multiplication(7, factor));
    EXPECT_EQ(end.questions[0].success, end.success);
  }
}

TEST(LabyrinthTest, WhoDoesNothingLoses) {
  for (int seed = 1; seed < 20; seed++)
    EXPECT_FALSE(framework::RoundRehearsal("Labyrinth", {.fact = {7, 4}}, seed).PressTimer());
}

}  // namespace minigames::labyrinth
