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
}

}  // namespace
}  // namespace engine
