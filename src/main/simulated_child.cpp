#include "main/simulated_child.h"

#include "engine/random.h"

SimulatedChild::SimulatedChild(::Rounds::Games games) {
  auto& rounds = *engine::Scene::Application()->container.New<::Rounds>();
  rounds.onRound.Add(&rounds, [this](core::ActivityState& state) { ends[state.state]++; });
  rounds.Play(std::move(games));
}

void SimulatedChild::PlayRound() {
  rehearsal.Begin();
  rehearsal.Seconds(engine::random.Float(0, 1));
  const float mood = engine::random.Float();
  if (mood < .1f)
    rehearsal.PressTimer();
  else if (mood < .2f)
    rehearsal.Wait();
  else
    rehearsal.Answer(mood < .6f);
  rehearsal.End();
}
