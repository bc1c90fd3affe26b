#include "engine/widgets.h"

#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/choices.h"
#include "engine/input.h"
#include "engine/layout.h"
#include "engine/rehearsal.h"
#include "engine/screen.h"

namespace engine {
namespace {

TEST(LabelTest, FollowsTheLanguageUnlessSomebodyWritesOver) {
  static const bool areAdded = [] {
    for (std::string locale : {"xx", "yy"}) {
      GetTexts().Add(locale, R"({"LabelTest": {"stars": "{0} )" + locale + "\"}}");
      GetTexts().RemoveLocale(locale);  // nobody else shall choose it
    }
    return true;
  }();
  ASSERT_TRUE(areAdded);
  Finally restore([] { GetTexts().Select("en"); });
  Rehearsal rehearsal({.build = [](Scene& scene) {
    GetTexts().Select("xx");  // the program began in the language of the device
    scene.AddChild("label").Add<Label>().Say({"LabelTest", "stars", {3}});
  }});
  auto& label = rehearsal.Get<Label>();
  EXPECT_EQ(label.text, "3 xx");
  GetTexts().Select("yy");
  EXPECT_EQ(label.text, "3 yy");
  label.text = "plain";
  GetTexts().Select("xx");
  EXPECT_EQ(label.text, "plain");
}

/// Where it is on a screen of 1280 x 720: its left and upper edge, width and height.
std::array<int, 4> Seen(const Rehearsal& rehearsal, std::string_view name) {
  const auto& widget = rehearsal.Get<Widget>(name);
  const Vector2 pivot = rehearsal.PixelOf(widget.node);
  const Size size = widget.GetSize();
  return {int(std::lround(pivot.x - widget.pivot.x * size.width)),
          int(std::lround(720 - pivot.y - (1 - widget.pivot.y) * size.height)),
          int(std::lround(size.width)), int(std::lround(size.height))};
}

TEST(LayoutTest, EverythingIsInItsPlaceInTheFirstFrame) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    Node& canvas = AddCanvas(scene, "canvas", 0);
    Widget& area = AddFilling(canvas, "area", {.left = 100, .right = 80, .top = 20, .bottom = 40});
    area.pivot = {.5f, 1};
    area.SetAnchoredPosition({10, -20});
    auto& column = area.node.Add<Column>();
    column.gap = 10;
    column.before = 5;
    auto& row = AddWidget(area.node, "row", {0, 50}).node.Add<Row>();
    row.gap = 20;
    AddWidget(row.node, "first", {100, 50});
    AddWidget(row.node, "off", {100, 50}).node.Switch(false);
    AddWidget(row.node, "second", {60, 30});
    auto& grid = AddWidget(area.node, "grid", {330, 0}).node.Add<Grid>();
    grid.cell = {100, 40};
    grid.gap = {10, 5};
    for (auto* name : {"a", "b", "c", "d"}) AddWidget(grid.node, name, {});
    AddWidget(area.node, "last", {50, 50});
  }});
  rehearsal.Frames(1);
  using Place = std::array<int, 4>;
  EXPECT_EQ(Seen(rehearsal, "row"), (Place{560, 25, 180, 50}));
  EXPECT_EQ(Seen(rehearsal, "first"), (Place{560, 25, 100, 50}));
  EXPECT_EQ(Seen(rehearsal, "second"), (Place{680, 35, 60, 30}));
  EXPECT_EQ(Seen(rehearsal, "grid"), (Place{485, 85, 330, 85}));
  EXPECT_EQ(Seen(rehearsal, "c"), (Place{710, 85, 100, 40}));
  EXPECT_EQ(Seen(rehearsal, "d"), (Place{490, 130, 100, 40}));
  EXPECT_EQ(Seen(rehearsal, "last"), (Place{625, 180, 50, 50}));
  EXPECT_EQ(Seen(rehearsal, "area")[3], 210);
}

TEST(RangeSliderTest, HandlesNeverBlockEachOther) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    Node& node = AddWidget(AddCanvas(scene, "canvas", 0), "slider", {900, 100}).node;
    node.Add<TouchArea>();
    node.Add<RangeSlider>();
  }});
  auto& slider = rehearsal.Get<RangeSlider>();
  const auto pull = [&](int from, int to) {
    const auto at = [](int value) { return Vector2{190.f + (value - 1) * 100, 360}; };
    rehearsal.Drag(at(from), at(to));
    return std::pair(slider.low, slider.high);
  };
  EXPECT_EQ(pull(2, 4), std::pair(4.f, 10.f)) << "the nearer one comes to the finger";
  EXPECT_EQ(pull(9, 4), std::pair(4.f, 4.f));
  EXPECT_EQ(pull(4, 7), std::pair(4.f, 7.f));
  EXPECT_EQ(pull(7, 12), std::pair(4.f, 10.f));
  EXPECT_EQ(pull(5, 10), std::pair(10.f, 10.f));
  EXPECT_EQ(pull(10, 3), std::pair(3.f, 10.f));
}

}  // namespace
}  // namespace engine
