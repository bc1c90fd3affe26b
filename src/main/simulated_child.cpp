#include "main/simulated_child.h"

#include "engine/random.h"
#include "minigames/framework/timer_view.h"
#include "minigames/wear_mask/wear_mask_activity.h"
#include "minigames/wear_mask/wear_mask_mask.h"

namespace {

template <class T>
T* Current() {
  auto* scene = engine::Scene::Find("WearMask");
  return scene ? &scene->container.Need<T>() : nullptr;
}

}  // namespace

SimulatedChild::SimulatedChild() : rehearsal(engine::SceneSetup{.name = "Start"}) {
  auto& rounds = *engine::Scene::Application()->container.New<::Rounds>();
  rounds.onRound.Add(&rounds, [this](core::ActivityState& state) { OnRound(state); });
  rounds.Play(minigames::wear_mask::WearMaskActivity());
}

void SimulatedChild::OnRound(core::ActivityState& state) {
  rounds++;
  ends[state.state]++;
  wrongRecords +=
      state.questions.size() != 1 || state.questions[0].success != (state.state == State::Complete);
}

bool SimulatedChild::PlayRound() {
  using minigames::framework::Timer;
  using minigames::framework::TimerView;
  const int round = rounds;
  const auto hasBegun = [] { return Current<Timer>() && Current<Timer>()->IsPlaying(); };
  if (!rehearsal.Until(hasBegun)) return false;
  Answer();
  int frame = 0;
  return rehearsal.Until([&] {
    if (rounds > round) return true;
    // Once a second it looks whether it may go on.
    if (++frame % 60 == 0 && !hasBegun())
      rehearsal.Tap(rehearsal.PixelOf(Current<TimerView>()->node));
    return rounds > round;
  });
}

void SimulatedChild::Answer() {
  rehearsal.Seconds(engine::random.Float(0, 1));
  if (engine::random.Chance(.1f))
    return rehearsal.Tap(rehearsal.PixelOf(Current<minigames::framework::TimerView>()->node));
  if (engine::random.Chance(.1f)) return;
  auto& mask =
      *engine::Scene::Find("WearMask")->root.FindBelow<minigames::wear_mask::WearMaskMask>();
  const engine::Vector2 handle = rehearsal.PixelOf(mask.dragTarget->node);
  rehearsal.Drag(handle, handle - engine::Vector2{engine::random.Float(-50, 450), 0}, .2);
}
