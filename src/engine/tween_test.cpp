#include "engine/tween.h"

#include <gtest/gtest.h>

#include "engine/rehearsal.h"

namespace engine {
namespace {

class Moving : public testing::Test {
 protected:
  Rehearsal rehearsal{{.build = [](Scene& scene) { scene.AddChild("ball"); }}};
  Node& ball = rehearsal.Find("ball");
  std::string told;

  /// Where the ball is in each of the next frames of 0.1 s.
  std::vector<float> Way(int frames) {
    std::vector<float> way;
    while (frames-- > 0) {
      loop.Frame(.1);
      way.push_back(std::round(ball.position.x * 100) / 100);
    }
    return way;
  }
  std::function<void()> Say(const char* text) {
    return [=, this] { told += text; };
  }
  Tween To(float x, float seconds) {
    return Tween::Position(ball, {x, 0, 0}, seconds).Eases(Ease::Linear);
  }
  using Places = std::vector<float>;
};

TEST(EaseTest, AllBeginAt0AndEndAt1) {
  for (int ease = 0; ease < int(Ease::Flash); ease++) {
    EXPECT_NEAR(Eased(Ease(ease), 0), 0, 1e-3f) << ease;
    EXPECT_NEAR(Eased(Ease(ease), 1), 1, 1e-3f) << ease;
    EXPECT_NEAR(Eased(Ease(ease), .001f), 0, .02f) << ease;
    EXPECT_NEAR(Eased(Ease(ease), .999f), 1, .02f) << ease;
  }
  EXPECT_GT(Eased(Ease::OutBack, .7f), 1);
  EXPECT_EQ(Eased(Ease::OutQuad, .5f), .75f);
}

TEST_F(Moving, LoopsWaitsAndStartsFromWhereItIsThen) {
  To(1, .2f).After(.2f).Loops(3, true).OnComplete(Say("complete "));
  ball.position.x = 0;
  EXPECT_EQ(Way(9), (Places{0, 0, .5f, 1, .5f, 0, .5f, 1, 1}));
  To(2, .2f).Loops(2);
  EXPECT_EQ(Way(4), (Places{1.5f, 1, 1.5f, 2}));
  EXPECT_EQ(told, "complete ");
}

TEST_F(Moving, SequencesPlayTheirPartsInTurn) {
  auto sequence = Tween::Sequence(ball);
  sequence.Append(To(1, .2f)).Call(Say("a ")).Wait(.1f).Append(To(3, .2f)).Call(Say("b "));
  sequence.Join(Tween::Scale(ball, 2, .1f).OnComplete(Say("big ")));
  EXPECT_FLOAT_EQ(sequence.Seconds(), .5f);
  EXPECT_EQ(Way(6), (Places{.5f, 1, 1, 2, 3, 3}));
  EXPECT_EQ(told, "a big b ");
  EXPECT_TRUE(sequence.IsComplete());
  EXPECT_EQ(ball.scale, Vector3(2, 2, 2));
}

TEST_F(Moving, ASequenceRunsBackwardsToWhereItBegan) {
  Tween::Sequence(ball).Append(To(1, .1f)).Append(To(3, .1f)).Loops(Tween::forever, true);
  EXPECT_EQ(Way(6), (Places{1, 3, 1, 0, 1, 3}));
}

TEST_F(Moving, EndsInManyWaysButOnce) {
  auto killed = To(1, .3f).OnKill(Say("killed ")).OnComplete(Say("COMPLETE "));
  Way(1);
  EXPECT_TRUE(Tween::IsAnyOn(&ball));
  Tween::KillAll(&ball);
  killed.Kill();
  EXPECT_TRUE(killed.Ended().Succeeded());
  EXPECT_FALSE(killed.IsComplete() || Tween::IsAnyOn(&ball));

  auto sequence = Tween::Sequence(ball).Named(&told);
  sequence.Append(To(1, .1f)).Call([&] { sequence.Complete(); }).Call(Say("LEFT OUT "));
  sequence.Append(To(5, 1)).OnComplete(Say("complete "));
  EXPECT_TRUE(Tween::IsAnyOn(&told));
  EXPECT_EQ(Way(2), (Places{5, 5}));

  To(9, 1).OnKill(Say("gone "));
  Destroy(ball);
  Way(2);
  EXPECT_EQ(told, "killed complete gone ");
  EXPECT_LT(ball.position.x, 6);
}

TEST_F(Moving, SwingsComeBackAndAddUp) {
  Tween::ShakePosition(ball, {1, 1, 0}, .5f, {.vibrato = 40});
  Tween::PunchPosition(ball, {.5f, 0, 0}, .3f, {});
  Tween::ShakeRotation(ball, {0, 0, 30}, .5f, {});
  Tween::PunchScale(ball, {.2f, .2f, 0}, .3f, {.vibrato = 1});
  float farthest = 0;
  for (int i = 0; i < 30; i++) {
    loop.Frame(.016);
    farthest = std::max(farthest, ball.position.Length());
  }
  EXPECT_GT(farthest, .5f);
  EXPECT_LT(farthest, 2);
  Way(1);
  EXPECT_LT(ball.position.Length(), 1e-4f);
  EXPECT_LT((ball.scale - Vector3(1, 1, 1)).Length(), 1e-4f);
  EXPECT_NEAR(ball.rotation.w, 1, 1e-4f);
}

TEST_F(Moving, TurnsTheShorterWayOrAsFarAsAsked) {
  ball.rotation = Quaternion::Euler(0, 0, 350);
  Tween::Rotation(ball, {0, 0, 10}, .2f).Eases(Ease::Linear);
  loop.Frame(.1);
  EXPECT_NEAR(std::remainder(ball.rotation.EulerAngles().z, 360.f), 0, .01f);
  loop.Frame(.1);
  Tween::Turn(ball, {0, 0, 720}, .4f).Eases(Ease::Linear);
  loop.Frame(.1);
  EXPECT_NEAR(ball.rotation.EulerAngles().z, 190, .01f);
}

}  // namespace
}  // namespace engine
