#include "engine/rehearsal.h"
#include "minigames/cable_link/cable_link_game.h"
#include "minigames/framework/mini_game.h"

namespace minigames::cable_link {
namespace {

/// Pulls each right plug to the product. Who shall be wrong leaves the last one in a wrong socket.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& machine = *child.Get<CableLinkGame>().cableLinkMachine;
  child.Until([&] { return !machine.Cables().empty(); });
  child.Seconds(.3);
  for (auto* question : machine.connectorGroupQuestion->Connectors()) {
    child.Think();
    int table = 0, multiplier = 0;
    std::sscanf(question->ValueText().c_str(), "%dx%d", &table, &multiplier);
    const auto product = std::to_string(table * multiplier);
    for (auto* answer : machine.connectorGroupAnswer->Connectors())
      if ((answer->ValueText() == product) == isRight) {
        child.Drag(child.PixelOf(question->CurrentCable()->jackRight->node),
                   child.PixelOf(answer->node));
        child.Seconds(.3);
        break;
      }
  }
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeCableLink() {
  return {.icon = "🔌",
          .color = app::look::palette::coral,
          .duration = 22,
          .brainLevel = 27,
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::cable_link
