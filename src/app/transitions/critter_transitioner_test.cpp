#include "app/transitions/critter_transitioner.h"

#include <gtest/gtest.h>

#include "app/transitions/critter_wall.h"
#include "engine/canvas.h"
#include "engine/rehearsal.h"
#include "engine/screen.h"

namespace app {
namespace {

struct CritterWallTest : testing::TestWithParam<engine::Size> {
  CritterWallTest() { engine::screen.pixels = GetParam(); }
  ~CritterWallTest() override { engine::screen.pixels = {1280, 720}; }

  engine::Rehearsal rehearsal{
      {.build = [](engine::Scene& scene) { BuildCritterWall(scene.root); }}};
  CritterTransitioner& wall = rehearsal.Get<CritterTransitioner>();
};

TEST_P(CritterWallTest, CoversTheScreenAndLeavesIt) {
  const engine::Vector2 middle{GetParam().width / 2, GetParam().height / 2};
  const auto outroOfNothing = wall.Outro();
  EXPECT_TRUE(outroOfNothing.Ended());
  for (int times = 0; times < 2; times++) {
    const auto intro = wall.Intro();
    rehearsal.Frames(1);
    EXPECT_TRUE(engine::screen.Under(middle)) << "touches are kept from what it will cover";
    ASSERT_TRUE(rehearsal.Until([&] { return intro.Ended(); }, 2));
    const auto& columns = wall.Columns();
    const float edge = engine::Canvas::GetSize().width / 2 - wall.unit / 2;
    EXPECT_LE(columns.front().down->position.x, -edge);
    EXPECT_GE(columns.back().down->position.x, edge);
    for (auto& column : columns) {
      EXPECT_TRUE(column.value >= 1 && column.value <= 9) << column.value;
      EXPECT_NEAR(column.up->position.y - column.down->position.y, column.value * wall.unit, .01);
      EXPECT_EQ(column.up->name, "Critter" + std::to_string(10 - column.value));
    }
    for (size_t i = 1; i < columns.size(); i++)
      EXPECT_EQ(std::abs(columns[i].value - columns[i - 1].value), 1);
    const auto outro = wall.Outro();
    ASSERT_TRUE(rehearsal.Until([&] { return outro.Ended(); }, 2));
    EXPECT_FALSE(engine::screen.Under(middle));
    for (auto& column : columns)
      EXPECT_NEAR(column.up->position.y - column.down->position.y,
                  engine::Canvas::height + column.value * wall.unit, .01);
  }
}

INSTANTIATE_TEST_SUITE_P(Screens, CritterWallTest,
                         testing::Values(engine::Size{960, 720}, engine::Size{1280, 720},
                                         engine::Size{1600, 720}, engine::Size{720, 1280}));

TEST(CritterTransitionerTest, StaysClosedWhenTheWindowGetsWider) {
  engine::Rehearsal rehearsal({.build = [](auto& scene) { BuildCritterWall(scene.root); }});
  auto& wall = rehearsal.Get<CritterTransitioner>();
  wall.Intro();
  rehearsal.Seconds(2);
  engine::screen.pixels = {2400, 720};
  rehearsal.Frames(1);
  const auto& last = *wall.Columns().back().down;
  EXPECT_GE(rehearsal.PixelOf(last).x + wall.root->scale.x * wall.unit / 2, 2399.9f);
  engine::screen.pixels = {1280, 720};
}

TEST(CritterTransitionerTest, AVoiceThatDoesntExistIsThatOfTheFirst) {
  engine::Rehearsal rehearsal({.build = [](auto& scene) { BuildCritterWall(scene.root); }});
  auto& wall = rehearsal.Get<CritterTransitioner>();
  wall.PlaySound(11);
  wall.critterTogetherSound = nullptr;
  wall.PlaySound();
  const auto log = rehearsal.TakeLog();
  ASSERT_EQ(log.size(), 2);
  EXPECT_EQ(log[0].text, "11 doesn't exist. Using 1");
  EXPECT_EQ(log[1].text, "m_CritterTogetherSound not defined");
}

}  // namespace
}  // namespace app
