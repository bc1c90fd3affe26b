#include "minigames/lumberjack/lumberjack_game.h"

#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::lumberjack {
using enum core::ActivityDifficulty;

struct Forest : framework::RoundRehearsal {
  explicit Forest(core::ActivityRoundSettings settings = {.fact = {3, 4}})
      : RoundRehearsal("Lumberjack", settings) {
    Begin();
  }
  LumberjackGame& game = Get<LumberjackGame>();
  LumberjackSaw& saw = *game.lumberjackSaw;

  /// From one side to the other. `way` is -1 for a finger that goes against the saw.
  void Stroke(int way = 1, double seconds = .2) {
    const engine::Vector2 middle{640, 200}, reach{saw.CutDirection() * way * 200.f, 0};
    Drag(middle - reach, middle + reach, seconds);
  }
  void Cut(int pieces) {
    for (int stroke = 0; stroke < 2 * pieces; stroke++) Stroke();
  }
};

TEST(LumberjackTest, EnoughIsRightAndOneMoreEndsTheRound) {
  for (const int pieces : {0, 3, 4, 5}) {
    SCOPED_TRACE(pieces);
    Forest forest;
    EXPECT_EQ(forest.game.textQuestion->text, "12");
    EXPECT_EQ(forest.game.Stakes().size(), 13);
    for (auto* stake : forest.game.Stakes()) {
      EXPECT_EQ(stake->textValue->text, "3");
      EXPECT_FLOAT_EQ(stake->node.scale.z, .45f);
    }
    forest.Cut(pieces);
    EXPECT_EQ(forest.Get<framework::Timer>().IsPlaying(), pieces < 5);
    if (pieces < 5) EXPECT_EQ(forest.PressTimer(), pieces == 4);
    forest.Cut(1);  // too late
    const auto& state = forest.End();
    EXPECT_EQ(state.success, pieces == 4);
    ASSERT_EQ(state.questions.size(), 1);
    EXPECT_EQ(state.questions[0].multiplication, core::Multiplication(3, 4));
    EXPECT_FLOAT_EQ(state.questions[0].probability, .1f);
    EXPECT_EQ(state.questions[0].success, pieces == 4);
  }
}

TEST(LumberjackTest, TheSawFollowsTheFingerOnlyItsOwnWay) {
  Forest forest;
  const engine::Vector3 before = forest.saw.node.position;
  forest.Stroke(-1);
  EXPECT_EQ(forest.saw.node.position, before);
  EXPECT_EQ(forest.saw.SawProgress(), 0);
  const int direction = forest.saw.CutDirection();
  forest.Stroke();
  EXPECT_NEAR(forest.saw.SawProgress(), .5f, .02f);
  EXPECT_EQ(forest.saw.CutDirection(), -direction);
  EXPECT_EQ(forest.game.CurrentAnswer(), 0);
  forest.Stroke();
  EXPECT_EQ(forest.saw.SawProgress(), 0);
  EXPECT_EQ(forest.game.CurrentAnswer(), 1);
}

TEST(LumberjackTest, AFingerThatLeavesAsItArrivesHasSawn) {
  Forest forest;
  for (int stroke = 0; stroke < 2; stroke++) forest.Stroke(1, 0);
  EXPECT_EQ(forest.game.CurrentAnswer(), 1);
}

TEST(LumberjackTest, WhoeverPullsLastCounts) {
  Forest forest;
  auto* bubble = forest.saw.CutDirection() > 0 ? forest.game.bubble0 : forest.game.bubble1;
  for (const std::string count : {"1", "2", "3"}) {
    forest.Cut(1);
    forest.Seconds(.3);
    EXPECT_EQ(bubble->text->text, count);
    EXPECT_EQ(bubble->node.scale.x, 1);
    // The next piece lies where the first one did.
    const auto& next = *forest.game.Stakes()[forest.game.CurrentAnswer()];
    EXPECT_NEAR(next.node.WorldPosition().z, -.4f * next.Lenght(), .001f);
  }
  forest.PressTimer();
  forest.Seconds(.3);
  EXPECT_EQ(bubble->node.scale.x, 0);
}

TEST(LumberjackTest, TheArrowFadesFromTurnToTurn) {
  Forest forest;
  auto& arrow = forest.Get<LumberjackCutDirectionArrow>();
  for (const float seen : {1.f, 2 / 3.f, 1 / 3.f, 0.f, 0.f}) {
    forest.Seconds(.3);
    EXPECT_NEAR(arrow.spriteRenderer->tint.alpha, seen, .001f);
    forest.Stroke();
  }
}

}  // namespace minigames::lumberjack
