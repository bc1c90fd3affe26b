#include "minigames/framework/round_set.h"

#include <gtest/gtest.h>

#include "engine/rehearsal.h"
#include "engine/screen.h"

namespace minigames::framework {
namespace {

/// The set of a game that isn't there.
class RoundSetTest : public testing::Test {
 protected:
  engine::Rehearsal rehearsal{engine::SceneSetup{
      .build = [](engine::Scene& scene) { RoundSet round(scene, app::look::Meadow); }}};
  Timer& timer = rehearsal.Get<Timer>();
  TimerView& view = rehearsal.Get<TimerView>();
  engine::Animator& character = *view.animator;
};

TEST_F(RoundSetTest, TheTimersButtonEndsTheTimeAndLaterOnlyClicks) {
  int clicks = 0;
  view.onClick.Add(&view, [&] { clicks++; });
  timer.Initialize(10, true);
  rehearsal.Seconds(5);
  EXPECT_NEAR(view.timerValueBar->fillAmount, .5, .01);
  EXPECT_EQ(character.CurrentState(), "Character_Calm");
  rehearsal.Seconds(2.1);
  EXPECT_EQ(character.CurrentState(), "Character_Fear");
  rehearsal.Tap("TimerButton");
  EXPECT_FALSE(timer.IsPlaying());
  EXPECT_EQ(clicks, 1);
  rehearsal.Tap("TimerButton");
  EXPECT_EQ(clicks, 2);
  const auto& triggers = character.Triggers();
  EXPECT_EQ(std::ranges::count(triggers, "splat"), 1);
  EXPECT_NEAR(view.timerValueBar->fillAmount, .28, .01) << "it keeps what it shows";
}

TEST_F(RoundSetTest, TheButtonPulsesInTheRhythmOfTheSpeed) {
  auto pulses = [&](core::ActivitySpeed speed, double seconds) {
    int count = 0;
    bool wasLarge = false;
    view.AnimatePulsation(speed);
    for (int frame = 0; frame < seconds * 60; frame++) {
      rehearsal.Frames(1);
      const bool isLarge = view.button->node.scale.x > 1.03f;
      count += isLarge && !wasLarge;
      wasLarge = isLarge;
    }
    view.StopPulsation();
    return count;
  };
  timer.Initialize(1000, true);
  EXPECT_EQ(pulses(core::ActivitySpeed::Slow, 2.1), 1);
  EXPECT_THROW(view.AnimatePulsation(core::ActivitySpeed(7)), engine::ArgumentOutOfRangeException);
  rehearsal.Seconds(5);
  EXPECT_EQ(view.button->node.scale.x, 1) << "the last pulse has ended, and no other began";
}

TEST_F(RoundSetTest, TheNoticeWhoseDelayEndsLastStays) {
  auto& notice = rehearsal.Get<NoticeView>();
  const auto slow = notice.Show("Slow", "3x4=12", 1000, 500, false);
  const auto quick = notice.Show("Quick", "3x3=9", 200, 500, true);
  rehearsal.Seconds(.3);
  EXPECT_EQ(notice.title->text, "Quick");
  rehearsal.Seconds(.6);
  EXPECT_TRUE(quick.Succeeded());
  EXPECT_EQ(notice.animator->Triggers(), (std::vector<std::string>{"show", "hide"}));
  rehearsal.Seconds(.7);
  EXPECT_TRUE(slow.Succeeded());
  EXPECT_EQ(notice.content->text, "3x4=12");
  EXPECT_EQ(notice.animator->Triggers(), (std::vector<std::string>{"show", "hide", "show"}));
}

TEST_F(RoundSetTest, FastRightAnswersEarnABonus) {
  using core::ActivityDifficulty;
  struct Case {
    float elapsed;
    bool success;
    ActivityDifficulty difficulty;
    int bonus;
  };
  const auto& factory = rehearsal.GetScene().container.Need<BonusXpControllerFactory>();
  for (auto& [elapsed, success, difficulty, bonus] : {Case{2, true, ActivityDifficulty::Medium, 7},
                                                      {2, true, ActivityDifficulty::Easy, 6},
                                                      {2, false, ActivityDifficulty::Medium, 0},
                                                      {5, true, ActivityDifficulty::Medium, 0},
                                                      {0, true, ActivityDifficulty::Hard, 14}}) {
    auto state = std::make_shared<core::ActivityState>();
    state->time = state->defaultTime = 10;
    state->elapsed = elapsed;
    state->success = success;
    state->difficulty = difficulty;
    state->speed = core::ActivitySpeed::Normal;
    EXPECT_EQ(factory.Create(state)->GetBrainBonusXp({}), bonus) << elapsed;
  }
}

TEST_F(RoundSetTest, TheRocketBringsItsNewsAndTheyGo) {
  auto& bonus = rehearsal.Get<BonusXpView>();
  auto& text = bonus.bonusTextAnimator->node;
  bonus.Animate();
  EXPECT_FALSE(text.IsOn());
  EXPECT_TRUE(rehearsal.Until([&] { return text.IsOn(); }, 5));
  EXPECT_LT((text.WorldPosition() - bonus.rocketPathFollower->node.WorldPosition()).Length(), .01);
  rehearsal.Seconds(2.1);
  EXPECT_FALSE(text.IsOn());
}

TEST(RoundSetCameraTest, TheRocketFliesTheSameWayHoweverMuchTheCameraSees) {
  const auto flight = [](float halfHeight) {
    engine::Rehearsal rehearsal({.build = [=](engine::Scene& scene) {
      RoundSet round(scene, app::look::Meadow);
      scene.AddChild("Camera", {3, 0, -10}).Add<engine::Camera>().halfHeight = halfHeight;
    }});
    rehearsal.Frames(5);
    rehearsal.Get<BonusXpView>().Animate();
    std::string way;
    for (int i = 0; i < 4; i++) {
      rehearsal.Seconds(.2);
      const auto at = rehearsal.PixelOf(rehearsal.Find("Rocket"));
      way += engine::ToText(engine::Vector2{std::round(at.x / 4), std::round(at.y / 4)});
    }
    return way;
  };
  EXPECT_EQ(flight(5), flight(55));
}

}  // namespace
}  // namespace minigames::framework
