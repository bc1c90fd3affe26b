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
  const auto isBetweenGames = [] { return Scene::Find("ScStageStepTransition") != nullptr; };
  Open();
  // On the first screen, the card, and in the game; then on the screen after it.
  for (const bool isPlayed : {false, true})
    for (const double seconds : {.7, 1.5, 2.5, 3.5}) {
      SCOPED_TRACE(engine::Format("{0} s, after a game: {1}", seconds, isPlayed));
      StartRun();
      if (isPlayed) {
        rehearsal->Seconds(4);
        while (!isBetweenGames()) {
          rehearsal->Tap({1180, 140});  // the timer's button: I don't know
          rehearsal->Until(isBetweenGames, 1);
        }
      }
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
