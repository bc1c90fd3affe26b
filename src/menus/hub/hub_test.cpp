#include <gtest/gtest.h>

#include "app/audio/sounds.h"
#include "engine/input.h"
#include "engine/rehearsal.h"

namespace menus::hub {
namespace {
using engine::Scene;

struct Hub : testing::Test {
  std::optional<engine::Rehearsal> rehearsal;

  static bool IsThere() { return Scene::Find("ScHub") && !Scene::Find("StagePlayer"); }
  void Open() {
    rehearsal.reset();
    rehearsal.emplace("ScProfile");
    ASSERT_TRUE(rehearsal->Until(IsThere, 2));
  }
  void StartRun() {
    const engine::Node& button = *Scene::Find("ScHub")->root.FindChild("Menu/Safe/Play");
    rehearsal->Tap(button);
    rehearsal->Tap(button);
  }
  void PressBack() {
    engine::input.PressKey(engine::Key::Back);
    engine::input.ReleaseKey(engine::Key::Back);
    rehearsal->Frames(2);
  }
};

/// On its first screen, the card, in the game, which nobody plays, and on the screen after it.
constexpr double moments[] = {.7, 1.5, 2.5, 3.2, 20, 25, 28, 29, 29.5, 31};

TEST_F(Hub, ARunCanBeLeftAtAnyMoment) {
  Open();
  for (const double seconds : moments) {
    SCOPED_TRACE(seconds);
    StartRun();
    rehearsal->Seconds(seconds);
    ASSERT_TRUE(Scene::Find("StagePlayer"));
    PressBack();
    PressBack();
    ASSERT_TRUE(rehearsal->Until(IsThere, 1));
    rehearsal->Seconds(1);
    EXPECT_EQ(Scene::All().size(), 2) << "the profile and its hub";
    EXPECT_EQ(app::gameSounds.Volume(), 1) << "the next game is heard";
  }
}

TEST_F(Hub, TheProgramCanEndAtAnyMomentOfARun) {
  for (const double seconds : {0., .03, .1, .3, .6, 1., 2., 2.4, 2.8}) {
    SCOPED_TRACE(seconds);
    Open();
    StartRun();
    rehearsal->Seconds(seconds);
  }
}

}  // namespace
}  // namespace menus::hub
