#include "menus/stages/landing.h"
#include "menus/stages/look.h"

namespace menus::stages {

/// The title is the number of steps that the child has come: a droplet before it says so.
void BuildScStageResultMenuInfiniteMode(engine::Scene& scene) {
  auto& controller = BuildLanding(scene);
  *controller.settings = {.success = true, .brains = 150, .title = "17", .bonusXp = {9, 6, 8}};
  const auto& view = *controller.stageResultMenu;
  view.scoreBarView->starCounterView->node.Parent()->Switch(false);  // there are none to win
  view.scoreBarView->brainCounterView->node.Parent()->position.x = -100;
  const engine::Label& title = *view.titleBarView->text;
  AddDrawing(title.node, "Droplet", {}, [&title](Painter& paint) {
    const float edge = paint.TextWidth(title.text, title.height) / 2 + .6f * title.height;
    auto place = paint.Place({-edge - 16, 0}, -8, 1.4f);
    Droplet(paint, true);
  });
}

}  // namespace menus::stages
