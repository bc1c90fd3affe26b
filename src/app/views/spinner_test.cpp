#include "app/views/spinner.h"

#include <gtest/gtest.h>

#include "app/look/waiting.h"
#include "engine/rehearsal.h"
#include "engine/screen.h"

namespace app {
namespace {

struct SpinnerTest : testing::Test {
  engine::Rehearsal rehearsal{
      {.build = [](engine::Scene& scene) { look::BuildWaiting(scene.root); }}};
  SpinnerView& view = rehearsal.Get<SpinnerView>();
  engine::Group& group = rehearsal.Get<engine::Group>();
  Spinner& spinner = rehearsal.Get<Spinner>();
  int one = 0, other = 0;

  std::string Places() const {
    std::string places;
    for (auto* item : spinner.items) places += std::to_string(int(item->anchorMin.x * 4));
    return places;
  }
};

TEST_F(SpinnerTest, StaysWhileAnybodyWaits) {
  rehearsal.Frames(1);
  EXPECT_FALSE(spinner.IsOn());
  for (auto* source : {&one, &other, &one}) view.SetVisible(true, source);
  EXPECT_EQ(view.Sources().size(), 2);
  rehearsal.Frames(2);
  EXPECT_TRUE(spinner.IsOn());
  rehearsal.Seconds(.5);
  EXPECT_EQ(group.alpha, 1);
  view.SetVisible(false, &one);
  rehearsal.Seconds(.5);
  EXPECT_EQ(group.alpha, 1);
  view.SetVisible(false, &other);
  rehearsal.Seconds(.3);
  EXPECT_TRUE(spinner.IsOn()) << "until it has faded";
  EXPECT_FALSE(engine::screen.Under({640, 360})) << "but touches are for what is behind it";
  rehearsal.Seconds(.2);
  EXPECT_FALSE(spinner.IsOn());
  EXPECT_EQ(group.alpha, 0);
}

TEST_F(SpinnerTest, FadesBackFromWhereItIs) {
  rehearsal.Frames(1);
  view.SetVisible(true, &one);
  rehearsal.Until([this] { return group.alpha >= .5f; });
  view.SetVisible(false, &one);
  EXPECT_TRUE(rehearsal.Until([this] { return group.alpha == 0; }, .25));
}

TEST_F(SpinnerTest, DimsNothingForAMomentButCatchesTouches) {
  rehearsal.Frames(1);
  const auto& seen = rehearsal.Get<engine::Group>("Content");
  view.SetVisible(true, &one);
  rehearsal.Seconds(.25);
  EXPECT_EQ(seen.alpha, 0);
  EXPECT_TRUE(engine::screen.Under({640, 360}));
  rehearsal.Seconds(.3);
  EXPECT_EQ(seen.alpha, 1);
}

TEST_F(SpinnerTest, ItsThingsTakeEachOthersPlaces) {
  rehearsal.Frames(1);
  view.SetVisible(true, &one);
  for (const char* places : {"1230", "2301", "3012", "0123"}) {
    rehearsal.Seconds(.6);
    EXPECT_EQ(Places(), places);
  }
  spinner.loop = false;
  rehearsal.Seconds(3);
  EXPECT_EQ(Places(), "0123");
}

}  // namespace
}  // namespace app
