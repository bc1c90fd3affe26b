#include <gmock/gmock.h>

#include "app/profiles/profile_file.h"
#include "context/profile_state_manager.h"
#include "engine/application.h"
#include "engine/screen.h"
#include "main/screen_rehearsal.h"
#include "menus/training/training_mode_view_controller.h"

namespace menus::training {
namespace {

using core::Inventory;
using engine::Key;
using modes::training::TrainingMenuSettings;
using modes::training::TrainingModeController;
using modes::training::TrainingModeProgression;

struct TrainingMenu : ScreenRehearsal {
  explicit TrainingMenu(const std::string& learner,
                        std::optional<TrainingMenuSettings> settings = {})
      : ScreenRehearsal("ScTrainingMode", learner, 1, [=](engine::Container& container) {
          if (settings) container.Bind(std::make_shared<TrainingMenuSettings>(*settings));
        }) {}

  TrainingModeProgression& Progression() const { return Profile().Need<TrainingModeProgression>(); }
  TrainingModeChallengePanelViewController& Panel() const {
    return Get<TrainingModeChallengePanelViewController>();
  }
  /// The challenges that can be played, and 0 for the endless run.
  std::vector<int> Playable() const {
    std::vector<int> playable;
    for (auto* one : Panel().challengeButtons)
      if (one->node.IsOn() && one->button->isInteractable) playable.push_back(one->challengeNumber);
    if (Panel().infiniteModeButton->infiniteModeButton->isInteractable) playable.push_back(0);
    return playable;
  }
};

TEST(TrainingMenuTest, ATableOpensItsChallengesInTheirOrder) {
  TrainingMenu menu("Week");
  menu.Seconds(3);
  const std::map<int, std::vector<int>> playable{
      {8, {1}}, {3, {1, 2, 3}}, {2, {1, 2, 3, 4, 5, 0}}, {1, {1, 2, 3, 0}}};
  for (auto& [table, challenges] : playable) {
    menu.Tap("Table" + std::to_string(table));
    menu.Seconds(.5);
    EXPECT_EQ(menu.Playable(), challenges) << "table " << table;
    menu.Tap("Close");
    menu.Seconds(.5);
  }
  menu.Tap("Table8");
  menu.Seconds(.5);
  for (auto* locked : {"Challenge2", "TableInfiniteMode"}) {
    menu.Tap(locked);
    EXPECT_EQ(menu.Get<engine::Animator>(locked).CurrentState(), "Rattles");
    menu.Seconds(.5);
    EXPECT_EQ(menu.Get<engine::Animator>(locked).CurrentState(), "Locked");
  }
}

TEST(TrainingMenuTest, TheFirstVisitOpensAllTablesAndGivesThemToTheChild) {
  TrainingMenu menu("New");
  menu.Seconds(.6);
  menu.Tap("Table1");  // too early
  menu.PressBack();
  menu.Seconds(3);
  EXPECT_FALSE(menu.Panel().Visible());
  const auto& inventory = menu.Profile().Need<Inventory>();
  for (auto& table : menu.Progression().tables) {
    EXPECT_TRUE(table.Unlocked() && table.IsTableButtonSeen());
    EXPECT_EQ(inventory.GetItemAmount(*table.item), 1);
    EXPECT_TRUE(inventory.GetInventoryItem(*table.item)->seen);
  }
  for (auto* view : menu.GetScene().root.FindAllBelow<TrainingModeTableButtonView>())
    EXPECT_EQ(view->animator->CurrentState(), "Enabled");
  menu.Tap("Table10");
  EXPECT_TRUE(menu.Panel().Visible());
}

TEST(TrainingMenuTest, AfterAWonChallengeBrainsArriveAndTheJarFillsOnceItIsSeen) {
  TrainingMenu menu("Trainee");
  menu.Seconds(3);
  menu.Tap("Table3");
  menu.Seconds(.5);
  menu.Tap("Challenge3");
  menu.FollowNewest();
  const auto& brain = menu.Profile().Need<core::IProgressionMultiplicationTable>().Brain();
  const int level = brain.level;
  ASSERT_TRUE(menu.Until([&] { return brain.level == level + 1; }, 5));
  menu.Seconds(1);
  EXPECT_EQ(menu.Get<engine::Label>("Number").text, "3");
  const auto stored =
      context::ReadCommit(app::ProfileFile(menu.Profile().Need<app::IProfile>().Id()));
  const auto progress =
      engine::FromJson<context::ProfileProgression>(*stored.Metadata().find("progression")->second);
  EXPECT_EQ(progress.brainCount, brain.count) << "they are in the file before they fly";
  const auto& bar = menu.Profile().Need<core::BrainProgressBarViewState>();
  EXPECT_TRUE(menu.Until([&] { return bar.level == brain.level && bar.count == brain.count; }, 30));

  const auto& jar = menu.Get<SubmergedBrain>("Table3");
  const float waits = jar.maskOffset.y;
  menu.Tap("Close");
  menu.Seconds(2);
  EXPECT_LT(jar.maskOffset.y, waits - .05f);
}

TEST(TrainingMenuTest, AJarFillsOnceNoPanelCoversItButNotWhileTheChildLeaves) {
  TrainingMenu menu("Trainee", TrainingMenuSettings{true, 3});
  auto& table = menu.Progression().GetTable(3);
  table.SetIsTableButtonSeen(false);  // as after a win that opens no panel, since it was a replay
  menu.Seconds(1);
  EXPECT_TRUE(table.IsTableButtonSeen());

  menu.Tap("Table3");
  menu.Seconds(.5);
  table.SetIsTableButtonSeen(false);
  menu.Tap("Leave");
  menu.Seconds(2);
  EXPECT_TRUE(engine::Scene::Find("ScHub"));
  EXPECT_FALSE(table.IsTableButtonSeen());
}

TEST(TrainingMenuTest, AnUnlockEndsWithItsPanel) {
  TrainingMenu menu("Week");
  menu.Seconds(3);
  menu.Tap("Table3");
  menu.Seconds(1.3);
  auto& sounds = menu.Profile().Need<app::IAudioEventManager>();
  EXPECT_TRUE(sounds.IsPlaying(*GetTrainingSounds().lockShake));
  menu.Tap("Table2");
  menu.Frames(2);
  EXPECT_FALSE(sounds.IsPlaying(*GetTrainingSounds().lockShake));
  menu.Tap("Table3");
  menu.Frames(2);
  EXPECT_EQ(menu.Get<engine::Animator>("Challenge3").CurrentState(), "Enabled") << "once is enough";
}

/// Whatever a child touches on its way out.
TEST(TrainingMenuTest, HasOneWayOutAtATime) {
  const std::vector<std::pair<std::string, std::string>> ways{
      {"Challenge1", "ScTableSheet"}, {"InfiniteMode", "ScTableSheet"}, {"Leave", "ScHub"}};
  for (auto& [button, next] : ways) {
    SCOPED_TRACE(button);
    TrainingMenu menu("Week");
    int runs = 0;
    auto ear = std::make_shared<engine::Living>();
    menu.Profile().Need<TrainingModeController>().onPlay.Add(ear.get(), [&] { runs++; });
    menu.Seconds(3);
    menu.Tap("Table3");
    menu.Seconds(.5);
    // Three fingers at once.
    for (int finger = 0; auto* name : {button.c_str(), "Challenge2", "Leave"})
      engine::input.Press(menu.PixelOf(menu.Find(name)), finger++);
    menu.Frames(1);
    for (int finger = 0; auto* name : {button.c_str(), "Challenge2", "Leave"})
      engine::input.Release(menu.PixelOf(menu.Find(name)), finger++);
    menu.Frames(1);
    if (button != "InfiniteMode") menu.PressBack();  // that one goes at once
    ASSERT_TRUE(menu.Until([&] { return engine::Scene::Find(next); }, 3));
    menu.Seconds(2);
    EXPECT_TRUE(engine::Scene::Find(next));
    EXPECT_EQ(runs, next != "ScHub");
    EXPECT_FALSE(engine::application.IsQuitting());
  }
}

TEST(TrainingMenuTest, OpensAgainWhenItCantBeLeft) {
  TrainingMenu menu("Week");
  menu.Seconds(3);
  menu.TakeLog();
  menu.Get<app::SceneContextMonoLoader>("Leave").settings->sceneToLoad = {"Nowhere"};
  menu.Tap("Leave");
  menu.FollowNewest();
  menu.Seconds(4);
  EXPECT_EQ(menu.TakeLog().size(), 1);
  menu.Tap("Table3");
  EXPECT_TRUE(menu.Panel().Visible());
}

/// While it opens, is left, comes back, and while brains, level and banners are shown. The
/// rehearsal finds what is left behind.
TEST(TrainingMenuTest, MayBeClosedAtAnyMoment) {
  for (double seconds : {.05, .2, .5, .9, 1.6, 2.}) TrainingMenu("New").Seconds(seconds);
  for (double seconds : {.1, .3, .6, 1., 1.5, 2.5, 3.6, 4.4, 6., 9., 12.}) {
    TrainingMenu menu("Trainee");
    menu.Seconds(2);
    menu.Tap("Table4");
    menu.Seconds(.4);
    menu.Tap("Challenge5");
    menu.Seconds(seconds);
  }
}

TEST(TrainingMenuTest, EveryButtonCanBeTouchedAtAnyShapeOfTheScreen) {
  engine::Finally restore([] { engine::screen.pixels = {1280, 720}; });
  for (float width : {960.f, 1280.f, 1600.f})
    for (const char* table : {"", "Table2", "Table9"}) {
      engine::screen.pixels = {width, 720};
      TrainingMenu menu("Week");
      menu.Seconds(3);
      if (*table) menu.Tap(table), menu.Seconds(1);
      int touchable = 0;
      for (auto* button : menu.GetScene().root.FindAllBelow<engine::Button>()) {
        const auto* under = engine::screen.Under(menu.PixelOf(button->node));
        touchable += under && under->IsUnder(button->node);
      }
      // Ten tables, the endless run and the way back; the panel covers five and has seven.
      EXPECT_EQ(touchable, *table ? 14 : 12) << width << " " << table;
    }
}

}  // namespace
}  // namespace menus::training
