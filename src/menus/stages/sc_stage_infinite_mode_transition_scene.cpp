#include "menus/stages/flight.h"
#include "menus/stages/stage_step_infinite_mode_transition_controller.h"

namespace menus::stages {
namespace {

/// A plate on the basket; a new number makes it jump.
struct Plate : engine::Component {
  const engine::Label* number = nullptr;
  std::string shown;
  void LateUpdate() override {
    if (std::exchange(shown, number->text) == number->text || engine::Tween::IsAnyOn(&node)) return;
    engine::Tween::PunchScale(node, {.45f, .45f, 0}, .4f, {.vibrato = 5, .elasticity = .4f});
  }
};

engine::Label& AddPlate(engine::Node& basket) {
  using namespace app::look::palette;
  engine::Node& node = basket.AddChild("Plate", {0, 4});
  node.Add<engine::Drawing>([](Painter& paint) {
    paint.RoundBox({0, 0}, {152, 74}, 24, {white, cream, 0xA86C38_rgb, 5});
  });
  auto& number = node.AddChild("Highscore").Add<engine::Label>("", 66.f);
  number.maxWidth = 130;
  node.Add<Plate>().number = &number;
  return number;
}

}  // namespace

void BuildScStageInfiniteModeTransition(engine::Scene& scene) {
  auto& controller = scene.AddChild("Controller").Add<StageStepInfiniteModeTransitionController>();
  auto& settings = *controller.settings;
  settings.initializeOnStart = true;
  settings.totalSteps = 17;
  settings.stepBetweenTiers = 4;
  settings.progressTypes.resize(8);
  settings.displayDuration = 900;
  controller.highscore = &AddPlate(BuildFlight(scene, controller));
  controller.progressBarView->textProgress->node.Switch(false);  // the plate counts
}

}  // namespace menus::stages
