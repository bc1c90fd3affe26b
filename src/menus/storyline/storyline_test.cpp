#include <gtest/gtest.h>

#include "core/inventories/inventory.h"
#include "engine/input.h"
#include "main/screen_rehearsal.h"
#include "menus/storyline/storyline_view.h"

namespace menus::storyline {
namespace {
using engine::Scene;

/// Of a child with twelve stories and two new ones.
struct Storyline : testing::Test {
  ScreenRehearsal screen{"ScStoryline", "Reader"};
  StorylineView& view = screen.Get<StorylineView>();
  core::Inventory& inventory = screen.Profile().Need<core::Inventory>();

  Storyline() { screen.Frames(1); }
  int Counted() const { return screen.Get<StorylineCategoryButton>().NowCount(); }
  bool HasSeen(const std::string& story) const {
    return inventory.GetInventoryItem(*inventory.GetItem(story))->seen;
  }
  bool AwaitReveals() {
    return screen.Until([&] { return !view.blockTouch->IsOn(); }, 5);
  }
  std::string Read() const {
    for (auto* card : view.Views())
      if (card->Focused()) return card->node.name;
    return "";
  }
  /// On the screen, in units from its middle.
  float PlaceOf(const engine::Node& node) const { return screen.PixelOf(node).x - 640; }
  void Choose(const std::string& category) {
    screen.Tap("CategoryButton");
    screen.Seconds(.5);
    for (auto* entry : screen.GetScene().root.FindAllBelow<StorylineCategoryItemView>())
      if (entry->StoryType()->name == category) screen.Tap(entry->node);
    screen.Seconds(1);
  }
};

TEST_F(Storyline, RevealsNewStoriesOneByOne) {
  std::vector<std::string> seen;
  view.onNewStorySeen.Add(&view, [&](StorylineItemView& card) {
    seen.push_back(card.node.name);
    EXPECT_TRUE(HasSeen(seen.back()));
    EXPECT_EQ(Counted(), 12 + int(seen.size()));
  });
  screen.Drag({640, 300}, {1100, 300}, .1);  // no finger moves the cards meanwhile
  ASSERT_TRUE(AwaitReveals());
  EXPECT_EQ(seen, (std::vector<std::string>{"TheSockLine", "TheEcho"}));
  EXPECT_EQ(Read(), "TheEcho");
  for (auto* card : view.Views())
    EXPECT_EQ(card->Disabled(), card->Data().status != StorylineItemViewData::Status::Seen);
}

TEST_F(Storyline, WhoLeavesEarlyGetsTheOtherNewStoriesNextTime) {
  ASSERT_TRUE(screen.Until([&] { return HasSeen("TheSockLine"); }, 2));
  for (int i = 0; i < 3; i++) {
    engine::input.PressKey(engine::Key::Back);
    engine::input.ReleaseKey(engine::Key::Back);
    screen.Tap("CategoryButton");
  }
  ASSERT_TRUE(screen.Until([] { return Scene::Find("ScHub") != nullptr; }, 2));
  EXPECT_FALSE(Scene::Find("ScStoryline"));
  EXPECT_FALSE(HasSeen("TheEcho"));
}

TEST_F(Storyline, BringsACardToTheMiddle) {
  ASSERT_TRUE(AwaitReveals());
  screen.Seconds(.5);
  const struct {
    float way;  // of the finger; none for a tap beside the open card
    double seconds;
    std::string read;
  } moves[] = {{200, 1, "TheEcho"},
               {800, .8, "TheSockLine"},
               {-120, .06, "TheEcho"},
               {0, 0, "BootsForOctopuses"},
               {-120, .06, "SevensParty"}};
  for (auto& [way, seconds, read] : moves) {
    way == 0 ? screen.Tap({1270, 300}) : screen.Drag({640, 300}, {640 + way, 300}, seconds);
    screen.Seconds(1.5);
    EXPECT_EQ(Read(), read) << way << " in " << seconds;
    for (auto* card : view.Views())
      if (card->Focused()) EXPECT_NEAR(PlaceOf(card->node), 0, 1);
  }
}

TEST_F(Storyline, ADarkCardSwingsWhereItHangs) {
  ASSERT_TRUE(AwaitReveals());
  view.scrollSnap->GoTo(int(view.Views().size()) - 1);
  screen.Seconds(1);
  const auto& card = *view.Views().back();
  ASSERT_TRUE(card.Disabled() && card.Focused());
  EXPECT_EQ(card.node.rotation.z, 0);
  screen.Tap({640, 300});
  EXPECT_NE(card.node.rotation.z, 0);
}

TEST_F(Storyline, ShowsACategoryAlone) {
  ASSERT_TRUE(AwaitReveals());
  Choose("CleverTricks");
  EXPECT_FALSE(view.categoryView->panel->IsOn());
  ASSERT_EQ(view.Views().size(), 7);
  for (auto* card : view.Views()) EXPECT_EQ(card->Data().storyType->name, "CleverTricks");
  EXPECT_EQ(Read(), "TheWobblyStool");
  Choose("AllStories");
  EXPECT_EQ(view.Views().size(), 30);

  screen.Tap("CategoryButton");
  screen.Seconds(.5);
  screen.PressBack();
  screen.Seconds(1);
  EXPECT_FALSE(view.categoryView->panel->IsOn());
  ASSERT_TRUE(Scene::Find("ScStoryline")) << "the back key closes the panel alone";

  screen.GetScene().container.Need<StorylineViewData>().Clear();
  Choose("NumberFriends");
  screen.Drag({640, 300}, {900, 300});
  screen.Seconds(1);
  EXPECT_TRUE(view.Views().empty());
}

}  // namespace
}  // namespace menus::storyline
