#include "menus/stages/flight.h"
#include "menus/stages/stage_step_transition_controller.h"

namespace menus::stages {

void BuildScStageStepTransition(engine::Scene& scene) {
  using enum StageStepProgressType;
  auto& controller = scene.AddChild("Controller").Add<StageStepTransitionController>();
  *controller.settings = {
      .initializeOnStart = true,
      .title = engine::LocalizedText{"MultiplicationLocalization", "hub.challenge_button"}.Text(7),
      .totalSteps = 7,
      .progressTypes = {Default, Default, Default},
      .displayDuration = 1800};
  BuildFlight(scene, controller);
}

}  // namespace menus::stages
