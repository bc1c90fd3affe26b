#include "main/rounds.h"

#include <gtest/gtest.h>

#include "engine/random.h"
#include "engine/rehearsal.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/wear_mask/wear_mask_activity.h"
#include "minigames/wear_mask/wear_mask_mask.h"

using core::ActivityState;
using minigames::wear_mask::WearMaskMask;

namespace {

/// Pulls the band to some number, sees nothing for a while, or presses the timer's button.
void PlayAsAChild(engine::Rehearsal& rehearsal) {
  auto* scene = engine::Scene::Find("WearMask");
  auto& mask = *scene->root.FindBelow<WearMaskMask>();
  const auto& handle = mask.dragTarget->node;
  const engine::Vector2 from = rehearsal.PixelOf(handle);
  rehearsal.Seconds(engine::random.Float(0, 1));
  if (engine::random.Chance(.1f))
    return rehearsal.Tap(
        rehearsal.PixelOf(scene->container.Need<minigames::framework::TimerView>().node));
  if (engine::random.Chance(.1f)) return;
  rehearsal.Drag(from, from - engine::Vector2{engine::random.Float(-50, 450), 0}, .2);
}

}  // namespace

TEST(RoundsTest, AChildPlaysManyOfThemAndEachEndsInAState) {
  engine::Rehearsal rehearsal(engine::SceneSetup{.name = "Start"});
  auto& rounds = *engine::Scene::Application()->container.New<Rounds>();
  std::map<ActivityState::State, int> ends;
  rounds.onRound.Add(&rounds, [&](ActivityState& state) {
    ends[state.state]++;
    ASSERT_EQ(state.questions.size(), 1);
    EXPECT_EQ(state.questions[0].success, state.state == ActivityState::State::Complete);
  });
  auto count = [&] {
    int all = 0;
    for (auto& [state, times] : ends) all += times;
    return all;
  };
  auto hasBegun = [] {
    auto* scene = engine::Scene::Find("WearMask");
    return scene && scene->container.Need<minigames::framework::Timer>().IsPlaying();
  };
  const auto playing = rounds.Play(minigames::wear_mask::WearMaskActivity());
  for (int round = 1; round <= 40; round++) {
    ASSERT_TRUE(rehearsal.Until(hasBegun));
    PlayAsAChild(rehearsal);
    const bool isOver = rehearsal.Until([&] {
      auto* scene = engine::Scene::Find("WearMask");
      if (engine::loop.frame % 60 == 0 && count() < round) {
        auto& view = scene->container.Need<minigames::framework::TimerView>();
        if (!scene->container.Need<minigames::framework::Timer>().IsPlaying())
          rehearsal.Tap(rehearsal.PixelOf(view.node));  // it has read the explanation
      }
      return count() == round;
    });
    ASSERT_TRUE(isOver) << "round " << round;
  }
  EXPECT_GT(ends[ActivityState::State::Complete], 0);
  EXPECT_GT(ends[ActivityState::State::Failure], 0);
  EXPECT_GT(ends[ActivityState::State::Timeout], 0);
  EXPECT_EQ(ends[ActivityState::State::Awake], 0);
  ASSERT_TRUE(rehearsal.Until(hasBegun));
  engine::Scene::Find("WearMask")->Close();
  rehearsal.Frames(2);
  EXPECT_TRUE(playing.WasCancelled());
}
