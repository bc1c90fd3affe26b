#include <gtest/gtest.h>

#include "app/audio/sounds.h"
#include "engine/input.h"
#include "engine/rehearsal.h"

namespace menus::hub {
namespace {
using engine::Scene;

TEST(Hub, ARunCanBeLeftAtAnyMoment) {
  engine::Rehearsal rehearsal("ScProfile");
  const auto isThere = [] { return Scene::Find("ScHub") && !Scene::Find("StagePlayer"); };
  ASSERT_TRUE(rehearsal.Until(isThere, 2));
  // Its first screen, the card, the game, its end when nobody plays, and the screen after it.
  for (const double seconds : {.7, .9, 1.5, 2.5, 3.2, 5., 20., 25., 28., 29., 29.5, 30., 31.}) {
    SCOPED_TRACE(seconds);
    const engine::Node& button = *Scene::Find("ScHub")->root.FindChild("Menu/Safe/Play");
    rehearsal.Tap(button);
    rehearsal.Tap(button);
    rehearsal.Seconds(seconds);
    ASSERT_TRUE(Scene::Find("StagePlayer"));
    for (int i = 0; i < 2; i++) {
      engine::input.PressKey(engine::Key::Back);
      engine::input.ReleaseKey(engine::Key::Back);
      rehearsal.Frames(2);
    }
    ASSERT_TRUE(rehearsal.Until(isThere, 1));
    rehearsal.Seconds(1);
    EXPECT_EQ(Scene::All().size(), 2) << "the profile and its hub";
    EXPECT_EQ(app::gameSounds.Volume(), 1) << "the next game is heard";
  }
}

}  // namespace
}  // namespace menus::hub
