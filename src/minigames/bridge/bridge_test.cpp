#include <gtest/gtest.h>

#include "engine/screen.h"
#include "minigames/bridge/bridge_game.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::bridge {
using core::Multiplication;
using framework::RoundRehearsal;

engine::Vector2 PixelOf(const engine::Rehearsal& child, int value);

TEST(BridgeTest, MultiplesHoldAndTheOneThatWasDueIsRecorded) {
  const struct {
    std::vector<int> steps;
    bool isRight;
    Multiplication asked;
  } cases[] = {{{3, 6, 9, 12, 15, 18, 21, 24, 27, 30}, true, {3, 4}},
               {{3, 12, 9, 13}, false, {3, 5}},  // it may leave some out, and never goes back
               {{2}, false, {3, 1}},
               {{27, 29, 30}, false, {3, 10}},  // what comes after the verdict changes nothing
               {{6}, false, {3, 3}}};           // the time is over
  for (const auto& [steps, isRight, asked] : cases) {
    SCOPED_TRACE(steps.back());
    RoundRehearsal round("Bridge", {.fact = {3, 4}});
    round.Begin();
    auto& game = round.Get<BridgeGame>();
    std::optional<bool> verdict;
    game.onFeedback.Add(&game, [&](bool isRight) { verdict = isRight; });
    for (int value : steps) {
      // Far ones are pressed as if the camera showed them.
      round.Get<Plank>("Plank" + std::to_string(value)).OnPointerDown({});
      round.Seconds(.3);
    }
    if (!verdict) round.PressTimer();
    const auto& state = round.End();
    EXPECT_EQ(verdict, isRight);
    ASSERT_EQ(state.questions.size(), 1);
    EXPECT_EQ(state.questions[0].multiplication, asked);
    EXPECT_EQ(state.questions[0].success, isRight);
    EXPECT_FLOAT_EQ(state.questions[0].probability, 1 / 3.f);
  }
}

TEST(BridgeTest, TheGoatAndTheNextMultipleAreAlwaysInView) {
  for (const float width : {960.f, 1280.f, 1600.f})
    for (const int table : {2, 7, 10}) {
      engine::screen.pixels = {width, 720};
      RoundRehearsal round("Bridge", {.fact = {table, 4}}, table);
      round.Begin();
      const auto& feedback = round.Get<BridgeFeedback>();
      for (int value = table; value <= 10 * table; value += table) {
        SCOPED_TRACE(engine::Format("{0} at {1}", value, width));
        const engine::Vector2 next = PixelOf(round, value);
        const engine::Vector3 goat =
            feedback.camera->GetView().WorldToScreen(feedback.character->WorldPosition());
        EXPECT_GT(goat.x, 50);
        EXPECT_LT(goat.y, 520);  // below the sign
        EXPECT_GT(next.x, goat.x);
        EXPECT_LT(next.x, width - 50);
        round.Tap(next);
        round.Seconds(.1);
        round.Tap(next);  // another number may be on its way to there
        round.Seconds(.6);
      }
      EXPECT_TRUE(round.End().success);
    }
  engine::screen.pixels = {1280, 720};
}

}  // namespace minigames::bridge
