#include <gtest/gtest.h>

#include "app/look/emoji_icon.h"
#include "engine/application.h"
#include "engine/rehearsal.h"
#include "engine/scroll_area.h"
#include "menus/activities/activity_launcher.h"

namespace menus::activities {
namespace {
using engine::Vector2;

/// More games than there is room for. The child owns all but the last of these names.
void BindGames(engine::Container& container) {
  auto games = std::make_shared<ActivityViewDatas>();
  for (std::string name : {"WearMask", "Eraser", "Dentist", "Crossy Ramen"}) {
    auto activity = engine::Object::Make<core::Activity>();
    activity->name = name;
    activity->AddComponent<core::ActivityIcon>().icon = app::look::EmojiIcon("🦷");
    activity->AddComponent<core::ActivityScene>().scene.sceneName = "WearMask";
    activity->AddComponent<core::ActivityDescriptor>();
    games->push_back({activity, name == "Crossy Ramen"});
  }
  games->resize(38, games->front());
  container.Bind(games);
}

struct ActivitiesMenu : testing::Test {
  engine::Rehearsal rehearsal{"ScMiniGames", {.bindings = BindGames}};
  engine::ScrollArea& area = rehearsal.Get<engine::ScrollArea>();
  LaunchParameterView& card = rehearsal.Get<LaunchParameterView>();
  ActivitiesMenu() { rehearsal.Seconds(1); }
  void Choose(const std::string& row, int value) {
    rehearsal.Tap(row);
    rehearsal.Frames(1);
    rehearsal.Tap(row + std::to_string(value));
  }
};

TEST_F(ActivitiesMenu, ADragScrollsAndOpensNothing) {
  rehearsal.Drag({640, 100}, {640, 500}, .2);
  const float released = area.Offset();
  EXPECT_NEAR(released, 400, 40);
  rehearsal.Seconds(2);
  EXPECT_GT(area.Offset(), released + 50) << "it glides on,";
  for (int i = 0; i < 6; i++) rehearsal.Drag({640, 500}, {640, 100}, .1);
  rehearsal.Seconds(3);
  EXPECT_NEAR(area.Offset(), 0, .5f) << "and comes back from beyond its end";
  EXPECT_FALSE(card.Visible());
}

TEST_F(ActivitiesMenu, ATapOpensACardThatLaunchesTheGame) {
  rehearsal.Tap("Crossy Ramen");
  rehearsal.Seconds(.5);
  EXPECT_FALSE(card.Visible()) << "the child doesn't own it";
  rehearsal.Tap("Dentist");
  rehearsal.Seconds(.5);
  EXPECT_EQ(card.title->text, "Dentist");

  EXPECT_EQ(card.Speed(), core::ActivitySpeed::Normal);
  Choose("Speed", 1);
  EXPECT_EQ(card.Speed(), core::ActivitySpeed::Fast);
  const engine::Vector2 middle = rehearsal.PixelOf(card.multiplierRangeSlider->node);
  rehearsal.Drag({middle.x + 170, middle.y}, {middle.x + 170 * -.2f, middle.y});
  EXPECT_EQ(card.multiplierRangeSlider->low, 1);
  EXPECT_EQ(card.multiplierRangeSlider->high, 5);
  Choose("Mode", 1);
  EXPECT_FALSE(card.speedDropdown->node.IsOn());
  EXPECT_TRUE(card.modeDropdown->node.IsOn());

  rehearsal.Tap("Launch");
  rehearsal.Seconds(1);
  EXPECT_TRUE(engine::Scene::Find("WearMask"));
  EXPECT_FALSE(engine::Scene::Find("ScMiniGames"));
}

TEST_F(ActivitiesMenu, ComesBackAfterAGame) {
  const auto isThere = [] { return engine::Scene::Find("ScMiniGames") != nullptr; };
  for (const bool isPlayed : {true, false}) {
    SCOPED_TRACE(isPlayed ? "it was played" : "the child left it");
    rehearsal.Tap("WearMask");
    rehearsal.Seconds(.5);
    rehearsal.Tap("Launch");
    rehearsal.Seconds(1);
    ASSERT_FALSE(isThere());
    for (int i = 0; i < 20 && !isThere(); i++) {
      rehearsal.Tap(isPlayed ? Vector2(1180, 140) : Vector2(66, 654));  // the timer, or the way out
      rehearsal.Until(isThere, 1);
    }
    ASSERT_TRUE(isThere());
    EXPECT_FALSE(engine::application.IsQuitting());
    rehearsal.Seconds(2);
    EXPECT_EQ(engine::Scene::All().size(), 1);
  }
}

}  // namespace
}  // namespace menus::activities
