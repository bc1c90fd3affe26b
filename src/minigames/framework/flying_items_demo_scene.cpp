// Rewards to try out: thirty brains, or five stars. A touch on one sends them all.
#include "app/look/rewards.h"
#include "app/look/widgets.h"
#include "minigames/framework/flying_item_manager.h"
#include "minigames/framework/reward_flight.h"
#include "minigames/framework/round_set.h"

namespace minigames::framework {
using namespace app::look;
using engine::Node;

namespace {

/// A button whose rewards fly to a counter above.
void AddBurst(engine::Scene& scene, Node& panels, std::string name, int count, float x,
              void (*draw)(Painter& paint, bool hasEdge)) {
  Node& counter = AddWidget(panels, name + "Counter", {.5f, 1}, {1.3f * x, -70}, {}).node;
  counter.Add<engine::Drawing>([](Painter& paint) { Panel(paint, {230, 92}, 46); });
  auto& number = counter.AddChild(name + "Number", {34, 0}).Add<engine::Label>("0", 72.f);
  Node& icon = counter.AddChild(name + "Icon", {-66, 2});
  icon.Add<engine::Drawing>([draw](Painter& paint) { draw(paint, false); });

  const Card card = AddCard(panels, "Spawn" + name, {180, 150});
  card.button.node.position = {x, -240};
  card.face.Add<engine::Drawing>([draw](Painter& paint) { draw(paint, false); });

  auto& flight = AddRewardFlight(scene, name, [draw](Painter& paint) { draw(paint, true); });
  flight.origin = &panels.AddChild(name + "Origin", {0, 20});
  flight.target = flight.shakeTarget = &icon;
  flight.bezierPoint = &panels.AddChild(name + "Way", {6 * x, -220});  // they swing out
  flight.spawnRange = {count > 9 ? 5.5f : 2.5f, 1.3f};
  card.button.onClick.Add(&flight, [&flight, &number, count] {
    flight.Spawn(count, [&number] { number.text = std::to_string(std::stoi(number.text) + 1); });
  });
}

}  // namespace

void BuildFlyingItemsDemo(engine::Scene& scene) {
  scene.container.Install<FlyingItemManagerInstaller>();
  AddCanvas(scene, "Background", RoundSet::behind).AddChild("Place").Add<Place>(Meadow);
  Node& panels = AddCanvas(scene, "Panels", RoundSet::inFront);
  AddBurst(scene, panels, "Brain", 30, -110,
           [](Painter& paint, bool hasEdge) { Brain(paint, hasEdge, hasEdge); });
  AddBurst(scene, panels, "Star", 5, 110, Star);
}

}  // namespace minigames::framework
