#include "minigames/framework/round_set.h"

#include <gtest/gtest.h>

#include "engine/application.h"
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

  /// In 2.1 seconds.
  int Pulses(core::ActivitySpeed speed) {
    int count = 0;
    bool wasLarge = false;
    timer.Initialize(1000, true);
    view.AnimatePulsation(speed);
    for (int frame = 0; frame < 126; frame++) {
      rehearsal.Frames(1);
      const bool isLarge = view.button->node.scale.x > 1.03f;
      count += isLarge && !wasLarge;
      wasLarge = isLarge;
    }
    view.StopPulsation();
    return count;
  }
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

TEST_F(RoundSetTest, TheCharacterIsSquashedWhenTheTimeIsOver) {
  timer.Initialize(1, true);
  rehearsal.Seconds(1.2);
  EXPECT_EQ(character.CurrentState(), "Character_Splat");
}

TEST_F(RoundSetTest, TheButtonPulsesSlowlyInSlowRounds) {
  EXPECT_EQ(Pulses(core::ActivitySpeed::Slow), 1);
  EXPECT_THROW(view.AnimatePulsation(core::ActivitySpeed(7)), engine::ArgumentOutOfRangeException);
  rehearsal.Seconds(5);
  EXPECT_EQ(view.button->node.scale.x, 1) << "the last pulse has ended, and no other began";
}

TEST_F(RoundSetTest, AndFastInFastOnes) { EXPECT_EQ(Pulses(core::ActivitySpeed::Fast), 3); }

TEST_F(RoundSetTest, TheCharacterHasAMoodForEverything) {
  const auto& drop = rehearsal.Get<app::look::TimerCharacter>();
  auto& applause = rehearsal.Get<Applause>();
  using enum app::look::Mood;
  const std::pair<std::function<void()>, app::look::Mood> moods[] = {
      {[] {}, Calm},
      {[&] { character.SetTrigger("fear"); }, Afraid},
      {[&] { character.SetTrigger("splat"); }, Splat},
      {[&] { applause.Show(false); }, Talking},
      {[&] { applause.Show(true); }, Cheering}};
  for (auto& [happens, mood] : moods) {
    happens();
    rehearsal.Frames(2);
    EXPECT_EQ(drop.mood, mood);
  }
}

TEST_F(RoundSetTest, TheLeaveButtonLeaves) {
  rehearsal.Tap("Leave");
  EXPECT_TRUE(engine::application.IsQuitting());
  engine::application = {};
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

TEST(RoundSetCameraTest, APlaceInTheWorldMovesWhenTheCameraDoes) {
  for (const bool isInWorld : {true, false}) {
    engine::Rehearsal rehearsal({.build = [=](engine::Scene& scene) {
      RoundSet round(scene, app::look::Meadow, {.isPlaceInWorld = isInWorld});
      scene.AddChild("Camera", {3, 0, -10}).Add<engine::Camera>().halfHeight = 8;
    }});
    rehearsal.Frames(2);
    const engine::Vector2 before = rehearsal.PixelOf(rehearsal.Find("Place"));
    EXPECT_LT((before - engine::Vector2{640, 360}).Length(), 1);
    rehearsal.Find("Camera").position.x += 1;
    engine::screen.Arrange();
    const engine::Vector2 now = rehearsal.PixelOf(rehearsal.Find("Place"));
    EXPECT_NEAR(before.x - now.x, isInWorld ? 45 : 0, 1);
  }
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
