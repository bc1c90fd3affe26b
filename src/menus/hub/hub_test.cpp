#include <gtest/gtest.h>

#include "app/audio/sounds.h"
#include "engine/format.h"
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

TEST_F(Hub, ARunCanBeLeftAtAnyMoment) {
  struct Moment {
    double inGame, afterGame;
  };
  Open();
  // On the first screen, the card, in the game, which nobody plays, and on the screen after it.
  for (auto& [inGame, afterGame] : std::vector<Moment>{
           {.7, 0}, {1.5, 0}, {2.5, 0}, {20, 0}, {25, .1}, {25, .5}, {25, 1.5}, {25, 2.5}}) {
    SCOPED_TRACE(engine::Format("{0} + {1}", inGame, afterGame));
    StartRun();
    rehearsal->Seconds(inGame);
    if (afterGame > 0) rehearsal->Tap({1180, 140});  // the timer's button
    rehearsal->Seconds(afterGame);
    if (afterGame > 0) EXPECT_TRUE(Scene::Find("ScStageStepTransition"));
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
