#include <gtest/gtest.h>

#include "app/audio/screen_sounds.h"
#include "app/audio/sounds.h"
#include "app/build_env.h"
#include "engine/application.h"
#include "engine/input.h"
#include "engine/screen.h"
#include "main/screen_rehearsal.h"
#include "menus/hub/challenge_mode_view_controller.h"
#include "menus/hub/hub_launcher.h"
#include "menus/hub/hub_life.h"
#include "menus/hub/hub_load_scene_button.h"
#include "menus/hub/inventory_notice_button.h"

namespace menus::hub {
namespace {
using engine::Node;
using engine::Scene;

constexpr double entry = 3;  // seconds, without anything to replay

struct Hub : ScreenRehearsal {
  explicit Hub(const std::string& learner, const std::function<void(engine::Container&)>& play = {})
      : ScreenRehearsal("ScHub", learner) {
    if (play) play(Profile());
  }
  /// Whether a finger finds it.
  bool CanTouch(const std::string& node) const {
    const Node* under = engine::screen.Under(PixelOf(Find(node)));
    return under && under->IsUnder(Find(node));
  }
  bool IsMusicPlaying() const {
    return Profile().Need<app::IAudioEventManager>().IsPlaying(*app::GetHubSounds().music);
  }
  static bool IsThere() { return Scene::Find("ScHub") && Scene::All().size() == 2; }
};

// ---------------------------------------------------------------- what there is

TEST(HubTest, OffersWhatTheChildHasReached) {
  struct Case {
    std::string learner;
    std::vector<std::string> buttons;
  };
  const engine::Size before = engine::screen.pixels;
  const engine::Finally restore([&] { engine::screen.pixels = before; });
  for (const float width : {960.f, 1280.f, 1600.f})
    for (const Case& at :
         {Case{"New", {"Challenge"}},
          {"Beginner", {"Training"}},
          {"Master", {"Challenge", "MiniGames", "Storyline", "Table", "Training"}}}) {
      SCOPED_TRACE(at.learner + " at " + std::to_string(width));
      engine::screen.pixels = {width, 720};
      Hub hub(at.learner);
      hub.Seconds(.4);
      EXPECT_FALSE(hub.CanTouch("Challenge")) << "it is still to come";
      hub.Seconds(at.learner == "Beginner" ? 12 : entry);
      for (auto* button : {"Challenge", "MiniGames", "Storyline", "Table", "Training"})
        EXPECT_EQ(hub.CanTouch(button), std::ranges::count(at.buttons, button)) << button;
    }
}

TEST(HubTest, ReplaysWhatWasEarned) {
  Hub hub("Week");
  auto& learner = hub.Profile().Need<core::IProgressionMultiplicationTable>();
  ASSERT_FALSE(learner.Stars().empty());
  const auto& notice = *hub.Find("Table").FindChild("Floats/Content/Notice");
  hub.Seconds(entry);
  EXPECT_EQ(notice.scale.x, 0) << "the stars are still on their way";
  hub.Seconds(8);
  EXPECT_EQ(notice.scale.x, 1);
  EXPECT_EQ(hub.Profile().Need<core::BrainProgressBarViewState>().count, learner.BrainCount());
  for (auto& star : learner.Stars()) EXPECT_EQ(star.seenScenes, std::vector<std::string>{"ScHub"});
}

TEST(HubTest, ButtonsTellOfWhatIsNew) {
  Hub hub("Master");
  hub.Seconds(entry);
  auto& inventory = hub.Profile().Need<core::Inventory>();
  const auto& stories = hub.Get<HubNoticeButton>("Storyline");
  EXPECT_TRUE(stories.Active());
  EXPECT_EQ(stories.noticePoint->scale.x, 0) << "all were read";

  auto& last = *inventory.GetInventoryItems("Stories").back();
  last.seen = false;
  inventory.GetLayer("Stories").SetInventoryItemAmount(last, 1);
  hub.Seconds(.2);
  EXPECT_EQ(stories.noticePoint->scale.x, 1);
  EXPECT_EQ(hub.Get<StorylineMenuButton>().icon->GetSprite(), last.item->Icon());

  inventory.ClearAmounts();
  inventory.GetLayer("Stories").SetInventoryItemAmount(last, 0);
  EXPECT_FALSE(stories.Active());
}

TEST(HubTest, WhatIsLockedRattles) {
  Hub hub("Master");
  hub.Seconds(entry);
  hub.Get<HubNoticeButton>("Storyline").SetActive(false);
  const auto& padlock = *hub.Find("Storyline").FindChild("Floats/Content/Lock/Padlock");
  for (int i = 0; i < 4; i++) {
    hub.Tap("Storyline");
    EXPECT_NE(padlock.rotation.z, 0);
  }
  hub.Seconds(1);
  EXPECT_NEAR(padlock.rotation.z, 0, 1e-6);
  EXPECT_TRUE(Hub::IsThere());
}

TEST(HubTest, FallsAsleepUntilItIsTouched) {
  Hub hub("Master");
  const auto& hero = hub.Get<HubHero>();
  const auto& island = hub.Get<RandomShakeObject>().node;
  hub.Seconds(45);
  ASSERT_TRUE(hero.isAsleep);
  const auto place = island.position;
  hub.Seconds(5);
  EXPECT_EQ(island.position, place);
  hub.Tap({640, 700});
  hub.Seconds(1);
  EXPECT_FALSE(hero.isAsleep);
  EXPECT_FALSE(island.position == place);
}

// ---------------------------------------------------------------- leaving it

TEST(HubTest, GoesWhereItWasTouchedFirst) {
  Hub hub("Master");
  hub.Seconds(entry);
  const auto games = hub.PixelOf(hub.Find("MiniGames")), challenge = hub.PixelOf(hub.Find("Face"));
  engine::input.Press(games, 0);
  engine::input.Press(challenge, 1);
  hub.Frames(3);
  engine::input.Release(games, 0);
  engine::input.Release(challenge, 1);
  EXPECT_TRUE(hub.Until([] { return Scene::IsLoaded("ScMiniGames"); }, 2));
  hub.Seconds(3);
  EXPECT_FALSE(Scene::IsLoaded("StagePlayer"));
}

TEST(HubTest, AnalyticsHearOnceWhichMenuOpens) {
  for (auto& [button, menu] : std::map<std::string, std::string>{{"MiniGames", "MiniGames"},
                                                                 {"Storyline", "Storyline"},
                                                                 {"Table", "Veroruriz Table"},
                                                                 {"Training", "Training Mode"}}) {
    Hub hub("Master");
    hub.Seconds(entry);
    hub.TakeLog();
    hub.Tap(button);
    hub.Seconds(2);
    int heard = 0;
    for (auto& entry : hub.TakeLog()) heard += entry.text.find("Open " + menu) != std::string::npos;
    EXPECT_EQ(heard, 1) << menu;
  }
}

TEST(HubTest, ComesBackWhereAMenuCantOpen) {
  Hub hub("Master");
  hub.Get<HubLoadSceneButton>("Table").sceneToLoad = {"Nowhere"};
  hub.Seconds(entry);
  const engine::Ref<Scene> old = hub.GetScene();
  hub.Tap("Table");
  ASSERT_TRUE(hub.Until([&] { return !old; }, 2));
  hub.FollowNewest();
  hub.Seconds(1 + entry);
  EXPECT_TRUE(hub.CanTouch("Table"));
  EXPECT_TRUE(hub.IsMusicPlaying());
  const auto log = hub.TakeLog();
  EXPECT_EQ(std::ranges::count(log, engine::LogType::Exception, &engine::LogEntry::type), 1);
}

TEST(HubTest, WhoLeavesIsLeftAlone) {
  Hub hub("Week");
  hub.Seconds(4.5);  // stars fly
  ASSERT_FALSE(Scene::FindAll<minigames::framework::FlyingItem>().empty());
  hub.Tap("MiniGames");
  const auto& animator = *hub.Get<ChallengeButton>().animator;
  hub.Seconds(.4);
  EXPECT_EQ(animator.Triggers().back(), "hide");
  EXPECT_FALSE(hub.CanTouch("Challenge"));
}

// ---------------------------------------------------------------- a challenge

TEST(HubTest, ARunCanBeLeftAtAnyMoment) {
  const auto isBetweenGames = [] { return Scene::Find("ScStageStepTransition") != nullptr; };
  Hub hub("New");
  // On the first screen, the card, and in the game; then on the screen after it.
  for (const bool isPlayed : {false, true})
    for (const double seconds : {.7, 1.5, 2.5, 3.5}) {
      SCOPED_TRACE(std::to_string(seconds) + " s, after a game: " + std::to_string(isPlayed));
      hub.FollowNewest();
      hub.Seconds(entry);
      hub.Tap("Face");
      hub.Tap("Face");
      ASSERT_TRUE(hub.Until([] { return Scene::Find("StagePlayer"); }, 2));
      if (isPlayed) {
        hub.Seconds(4);
        while (!isBetweenGames()) {
          hub.Tap({1180, 140});  // the timer's button: I don't know
          hub.Until(isBetweenGames, 1);
        }
      }
      hub.Seconds(seconds);
      hub.PressBack();
      hub.PressBack();
      ASSERT_TRUE(hub.Until(Hub::IsThere, 2));
      EXPECT_EQ(hub.Profile().Need<modes::challenge::ChallengeMode>().ChallengeIndex(), 0);
      hub.Seconds(1);
      EXPECT_EQ(app::gameSounds.Volume(), 1) << "the next game is heard";
    }
}

TEST(HubTest, OneStrayTouchLosesNoRun) {
  Hub hub("New");
  hub.Seconds(entry);
  hub.Tap("Face");
  hub.Seconds(5);  // in the game
  const auto& button = *Scene::All().back()->root.FindChild("Panels/Safe/Leave");
  for (const bool byKey : {false, true}) {
    const auto leave = [&] { byKey ? hub.PressBack() : hub.Tap({66, 654}); };
    leave();
    hub.Seconds(1);
    EXPECT_GT(button.scale.x, 1.2f) << "it shows that it wants another one";
    hub.Seconds(2.5);
    EXPECT_EQ(button.scale.x, 1);
  }
  const auto isBetweenGames = [] { return Scene::Find("ScStageStepTransition") != nullptr; };
  while (!isBetweenGames()) {
    hub.Tap({1180, 140});  // the timer's button: I don't know
    hub.Until(isBetweenGames, 1);
  }
  hub.Seconds(1);
  hub.PressBack();
  hub.Seconds(.5);
  EXPECT_GT(
      Scene::Find("ScStageStepTransition")->root.FindChild("Transition/Safe/LeaveSign")->scale.x,
      1.2f)
      << "also where no button is seen";
  hub.PressBack();
  EXPECT_TRUE(hub.Until(Hub::IsThere, 2));
}

TEST(HubTest, AnImpatientChildStaysInTheProgram) {
  Hub hub("New");
  hub.Seconds(entry);
  hub.Tap("Face");
  hub.Seconds(5);  // in the game
  for (int i = 0; i < 20; i++) {
    hub.Tap({66, 654});  // the button that leaves the game
    hub.PressBack();
    hub.Seconds(.1);
  }
  EXPECT_TRUE(Hub::IsThere());
  EXPECT_FALSE(engine::application.IsQuitting());
}

TEST(HubTest, TheProgramCanEndAtAnyMoment) {
  for (const double seconds : {0., .5, 1.2, 1.5, 3., 3.2, 3.6, 4., 4.3, 4.6, 5., 5.5, 6.}) {
    SCOPED_TRACE(seconds);
    Hub hub("New");
    hub.Seconds(std::min(seconds, entry));
    if (seconds < entry) continue;
    hub.Tap("Face");
    hub.Seconds(seconds - entry);
  }
}

TEST(HubTest, FollowsTheLanguage) {
  Hub hub("Week");
  const auto& text = hub.Get<ChallengeButton>().text->text;
  hub.Frames(2);
  EXPECT_EQ(text, "Challenge 30");
  engine::GetTexts().Add("xx",
                         R"({"MultiplicationLocalization": {"hub.challenge_button": "No. {0}",)"
                         R"("hub.brain_level": "Up {0}"}})");
  const engine::Finally back([] { engine::GetTexts().Select("en"); });
  engine::GetTexts().Select("xx");
  EXPECT_EQ(text, "No. 30");
  EXPECT_TRUE(hub.Get<rewards::BrainProgressBarView>().levelText->text.starts_with("Up "));
}

// ---------------------------------------------------------------- for testers

/// Opens the debug panel.
template <class Tool>
Tool& OpenTool(Hub& hub) {
  Scene::Application()->container.Need<app::DebuggerMode>().SetActive(true);
  hub.Frames(2);
  return *Scene::Application()->root.FindBelow<Tool>(true);
}

TEST(HubTest, TestersTrainWithOrWithoutWhatWasReached) {
  for (const bool resets : {false, true}) {
    Hub hub("Week");
    hub.Seconds(resets ? 9 : 0);  // it also goes while the hub still comes
    auto& learner = hub.Profile().Need<core::IProgressionMultiplicationTable>();
    const int level = learner.BrainLevel();
    auto& launcher = OpenTool<HubLauncher>(hub);
    launcher.resetToggle->SetValue(resets);
    launcher.launchButton->onClick();
    EXPECT_EQ(learner.BrainLevel(), resets ? 0 : level);
    ASSERT_TRUE(hub.Until([] { return Scene::IsLoaded("ScTrainingMode"); }, 2));
    hub.Seconds(3);
    EXPECT_FALSE(Scene::Application()->root.FindBelow<HubLauncher>(true));
    hub.PressBack();
    EXPECT_TRUE(hub.Until(Hub::IsThere, 3));
  }
}

TEST(HubTest, TestersSeeWhatPlayBrings) {
  Hub hub("Week");
  hub.Seconds(12);
  auto& learner = hub.Profile().Need<core::IProgressionMultiplicationTable>();
  const auto& bar = hub.Profile().Need<core::BrainProgressBarViewState>();
  const int level = learner.BrainLevel();
  auto& test = OpenTool<HubFeedbackTest>(hub);
  test.starsButton->onClick();
  test.levelUpButton->onClick();
  hub.Seconds(20);
  EXPECT_EQ(learner.BrainLevel(), level + 1);
  EXPECT_EQ(bar.ToString(),
            core::BrainProgressBarViewState(learner.BrainCount(), 300, level + 1).ToString());
  EXPECT_TRUE(hub.CanTouch("Training"));
}

TEST(HubTest, OnlyDevelopmentBuildsHelpTesters) {
  const engine::Finally restore([] { app::isDevelopmentBuild = true; });
  app::isDevelopmentBuild = false;
  Hub hub("Week");
  EXPECT_FALSE(Scene::Application()->root.FindBelow<HubLauncher>(true));
}

}  // namespace
}  // namespace menus::hub
