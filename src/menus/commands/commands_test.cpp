#include <gtest/gtest.h>

#include "engine/errors_test.h"
#include "main/screen_rehearsal.h"
#include "menus/commands/device_commands.h"
#include "menus/commands/play_commands.h"
#include "menus/commands/progression_commands.h"

namespace menus::commands {
namespace {

struct CommandsTest : testing::Test {
  ScreenRehearsal screen{"ScMiniGames", "Week"};
  template <class T>
  T& Need() {
    return screen.GetScene().container.Need<T>();
  }
  core::IProgressionMultiplicationTable& learner = Need<core::IProgressionMultiplicationTable>();
  core::Inventory& inventory = Need<core::Inventory>();
};

TEST_F(CommandsTest, AResetLeavesWhatEverybodyBeginsWith) {
  const int version = learner.Version();
  const auto& game = *core::GetActivities().Activities().front();
  auto& played = Need<core::IActivityPlayInfoCollection>();
  played.GetActivityPlayInfo(game)->playSuccessCount = 9;
  Need<ResetProgressionCommand>().Execute();
  EXPECT_EQ(played.GetActivityPlayInfo(game)->playSuccessCount, 0);
  EXPECT_EQ(learner.Version(), version + 1);
  EXPECT_EQ(learner.BrainLevel(), 0);
  EXPECT_EQ(learner.TotalFactLevel(), 0);
  EXPECT_TRUE(learner.Stars().empty());
  EXPECT_EQ(Need<modes::challenge::ChallengeMode>().ChallengeIndex(), 0);
  const auto& bar = Need<core::BrainProgressBarViewState>();
  EXPECT_EQ(bar.ProgressText(), "0/200");
  const auto& rewards = Need<core::RewardCollection>();
  for (auto& reward : rewards.rewards)
    for (auto& item : reward->items)
      EXPECT_EQ(inventory.GetItemAmount(*item) > 0, reward == rewards.rewards.front())
          << item->name;
}

TEST_F(CommandsTest, RewardsAreShuffledOnceTheProfileIsOpenAgain) {
  auto& rewards = core::GetRewards();
  engine::Finally ordered([&] { rewards.Clear(); });
  Need<ShuffleRewardsCommand>().Execute();
  EXPECT_TRUE(screen.Until([&] { return rewards.Rewards() != rewards.rewards; }, 5));
}

TEST_F(CommandsTest, LevelsEndBelowTheTop) {
  const int top = Need<core::BrainLevelCollection>().levelMax;
  learner.SetBrainLevel(top - 1);
  for (int i = 0; i < 2; i++) Need<AddBrainLevelCommand>().Execute();
  EXPECT_EQ(learner.BrainLevel(), top);
  Need<UnlockAllRewardsCommand>().Execute();
  EXPECT_EQ(learner.BrainLevel(), top - 1);
  for (auto& reward : Need<core::RewardCollection>().rewards)
    for (auto& item : reward->items) EXPECT_EQ(inventory.GetItemAmount(*item), 1) << item->name;
  EXPECT_TRUE(screen.Until([] { return engine::Scene::Find("ScHub") != nullptr; }, 5));
  screen.Seconds(1);
  EXPECT_EQ(engine::Scene::All().size(), 2) << "no menu stays below the hub";
}

TEST_F(CommandsTest, WhoLeavesATestOfAllGamesGetsToTheHub) {
  Need<TestAllGamesCommand>().Execute();
  screen.FollowNewest();
  screen.Seconds(8);
  screen.PressBack();
  EXPECT_TRUE(screen.Until([] { return engine::Scene::Find("ScHub") != nullptr; }, 5));
  screen.Seconds(1);
}

TEST_F(CommandsTest, ATestOfAllGamesEndsInTheHub) {
  const auto isOpen = [](const char* scene) { return engine::Scene::Find(scene) != nullptr; };
  Need<TestAllGamesCommand>().Execute();
  screen.FollowNewest();
  ASSERT_TRUE(screen.Until([&] { return isOpen("StagePlayer"); }, 5));
  for (int i = 0; i < 200 && !isOpen("ScHub"); i++) {
    screen.Tap({1180, 140});  // the timer's button: I don't know
    screen.Until([&] { return isOpen("ScHub"); }, 1);
  }
  EXPECT_TRUE(isOpen("ScHub"));
  screen.Seconds(1);
  EXPECT_EQ(engine::Scene::All().size(), 2);
}

TEST(CommandsDebuggerTest, TestersFindThemAllInThePanel) {
  ScreenRehearsal hub("ScHub");
  auto& panel =
      engine::Scene::Application()->container.Need<app::DebuggerMode>().GetDebuggerModeView();
  const auto press = [&](const char* text) {
    panel.SetVisible(true);
    hub.Frames(2);
    for (auto* button : panel.node.FindAllBelow<engine::Button>(true))
      if (const auto* label = button->node.FindBelow<engine::Label>(true);
          label && label->text == text) {
        button->onClick();
        EXPECT_FALSE(panel.Visible());
        return;
      }
    ADD_FAILURE() << text;
  };
  const auto& reminders = hub.Profile()
                              .Need<services::notifications::IGameNotificationManager>()
                              .PendingNotifications();
  hub.Seconds(1);
  const size_t before = reminders.size();
  press("Remind me");
  EXPECT_EQ(reminders.size(), before + 1);
  press("Win challenge");
  EXPECT_EQ(hub.Profile().Need<modes::challenge::ChallengeMode>().ChallengeIndex(), 1);
  hub.Seconds(3);
  press("All games");
  EXPECT_TRUE(hub.Until([] { return engine::Scene::Find("ScMiniGames") != nullptr; }, 5));
  hub.Seconds(1);
}

TEST(CommandsDebuggerTest, TheHubsBridgeRunsThemByName) {
  ScreenRehearsal hub("ScHub");
  auto& bridge = hub.Get<RemoteCommandBridge>();
  EXPECT_NE(bridge.ListCommands().find("-ResetProgressionCommand-"), std::string::npos);
  EXPECT_EQ(bridge.ListCommands().find("SendNotification"), std::string::npos);
  auto& learner = hub.Profile().Need<core::IProgressionMultiplicationTable>();
  const int level = learner.BrainLevel();
  bridge.Execute("AddBrainLevelCommand");
  EXPECT_EQ(learner.BrainLevel(), level + 1);
  EXPECT_NE(engine::ErrorOf([&] { bridge.Execute("addBrainLevelCommand"); }), "");
  EXPECT_EQ(engine::ErrorOf([&] { bridge.Execute("TriggerExceptionCommand"); }),
            "This is a friendly exception :-)");
}

}  // namespace
}  // namespace menus::commands
