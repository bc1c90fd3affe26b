#include <gtest/gtest.h>

#include "engine/input.h"
#include "engine/random.h"
#include "engine/screen.h"
#include "minigames/framework/round_rehearsal.h"
#include "minigames/pachinko/hint.h"
#include "minigames/pachinko/pachinko_game.h"

namespace minigames::pachinko {
using engine::Vector2;
using framework::RoundRehearsal;

class PachinkoTest : public testing::Test {
 protected:
  RoundRehearsal rehearsal{"Pachinko"};
  PachinkoGame& game = rehearsal.Get<PachinkoGame>();
  PlatformCreator& creator = rehearsal.Get<PlatformCreator>();
  Drawer& drawer = rehearsal.Get<Drawer>();
  Ball& ball = *game.ball;

  void SetUp() override { rehearsal.Seconds(1); }
  Vector2 PixelOf(Vector2 world) { return game.camera->GetView().WorldToScreen(world).Flat(); }
  void PutBall(Vector2 at) { ball.inertiaController->node.SetWorldPosition(at); }
  bool Finish() {
    return rehearsal.Until(
        [&] {
          rehearsal.Tap("TimerButton");
          return !game.IsPlaying();
        },
        40);
  }
};

// ---------------------------------------------------------------- drawing

TEST_F(PachinkoTest, OnlyWhatIsLongEnoughAndCrossesNothingIsBuilt) {
  creator.CreateInitialPlatform({100, 0}, {110, 0});
  const struct {
    Vector2 start, end;
    bool isBuilt;
  } strokes[] = {{{100, 5}, {102, 5}, false},    {{100, 6}, {102.01f, 6}, true},
                 {{105, -1}, {105, 3}, false},   {{105, 0}, {105, 3}, false},
                 {{101, 5.5f}, {101, 9}, false}, {{104, 1}, {108, 1}, true},
                 {{100, 8}, {100, 8}, false},    {{-900, 12}, {900, 12}, true}};
  size_t built = 0;
  for (auto& [start, end, isBuilt] : strokes) {
    creator.DrawPlatform(start, end);
    EXPECT_EQ(creator.PlatformCount(), built += isBuilt) << start.x << " " << start.y;
  }
}

TEST_F(PachinkoTest, TheFifthPlatformTakesThePlaceOfTheFirst) {
  for (float y = 0; y < 5; y++) creator.DrawPlatform({100, y}, {105, y});
  ASSERT_EQ(creator.PlatformCount(), 4);
  EXPECT_EQ(creator.Platforms().front().startPoint, (Vector2{100, 1}));
}

TEST_F(PachinkoTest, ALongStrokeKeepsItsEnd) {
  std::vector<Vector2> lines;
  drawer.onDrawLine.Add(&drawer, [&](Vector2 start, Vector2 end) { lines = {start, end}; });
  rehearsal.Get<framework::Timer>().SetTime(60);
  const auto at = [](int i) { return Vector2{5 * std::sin(i * .05f), 4 * std::cos(i * .083f)}; };
  engine::input.Press(PixelOf(at(0)));
  rehearsal.Frames(1);
  for (int i = 1; i < 1000; i++) {  // over itself, again and again
    engine::input.Move(PixelOf(at(i)));
    rehearsal.Frames(1);
    if (i % 100 == 0) EXPECT_LE(drawer.Points().size(), drawer.maxPointNumber);
  }
  const Vector2 oldest = drawer.Points().front();
  engine::input.Release(PixelOf(at(999)));
  rehearsal.Frames(2);
  ASSERT_EQ(lines.size(), 2);
  EXPECT_EQ(lines[0], oldest);
  EXPECT_LT((lines[1] - at(999)).Length(), .21f);
  EXPECT_FALSE(drawer.IsDrawing());
}

TEST_F(PachinkoTest, AHandThatRestsOnTheScreenDoesNotHinder) {
  auto& controller = rehearsal.Get<framework::InputController2D>();
  controller.SetBlock(true);  // it lay there before the round began
  engine::input.Press({30, 30}, 7);
  rehearsal.Frames(2);
  controller.SetBlock(false);
  engine::input.Press(PixelOf({0, -4}), 3);
  rehearsal.Frames(2);
  engine::input.Move(PixelOf({4, -4}), 3);
  rehearsal.Frames(2);
  ASSERT_TRUE(drawer.IsDrawing());
  EXPECT_LT((drawer.Points().front() - Vector2{0, -4}).Length(), .1f);
  EXPECT_LT((drawer.Points().back() - Vector2{4, -4}).Length(), .1f);
}

// ---------------------------------------------------------------- the ball

TEST_F(PachinkoTest, ATapLetsItFallOnceSomethingIsDrawn) {
  rehearsal.Tap("BallBody");
  EXPECT_FALSE(ball.IsDropped());
  creator.DrawPlatform({100, 0}, {105, 0});
  rehearsal.Tap(PixelOf(ball.Position() + Vector2{0, -4}));
  EXPECT_FALSE(ball.IsDropped());
  rehearsal.Tap("BallBody");
  EXPECT_TRUE(ball.IsDropped());
}

TEST_F(PachinkoTest, APlatformThroughTheBallPushesItGently) {
  const Vector2 at = ball.Position();
  creator.DrawPlatform(at + Vector2{-3, .1f}, at + Vector2{3, -.1f});
  for (int i = 0; i < 60; i++) {
    rehearsal.Frames(1);
    EXPECT_LT(ball.inertiaController->node.Find<engine::Body>()->Velocity().Length(), 13);
  }
  EXPECT_TRUE(ball.IsDropped());
}

TEST_F(PachinkoTest, ItRestsOnALevelEdgeButNotWhereItTurnsRound) {
  int rests = 0;
  ball.inertiaController->onImmobilized.Add(&ball, [&] { rests++; });
  creator.CreateInitialPlatform({60, -5}, {90, 0});  // it rolls up, and comes back
  ball.DropBall();
  PutBall({75, -1.2f});
  ball.inertiaController->node.Find<engine::Body>()->SetVelocity({6, 1});
  rehearsal.Seconds(4);
  EXPECT_EQ(rests, 0);
  creator.CreateInitialPlatform({150, 0}, {150, -3});
  PutBall({150, 1});
  ball.inertiaController->node.Find<engine::Body>()->SetVelocity({});
  ball.inertiaController->node.Find<engine::Body>()->SetAngularVelocity(0);
  rehearsal.Seconds(4);
  EXPECT_EQ(rests, 1);
}

// ---------------------------------------------------------------- the round

struct Fate {
  const char* name;
  bool isRight, isTimedOut;
};

class PachinkoFate : public PachinkoTest, public testing::WithParamInterface<Fate> {};

TEST_P(PachinkoFate, DecidesTheRound) {
  const auto& [name, isRight, isTimedOut] = GetParam();
  ASSERT_EQ(game.receptacles.size(), 3);
  EXPECT_EQ(ball.valueText->text, "12");
  Vector2 above{0, -15};
  for (auto* receptacle : game.receptacles) {
    const bool fits = receptacle->textValue->text == "3x4" || receptacle->textValue->text == "4x3";
    EXPECT_EQ(receptacle->isCorrectAnswer, fits);
    if (name != std::string("floor") && fits == isRight)
      above = receptacle->node.WorldPosition().Flat() + Vector2{.5f, 5};
  }
  if (isTimedOut) {
    creator.DrawPlatform({100, 0}, {105, 0});
    rehearsal.Tap("TimerButton");
  }
  ball.DropBall();
  PutBall(above);
  rehearsal.Seconds(2);
  ASSERT_TRUE(Finish());
  EXPECT_EQ(game.State()->success, isRight);
  EXPECT_FLOAT_EQ(game.State()->questions.at(0).probability, 1.f / 3);
}

INSTANTIATE_TEST_SUITE_P(All, PachinkoFate,
                         testing::Values(Fate{"right", true, false}, Fate{"wrong", false, false},
                                         Fate{"floor", false, false}, Fate{"late", true, true}));

TEST_F(PachinkoTest, WhereNothingWasDrawnTheBallStaysAndTheRoundIsLost) {
  rehearsal.Tap("TimerButton");
  rehearsal.Seconds(2);
  EXPECT_FALSE(ball.IsDropped());
  EXPECT_FALSE(rehearsal.End().success);
}

// ---------------------------------------------------------------- the board

TEST(PachinkoBoard, LetsTheBallThroughAndHasRoomForAStroke) {
  for (const float width : {960, 1280, 1600})
    for (const int seed : {2, 5, 12}) {  // narrow ones
      SCOPED_TRACE(engine::Format("{0} wide, seed {1}", width, seed));
      engine::screen.pixels = {width, 720};
      RoundRehearsal round("Pachinko", {}, seed);
      round.Begin();
      auto& creator = round.Get<PlatformCreator>();
      const auto& stroke = round.Get<Hint>().Stroke();
      creator.DrawPlatform(stroke.startPoint, stroke.endPoint);
      EXPECT_EQ(creator.PlatformCount(), 1);
      bool isCaught = false;
      for (auto* receptacle : round.Get<PachinkoGame>().receptacles)
        receptacle->onReceptacleFilled.Add(receptacle, [&](bool) { isCaught = true; });
      round.Get<Ball>().DropBall();
      EXPECT_TRUE(round.Until([&] { return isCaught; }, 20));
    }
  engine::screen.pixels = {1280, 720};
}

/// Lets the ball fall to its end. True if it finds the right robot.
bool Falls(RoundRehearsal& round, std::vector<Vector2>& way) {
  const auto& game = round.Get<PachinkoGame>();
  std::optional<bool> isRight;
  for (auto* robot : game.receptacles)
    robot->onReceptacleFilled.Add(robot, [&](bool right) { isRight = isRight.value_or(right); });
  game.ball->inertiaController->onImmobilized.Add(game.ball, [&] { isRight = false; });
  game.ball->DropBall();
  round.onFrame = [&] { way.push_back(game.ball->Position()); };
  round.Until([&] { return isRight.has_value(); }, 25);
  round.onFrame = nullptr;
  return isRight.value_or(false);
}

/// From somewhere on the ball's way to the right robot: steep, and with room for the ball.
PlatformPosition SensibleLine(const RoundRehearsal& round, const std::vector<Vector2>& way) {
  const auto& robots = round.Get<PachinkoGame>().receptacles;
  const auto* robot = *std::ranges::find(robots, true, &Receptacle::isCorrectAnswer);
  const Vector2 goal = robot->neck->WorldPosition().Flat();
  PlatformPosition line;
  float best = 0;
  for (size_t i = 30; i < way.size() && way[i].y > goal.y + 1.2f; i += 3)
    for (const float before : {1.2f, 2.5f}) {
      const float side = goal.x > way[i].x ? 1 : -1;
      const PlatformPosition next{way[i] - Vector2{side * before, .2f},
                                  goal + Vector2{-side * 1.6f, .9f}};
      const Vector2 along = next.endPoint - next.startPoint;
      float room = 2.6f;
      for (auto& other : round.Get<PlatformCreator>().InitialPlatforms())
        room = std::min(room, next.Distance(other));
      for (size_t j = 1; j < i; j++)
        if (next.DoesCollide({way[j - 1], way[j]})) room = 0;
      const float slope = std::min(.6f, -along.y / std::abs(along.x));
      const float value = 4 * room + 5 * slope;
      if (room > 0 && slope > .08f && along.Length() > 2.2f && value > best)
        best = value, line = next;
    }
  return line;
}

TEST(PachinkoBoard, OneSensibleLineLeadsToTheRightRobot) {
  int lines = 0, wins = 0;
  for (int seed = 1; seed <= 20; seed++) {
    std::vector<Vector2> way;
    {
      RoundRehearsal round("Pachinko", {}, seed);
      round.Begin();
      if (Falls(round, way)) continue;  // also without one
    }
    RoundRehearsal round("Pachinko", {}, seed);
    round.Begin();
    const auto line = SensibleLine(round, way);
    round.Get<PlatformCreator>().DrawPlatform(line.startPoint, line.endPoint);
    lines++;
    wins += Falls(round, way);
  }
  EXPECT_GT(wins, .9 * lines) << lines;
}

TEST(PachinkoPath, IsTheSameForTheSameSeedAtAnySpeedOfTheScreen) {
  std::vector<Vector2> ends;
  for (double frame : {1 / 60., 1 / 60., 1 / 30., 1 / 144.}) {
    RoundRehearsal rehearsal("Pachinko", {}, 5);
    rehearsal.Seconds(1);
    auto& ball = *rehearsal.Get<PachinkoGame>().ball;
    ball.DropBall();
    for (double time = 0; time < 3 - frame / 2; time += frame) engine::loop.Frame(frame);
    ends.push_back(ball.Position());
  }
  EXPECT_EQ(ends[0], ends[1]);
  for (Vector2 end : ends) EXPECT_LT((end - ends[0]).Length(), .2f);  // a step more or less
}

}  // namespace minigames::pachinko
