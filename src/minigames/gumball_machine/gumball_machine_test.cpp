#include "minigames/gumball_machine/gumball_machine_game.h"

#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::gumball_machine {
namespace {

struct GumballMachineTest : testing::Test {
  framework::RoundRehearsal round{"GumballMachine", {.fact = {3, 4}}};
  const GumballMachineGame& game = round.Get<GumballMachineGame>();

  auto Fallen() const {
    return std::ranges::count_if(game.gumballMachine->Gumballs(), &Gumball::CanDrag);
  }
  /// Degrees, clockwise; so many in a frame.
  void Crank(int degrees, int step) {
    const engine::Vector2 middle = round.PixelOf(game.machineSwitch->node);
    const auto at = [&](int angle) {
      const float turn = angle * engine::radian;
      return middle + engine::Vector2{std::sin(turn), std::cos(turn)} * 80;
    };
    engine::input.Press(at(0));
    for (int turned = 0; std::abs(turned) <= degrees; turned += step) {
      engine::input.Move(at(turned));
      round.Frames(1);
    }
    engine::input.Release(at(0));
    round.Seconds(.5);
  }
};

}  // namespace

TEST_F(GumballMachineTest, EachSecondTurnLetsOneFall) {
  round.Begin();
  Crank(370, -10);  // the wrong way
  Crank(720, 30);   // jerks
  EXPECT_EQ(Fallen(), 0);
  Crank(365, 10);
  EXPECT_EQ(Fallen(), 0);
  Crank(365, 10);
  EXPECT_EQ(Fallen(), 1);
}

TEST_F(GumballMachineTest, OnlyWhatIsLetGoAtTheDragonIsEaten) {
  round.Begin();
  Crank(730, 10);
  const auto& gumballs = game.gumballMachine->Gumballs();
  ASSERT_EQ(Fallen(), 1);
  engine::Node& fallen = (*std::ranges::find_if(gumballs, &Gumball::CanDrag))->node;
  const engine::Vector2 dragon = round.PixelOf(game.kid->node);
  round.Drag(round.PixelOf(fallen), dragon + engine::Vector2{150, 300});  // it falls again
  round.Seconds(1);
  EXPECT_EQ(round.Game().State()->state, core::ActivityState().state);
  round.Drag(round.PixelOf(fallen), dragon);
  const auto& end = round.End();
  ASSERT_EQ(end.questions.size(), 1);
  EXPECT_EQ(end.questions[0].multiplication.multiplier, 3);
  EXPECT_EQ(end.questions[0].success, end.success);
}

TEST_F(GumballMachineTest, ASlowDeviceFeedsTheDragonToo) {
  round.Begin();
  Crank(730, 10);
  const auto& gumballs = game.gumballMachine->Gumballs();
  const auto& fallen = (*std::ranges::find_if(gumballs, &Gumball::CanDrag))->node;
  engine::input.Press(round.PixelOf(fallen));
  const auto frame = [] { engine::loop.Frame(engine::Loop::longestFrame); };
  frame();
  engine::input.Move(round.PixelOf(game.kid->node));
  frame();
  engine::input.Release(round.PixelOf(game.kid->node));
  for (int i = 0; i < 3; i++) frame();
  EXPECT_FALSE(round.Get<framework::Timer>().IsPlaying());
}

TEST_F(GumballMachineTest, AGumballStaysWithinReach) {
  round.Begin();
  Crank(730, 10);
  const auto& gumballs = game.gumballMachine->Gumballs();
  engine::Node& fallen = (*std::ranges::find_if(gumballs, &Gumball::CanDrag))->node;
  for (const engine::Vector2 far : {engine::Vector2{1270, 4}, {4, 4}, {1270, 700}, {4, 700}}) {
    round.Drag(round.PixelOf(fallen), far);
    round.Seconds(1.5);
    const engine::Vector2 place = round.PixelOf(fallen);
    EXPECT_NEAR(place.x, 540, 340) << far.x;  // on a narrow screen too, and not below the clock
    EXPECT_NEAR(place.y, 100, 5) << far.x;
  }
}

}  // namespace minigames::gumball_machine
