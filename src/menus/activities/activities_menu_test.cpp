#include <gmock/gmock.h>

#include "app/audio/sounds.h"
#include "app/look/emoji_icon.h"
#include "app/profiles/profile_session_manager.h"
#include "engine/application.h"
#include "engine/scroll_area.h"
#include "main/screen_rehearsal.h"
#include "menus/activities/activity_stage_launcher.h"
#include "menus/activities/launch_mini_games_debug_menu_command.h"
#include "menus/activities/stage_launcher.h"
#include "minigames/framework/mini_game.h"

namespace menus::activities {
namespace {
using core::ActivityDifficulty;
using core::ActivityGameplayMode;
using core::ActivitySpeed;
using engine::Scene;
using engine::Vector2;

std::shared_ptr<core::Activity> Game(const std::string& name) {
  return minigames::framework::MiniGameCatalog::Find(name)->activity;
}

/// More games than there is room for. The child owns all but the second one.
void BindGames(engine::Container& container) {
  auto games = std::make_shared<ActivityViewDatas>();
  for (auto* name : {"WearMask", "KickFootball", "Pachinko", "GoToWC"})
    games->push_back({Game(name), games->size() == 1});
  games->resize(38, games->front());
  container.Bind(games);
}

bool IsOpen(const char* scene) { return Scene::Find(scene) != nullptr; }

struct ActivitiesMenu : testing::Test {
  ScreenRehearsal rehearsal{"ScMiniGames", "New", 1, BindGames};

  ActivitiesMenu() { rehearsal.Seconds(1); }

  template <class T>
  T& Get() {
    return rehearsal.Get<T>();
  }
  bool IsPanelOpen() { return Get<MultiplicationActivityLaunchParameterView>().Visible(); }
  bool Reaches(const char* scene, double seconds = 3) {
    return rehearsal.Until([=] { return IsOpen(scene); }, seconds);
  }
  core::Multiplication PlayedFact() {
    return Scene::Find("WearMask")->container.Need<core::ActivityRoundSettings>().fact;
  }
  core::Stage& PlayedStage() { return Scene::Find("StagePlayer")->container.Need<core::Stage>(); }
};

TEST_F(ActivitiesMenu, ADragScrollsAndOpensNothing) {
  auto& area = Get<engine::ScrollArea>();
  rehearsal.Drag({640, 100}, {640, 500}, .2);
  const float released = area.Offset();
  EXPECT_NEAR(released, 400, 40);
  rehearsal.Seconds(.2);
  EXPECT_GT(area.Offset(), released + 20) << "it glides on,";
  for (int i = 0; i < 6; i++) rehearsal.Drag({640, 500}, {640, 100}, .1);
  rehearsal.Seconds(3);
  EXPECT_NEAR(area.Offset(), 0, .5f) << "and comes back from beyond its end";
  EXPECT_FALSE(IsPanelOpen());
}

TEST_F(ActivitiesMenu, AsksHowToPlayWhatTheChildOwns) {
  auto& panel = Get<MultiplicationActivityLaunchParameterView>();
  rehearsal.Tap("KickFootball");
  rehearsal.Seconds(.5);
  EXPECT_FALSE(IsPanelOpen()) << "nobody has won it yet";
  rehearsal.Tap("Pachinko");
  rehearsal.Seconds(1);
  EXPECT_EQ(panel.title->text, "Draw and Drop");
  EXPECT_EQ(panel.Speed(), ActivitySpeed::Normal);
  EXPECT_EQ(panel.Difficulty(), ActivityDifficulty::Medium);
  EXPECT_EQ(panel.GameplayMode(), ActivityGameplayMode::Normal);

  rehearsal.Tap("Speed1");
  EXPECT_EQ(panel.Speed(), ActivitySpeed::Fast);
  const Vector2 middle = rehearsal.PixelOf(panel.multiplierRangeSlider->node);
  rehearsal.Drag({middle.x + 190, middle.y}, {middle.x - 20, middle.y});
  EXPECT_EQ(panel.Range().ToString(), "[1..5]x[1..10]");
  EXPECT_EQ(rehearsal.Find("TableRange").FindBelow<engine::Label>()->text, "Tables 1–5");

  rehearsal.Tap("GameplayMode1");
  EXPECT_FALSE(panel.speedDropdown->node.IsOn());
  EXPECT_TRUE(panel.modeDropdown->node.IsOn());
  engine::GetTexts().onChange();
  EXPECT_EQ(panel.GameplayMode(), ActivityGameplayMode::Normal) << "another language begins anew,";
  EXPECT_TRUE(panel.speedDropdown->node.IsOn()) << "with all that can be chosen";

  rehearsal.PressBack();
  EXPECT_FALSE(IsPanelOpen());
  rehearsal.Seconds(1);
  EXPECT_TRUE(IsOpen("ScMiniGames")) << "the back key closes the panel alone";
}

TEST_F(ActivitiesMenu, MakesAStageForEachWayToPlay) {
  const core::MultiplicationTableRange range(2, 3, 4, 5);
  const std::vector<core::Multiplication> all{{2, 4}, {2, 5}, {3, 4}, {3, 5}};
  const struct {
    ActivityGameplayMode mode;
    size_t steps, facts;
    ActivitySpeed speed;
    ActivityDifficulty difficulty;
  } cases[] = {
      {ActivityGameplayMode::Normal, 1, 4, ActivitySpeed::Slow, ActivityDifficulty::Hard},
      {ActivityGameplayMode::Practice, 1, 1, ActivitySpeed::Infinite, ActivityDifficulty::Easy},
      {ActivityGameplayMode::Crescendo, 18, 1, ActivitySpeed::Infinite, ActivityDifficulty::Medium},
  };
  for (auto& [mode, count, facts, speed, difficulty] : cases) {
    SCOPED_TRACE(int(mode));
    Get<MultiplicationActivityLauncher>().LaunchActivity(
        Game("WearMask"), mode, range, ActivitySpeed::Slow, ActivityDifficulty::Hard);
    ASSERT_TRUE(Reaches("WearMask", 10));
    std::vector<core::ManualSubStage*> steps;
    for (auto* step : PlayedStage().GetComponents<core::ManualSubStage>()) steps.push_back(step);
    ASSERT_EQ(steps.size(), count);
    EXPECT_EQ(steps[0]->multiplications.size(), facts);
    if (mode != ActivityGameplayMode::Crescendo) {
      EXPECT_THAT(all, testing::IsSupersetOf(steps[0]->multiplications));
      EXPECT_THAT(all, testing::Contains(PlayedFact())) << "is asked";
    }
    EXPECT_EQ(steps[0]->speed, speed);
    EXPECT_EQ(steps[0]->difficulty, difficulty);
    rehearsal.Seconds(2);  // until nothing covers the game
    rehearsal.PressBack();
    ASSERT_TRUE(Reaches("ScMiniGames"));
    rehearsal.Seconds(1);
    EXPECT_EQ(Get<ActivityViewer>().ActivityViews().size(), 38) << "it is the same menu";
  }
}

TEST_F(ActivitiesMenu, ComesBackWithWhatWasChosen) {
  const auto& panel = [&]() -> auto& { return Get<MultiplicationActivityLaunchParameterView>(); };
  rehearsal.Tap("WearMask");
  rehearsal.Seconds(.7);
  rehearsal.Tap("Speed3");
  rehearsal.Tap("Difficulty2");
  const Vector2 times = rehearsal.PixelOf(panel().multiplicandRangeSlider->node);
  rehearsal.Drag({times.x - 190, times.y}, {times.x + 300, times.y});
  const auto says = [&](const char* row) {
    return rehearsal.Find(row).FindBelow<engine::Label>()->text;
  };
  EXPECT_EQ(says("TimesRange"), "Times 10");
  rehearsal.Tap("Launch");
  ASSERT_TRUE(Reaches("WearMask", 10));
  EXPECT_EQ(PlayedFact().multiplicand, 10);
  rehearsal.Seconds(2);
  rehearsal.PressBack();
  ASSERT_TRUE(Reaches("ScMiniGames"));
  rehearsal.Seconds(1);
  EXPECT_EQ(panel().Speed(), ActivitySpeed::Slow);
  EXPECT_EQ(panel().Difficulty(), ActivityDifficulty::Hard);
  EXPECT_EQ(panel().Range().ToString(), "[1..10]x[10..10]");
  EXPECT_EQ(says("TableRange") + says("TimesRange"), "Tables 1–10Times 10");
}

TEST_F(ActivitiesMenu, OpensAgainWhenAllLivesAreLost) {
  rehearsal.Tap("WearMask");
  rehearsal.Seconds(.7);
  rehearsal.Tap("GameplayMode1");
  const Vector2 launch = rehearsal.PixelOf(rehearsal.Find("Launch"));
  for (int i = 0; i < 3; i++) rehearsal.Tap(launch);
  ASSERT_TRUE(Reaches("WearMask", 10));
  for (int i = 0; i < 60 && !IsOpen("ScMiniGames"); i++) {
    rehearsal.Tap({1180, 140});  // the timer's button: I don't know
    Reaches("ScMiniGames", 1);
  }
  rehearsal.Seconds(2);
  ASSERT_TRUE(IsOpen("ScMiniGames"));
  EXPECT_EQ(Scene::All().size(), 2) << "the profile and its menu";
}

/// As when newer progress comes from another device.
TEST_F(ActivitiesMenu, TheHubIsHeardWhereTheProfileOpensAgainDuringAGame) {
  rehearsal.Tap("WearMask");
  rehearsal.Seconds(.7);
  rehearsal.Tap("Launch");
  ASSERT_TRUE(Reaches("WearMask", 10));
  rehearsal.Seconds(1);
  EXPECT_EQ(app::menuMusic.Volume(), 0);
  rehearsal.Profile().Need<app::IProfileSessionManager>().GetCurrent()->Reload();
  ASSERT_TRUE(Reaches("ScHub", 10));
  rehearsal.Seconds(1);
  EXPECT_EQ(app::menuMusic.Volume(), 1);
}

TEST_F(ActivitiesMenu, WhoLeavesStartsNothing) {
  rehearsal.Tap("Leave");
  rehearsal.Tap("WearMask");
  rehearsal.Tap("Leave");
  ASSERT_TRUE(Reaches("ScHub"));
  rehearsal.Seconds(2);
  EXPECT_TRUE(IsOpen("ScHub"));
  EXPECT_EQ(Scene::All().size(), 2);
  EXPECT_FALSE(engine::application.IsQuitting());
}

TEST_F(ActivitiesMenu, StaysWhereAGameCannotOpen) {
  rehearsal.Tap("WearMask");
  app::menuMusic.SetVolume(0);
  Get<MultiplicationActivityLauncher>().LaunchActivity(
      Game("WearMask"), ActivityGameplayMode(9), {}, ActivitySpeed::Slow, ActivityDifficulty::Hard);
  rehearsal.Seconds(2);
  EXPECT_EQ(app::menuMusic.Volume(), 1);
  EXPECT_FALSE(IsPanelOpen());
  EXPECT_EQ(rehearsal.TakeLog().back().type, engine::LogType::Exception);
}

TEST_F(ActivitiesMenu, MayBeClosedWhileItLeaves) {
  rehearsal.Tap("Leave");
  rehearsal.Frames(10);
  EXPECT_TRUE(IsOpen("ScMiniGames"));
}

TEST_F(ActivitiesMenu, LivesForAWhileAndThenKeepsStill) {
  const auto somebodyMoves = [&] {
    return std::ranges::any_of(rehearsal.GetScene().root.FindAllBelow<Room>(),
                               [](auto* room) { return room->IsAwake(); });
  };
  EXPECT_TRUE(rehearsal.Until(somebodyMoves, 5));
  rehearsal.Seconds(32);
  EXPECT_FALSE(rehearsal.Until(somebodyMoves, 5));
}

// ---------------------------------------------------------------- for testers

TEST_F(ActivitiesMenu, PlaysGamesInTheOrderOfTheirTaps) {
  const auto orders = [&] {
    std::vector<int> numbers;
    for (auto* view : Get<ActivityStageLauncher>().Orders()) numbers.push_back(view->Order());
    return numbers;
  };
  rehearsal.Tap("OrderMode");
  rehearsal.Tap("Pachinko");
  rehearsal.Tap("OrderMode");
  rehearsal.Tap("OrderMode");
  EXPECT_THAT(orders(), testing::IsEmpty()) << "another mode forgets it,";
  rehearsal.Tap("Pachinko");
  for (auto* tool : {"StageList", "OrderMode", "StageList", "OrderMode"}) rehearsal.Tap(tool);
  EXPECT_THAT(orders(), testing::IsEmpty()) << "also behind the other list";
  for (auto* game : {"GoToWC", "Pachinko", "GoToWC"}) rehearsal.Tap(game);
  EXPECT_THAT(orders(), testing::ElementsAre(2, 1)) << "each has one place; listed as they stand";
  EXPECT_FALSE(IsPanelOpen());

  rehearsal.Tap("LaunchStage");
  ASSERT_TRUE(Reaches("GoToWC", 10));
  std::vector<std::string> played;
  for (auto* step : PlayedStage().GetComponents<core::ManualSubStage>())
    played.push_back(step->activities.at(0)->name);
  EXPECT_THAT(played, testing::ElementsAre("GoToWC", "Pachinko"));
  for (int i = 0; i < 60 && !IsOpen("ScMiniGames"); i++) {
    rehearsal.Tap({1180, 140});
    Reaches("ScMiniGames", 1);
  }
  EXPECT_TRUE(IsOpen("ScMiniGames"));
}

TEST_F(ActivitiesMenu, PlaysPreparedStages) {
  rehearsal.Tap("StageList");
  rehearsal.Frames(2);
  EXPECT_FALSE(Get<ActivityViewer>().node.IsOn());
  rehearsal.Tap("Table 3");
  ASSERT_TRUE(Reaches("StagePlayer"));
  EXPECT_EQ(PlayedStage().name, "Table 3");
  rehearsal.Seconds(1);
  rehearsal.PressBack();
  EXPECT_TRUE(Reaches("ScMiniGames"));
}

TEST(MiniGamesCommandTest, ShowsAllGames) {
  ScreenRehearsal rehearsal("ScHub");
  const auto opened = rehearsal.Profile().Need<LaunchMiniGamesDebugMenuCommand>().Execute();
  ASSERT_TRUE(rehearsal.Until([&] { return opened.Ended(); }, 2));
  const auto& list = Scene::Find("ScMiniGames")->container.Need<ActivityViewDatas>();
  EXPECT_EQ(list.size(), core::GetActivities().Count());
}

// ---------------------------------------------------------------- what it lists

TEST(ActivityViewDataTest, ListsWhatRewardsBringAndMarksWhatIsOwnedAsSeen) {
  const auto type = core::MakeItemType("Activities");
  const auto rewards = engine::Object::Make<core::RewardCollection>();
  std::vector<std::shared_ptr<core::Item>> items;
  for (auto* name : {"WearMask", "Pachinko"}) {
    auto item = engine::Object::Make<core::ActivityItem>();
    item->name = name;
    item->itemType = type;
    item->activity = Game(name);
    items.push_back(item);
    rewards->rewards.push_back(std::make_shared<core::Reward>(core::Reward{.items = {item}}));
  }
  const auto inventory = engine::Object::Make<core::Inventory>();
  inventory->AddLayer(type, items);
  inventory->AddItem(*items[1]);
  engine::Container profile;
  profile.Bind(rewards);
  profile.Bind(inventory);

  profile.Install<ActivityViewDataInstaller>();
  const auto& list = profile.Need<ActivityViewDatas>();
  ASSERT_EQ(list.size(), 2);
  EXPECT_TRUE(list[0].disabled);
  EXPECT_FALSE(list[1].disabled);
  EXPECT_EQ(list[1].activity, Game("Pachinko"));
  EXPECT_TRUE(inventory->GetInventoryItem(*items[1])->seen);

  profile.Install<ActivityViewDataInstaller>();
  EXPECT_EQ(&profile.Need<ActivityViewDatas>(), &list) << "who brings a list gets that one";
}

}  // namespace
}  // namespace menus::activities
