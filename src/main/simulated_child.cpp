#include "main/simulated_child.h"

#include "core/stages/stage_player.h"
#include "engine/random.h"

SimulatedChild::SimulatedChild(::Rounds::Games games) {
  if (games.empty()) return;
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

std::shared_ptr<core::IStageResult> SimulatedChild::PlayRun() {
  const auto opening = engine::Scene::Load("StagePlayer")->opened;
  rehearsal.Until([&] { return opening.Ended(); });
  const auto play = opening.Get()->container.Need<core::IStagePlayer>().Play();
  const auto goesOn = [&] {
    const auto* timer = engine::Scene::Active()->container.Find<minigames::framework::Timer>();
    const bool isCovered = engine::Scene::Find("ScStageStepTransition");
    return play.Ended() || (timer && timer->IsPlaying() && !isCovered);
  };
  while (rehearsal.Until(goesOn) && !play.Ended()) PlayRound();
  return play.Get();
}
