#include "engine/scroll_area.h"

#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/input.h"
#include "engine/rehearsal.h"

namespace engine {
namespace {

constexpr Size item{200, 100};

/// Thirty buttons that fill the screen.
template <class Arrangement>
void BuildList(Scene& scene) {
  auto& list = AddScrollArea<Arrangement>(AddFilling(AddCanvas(scene, "canvas", 0), "window"));
  for (int i = 0; i < 30; i++) {
    Node& node = AddWidget(list.node, std::to_string(i), item).node;
    node.Add<TouchArea>();
    node.Add<Button>();
  }
}

class Lists : public testing::Test {
 protected:
  Rehearsal rehearsal{{.build = BuildList<Column>}};
  ScrollArea& area = rehearsal.Get<ScrollArea>();
};

TEST_F(Lists, GlideOnUntilAFingerLands) {
  rehearsal.Drag({640, 100}, {640, 500}, .2);
  const float released = area.Offset();
  EXPECT_NEAR(released, 400, 40);
  rehearsal.Seconds(.5);
  EXPECT_GT(area.Offset(), released + 50);
  input.Press({640, 360});  // on a button
  rehearsal.Frames(2);
  const float stopped = area.Offset();
  rehearsal.Seconds(.5);
  EXPECT_EQ(area.Offset(), stopped);
}

TEST_F(Lists, ComeBackFromBeyondTheirEnds) {
  rehearsal.Drag({640, 600}, {640, 100});
  EXPECT_LT(area.Offset(), -50);
  EXPECT_GT(area.Offset(), -250) << "the further, the harder";
  rehearsal.Seconds(2);
  EXPECT_EQ(area.Offset(), 0);
  area.SetOffset(5000);
  rehearsal.Seconds(2);
  EXPECT_EQ(area.Offset(), 30 * item.height - 720);
}

TEST_F(Lists, StayUnderTheFinger) {
  input.Press({640, 100});
  rehearsal.Frames(1);
  for (int y = 100; y <= 300; y += 10) {
    input.Move({640, float(y)});
    rehearsal.Frames(1);
  }
  rehearsal.Seconds(1);
  EXPECT_NEAR(area.Offset(), 200, .1f);
  input.Release({640, 300});
  rehearsal.Seconds(1);
  EXPECT_NEAR(area.Offset(), 200, .1f) << "it rested, so nothing glides";
}

TEST_F(Lists, FollowTheWheel) {
  int clicks = 0;
  Button& under = rehearsal.Get<Button>("3");
  under.onClick.Add(&under, [&] { clicks++; });
  rehearsal.Frames(1);
  const auto offsetAfter = [&](float notches) {
    wheel.Turn({640, 360}, {0, notches});
    rehearsal.Seconds(1);
    return area.Offset();
  };
  const float notch = offsetAfter(1), end = 30 * item.height - 720;
  EXPECT_GT(notch, 50);
  EXPECT_NEAR(offsetAfter(.1f), notch * 1.1f, .1f)
      << "trackpads tell more of them, and smaller ones";
  EXPECT_NEAR(offsetAfter(-9), 0, .1f);
  EXPECT_NEAR(offsetAfter(99), end, .1f);
  EXPECT_EQ(clicks, 0);
  wheel.Turn({640, 360}, {0, -5});
  rehearsal.Frames(3);
  EXPECT_LT(area.Offset(), end);
  EXPECT_GT(area.Offset(), end - 4 * notch) << "it gets there smoothly";
  input.Press({640, 360});
  rehearsal.Frames(2);
  const float stopped = area.Offset();
  rehearsal.Seconds(1);
  EXPECT_EQ(area.Offset(), stopped) << "a finger has landed";
}

TEST(ListBehindADialog, HearsNothingOfTheWheel) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    BuildList<Column>(scene);
    AddFilling(AddCanvas(scene, "dialog", 1), "dim").node.Add<TouchArea>();
  }});
  wheel.Turn({640, 360}, {0, 1});
  rehearsal.Seconds(1);
  EXPECT_EQ(rehearsal.Get<ScrollArea>().Offset(), 0);
}

TEST(ListInAList, EachFollowsItsOwnDirection) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    Widget& window = AddFilling(AddCanvas(scene, "canvas", 0), "outer");
    Node& column = AddScrollArea<Column>(window).node;
    for (auto* name : {"first", "second"}) {
      Node& row = AddScrollArea<Row>(AddWidget(column, name, {1000, 500})).node;
      for (int i = 0; i < 9; i++) AddWidget(row, "", {300, 500});
    }
  }});
  rehearsal.Drag({640, 300}, {660, 500});
  EXPECT_GT(rehearsal.Get<ScrollArea>("outer").Offset(), 100);
  EXPECT_EQ(rehearsal.Get<ScrollArea>("first").Offset(), 0);
  rehearsal.Drag({640, 500}, {440, 480});
  EXPECT_GT(rehearsal.Get<ScrollArea>("first").Offset(), 100);

  const auto turn = [&](Vector2 pull) {
    const float down = rehearsal.Get<ScrollArea>("outer").Offset();
    const float right = rehearsal.Get<ScrollArea>("second").Offset();
    wheel.Turn({640, 100}, pull);
    rehearsal.Seconds(1);
    return Vector2{rehearsal.Get<ScrollArea>("second").Offset() - right,
                   rehearsal.Get<ScrollArea>("outer").Offset() - down};
  };
  EXPECT_GT(turn({-1, .3f}).x, 50);
  EXPECT_LT(turn({.3f, -1}).y, -50);

  rehearsal.Find("second").Switch(false);
  rehearsal.Seconds(1);
  const float before = rehearsal.Get<ScrollArea>("first").Offset();
  wheel.Turn(rehearsal.PixelOf(rehearsal.Find("first")), {0, -1});
  rehearsal.Seconds(1);
  EXPECT_LT(rehearsal.Get<ScrollArea>("first").Offset(), before - 50)
      << "the list around it has nowhere to go";
}

TEST(SnappingList, AnItemRestsInTheMiddle) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    BuildList<Row>(scene);
    scene.root.FindBelow<ScrollArea>()->snaps = true;
  }});
  auto& area = rehearsal.Get<ScrollArea>();
  const auto rests = [&](int at) {
    rehearsal.Seconds(2);
    EXPECT_EQ(area.CurrentItem(), at);
    EXPECT_NEAR(rehearsal.PixelOf(rehearsal.Find(std::to_string(at))).x, 640, .01f);
  };
  rests(0);
  rehearsal.Drag({640, 360}, {510, 360}, 2);  // more than half of it, slowly
  rests(1);
  rehearsal.Drag({640, 360}, {590, 360}, .05);  // a little, but quickly
  rests(2);
  rehearsal.Drag({640, 360}, {1200, 360}, .1);
  rests(0);
  area.GoTo(20, .5);
  rehearsal.Seconds(.25);
  EXPECT_NEAR(area.CurrentItem(), 10, 1);
  rehearsal.Seconds(.3);
  EXPECT_EQ(area.Speed(), 0);
  rests(20);
  area.GoTo(99);
  rests(29);
  const auto turn = [&](Vector2 pull) { wheel.Turn({640, 360}, pull); };
  turn({0, -1});  // a plain wheel moves it, too
  rests(28);
  turn({-1, 0});
  rests(29);
  turn({0, -9});
  rests(25);
}

}  // namespace
}  // namespace engine
