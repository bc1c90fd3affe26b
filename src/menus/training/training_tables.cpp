// A table's jar on its shelf, and the machine beside them.
#include "menus/training/training_parts.h"

namespace menus::training {
using engine::Node;
using engine::Widget;

namespace {

/// A number as it hangs below a jar.
engine::Label& AddPlate(Node& parent, int table, const Fill& fill, Color color) {
  Node& node = parent.AddChild("Plate");
  AddLayer(node, Plates, [&fill](Painter& paint) { Plate(paint, fill); });
  auto& label =
      node.AddChild("Text", {0, 3}).Add<engine::Label>(std::to_string(table), 62.f, color);
  label.order = Numbers;
  return label;
}

/// What changes from one look of a table to the next.
struct Looks {
  TrainingModeTableButtonView& view;
  Lock& lock;
  Node &lid, &glow;

  void Show(engine::Label* plate, BrainMood mood, float fog = 0) const {
    for (auto* text : {view.lockedText, view.enabledText, view.completedText})
      text->node.Parent()->Switch(text == plate);
    lock.node.Switch(plate == view.lockedText);
    glow.Switch(plate == view.completedText);
    view.submergedBrain->mood = mood;
    view.submergedBrain->fog = fog;
  }
  void Pop(engine::Label* plate, float time) const {
    const float up = Hop(std::min(1.f, time / .3f));
    plate->node.Parent()->scale = {1 + .14f * up, 1 + .14f * up, 1};
    lid.position.y = 16 * up;
    lid.rotation = engine::Quaternion::Euler(0, 0, 5 * up);
  }
};

void Animate(engine::Animator& animator, const Looks& looks) {
  constexpr float shakes = .69f, opens = .31f, falls = .5f, fog = .88f;
  constexpr Vector2 rest{0, 82};
  animator.Add({.name = "Unlocked",
                .pose = [=](float) { looks.Show(looks.view.enabledText, BrainMood::Calm); }});
  animator.Add({.name = "Locked", .pose = [=](float) {
                  looks.Show(looks.view.lockedText, BrainMood::Asleep, fog);
                  looks.lock.Pose(0, shakes, opens, falls, rest);
                }});
  animator.Add({.name = "Unlock",
                .seconds = shakes + opens + falls,
                .trigger = "Unlock",
                .pose = [=](float time) {
                  const bool shaking = time < shakes;
                  const float clears = std::clamp((time - shakes - .1f) / .4f, 0.f, 1.f);
                  looks.Show(looks.view.lockedText, shaking ? BrainMood::Asleep : BrainMood::Happy,
                             fog * (1 - clears));
                  looks.lock.Pose(time, shakes, opens, falls, rest);
                  looks.lid.rotation =
                      engine::Quaternion::Euler(0, 0, shaking ? 2.5f * std::sin(time * 52) : 0);
                }});
  animator.Add({.name = "Enabled", .seconds = .3f, .trigger = "Enabled", .pose = [=](float time) {
                  looks.Show(looks.view.enabledText, BrainMood::Calm);
                  looks.Pop(looks.view.enabledText, time);
                }});
  animator.Add(
      {.name = "Completed", .seconds = .3f, .trigger = "Completed", .pose = [=](float time) {
         looks.Show(looks.view.completedText, BrainMood::Happy);
         looks.Pop(looks.view.completedText, time);
         SubmergedBrain& full = *looks.view.submergedBrain;
         full.maskOffset.y = looks.view.GetSubmergedBrainOffset(5);
         full.sinusoidalStrainHeight = looks.view.GetSinusoidalStrainHeight(3);
         full.bubbles = 9;
       }});
}

/// Drops that leap out of the water.
void DrawSplash(Painter& paint, float seconds) {
  for (int i = 0; i < 16; i++) {
    const float time = seconds - i * .045f, side = i % 2 ? 1 : -1;
    if (time < 0 || time > .45f) continue;
    const float x = side * (14 + i * 37 % 30) + side * 70 * time;
    paint.Ellipse({x, -150 * time + 420 * time * time}, Size{13, 13} * (1 - time * 1.6f),
                  palette::white.Faded(.85f));
  }
}

}  // namespace

TrainingModeTableButtonViewController& AddTable(Node& shelves, int table) {
  Node& node = shelves.AddChild("Table" + std::to_string(table));
  node.Add<Widget>();
  node.Add<engine::TouchArea>();
  node.Add<engine::Group>();  // fades below the panel
  auto& view = node.Add<TrainingModeTableButtonView>();
  view.button = &node.Add<engine::Button>();

  Node& inside = node.AddChild("Jar", {0, jarFoot});
  Node& glow = inside.AddChild("Glow");
  AddLayer(glow, Glows, Glow);
  auto& water = inside.Add<SubmergedBrain>(jarInside);
  water.table = table;
  AddLayer(inside, Fronts, [&water, button = view.button](Painter& paint) {
    JarFront(paint, water.fog);
    TouchRing(paint, jar.height, float(button->SinceTouch() / .25));
  });
  Node& lid = inside.AddChild("Lid");
  lid.Add<Gives>(Vector2{0, 14});
  Node& top = lid.AddChild("Top");
  AddLayer(top, Lids, [table](Painter& paint) { JarLid(paint, WaterOf(table)); });
  view.submergedBrain = &water;
  view.spawnOrigin = &inside;
  for (int level = 0; level < 4; level++) {
    view.completedBackgrounds.push_back(&top.AddChild("Stars"));
    AddLayer(*view.completedBackgrounds.back(), InFront,
             [level](Painter& paint) { Stars(paint, level); });
  }
  view.liquidParticles = &inside.AddChild("Splash").Add<engine::ParticleEffect>(DrawSplash, 1.2f);
  view.liquidParticles->order = InFront;

  Node& plates = node.AddChild("Plates", {0, -30});
  plates.Add<Gives>(Vector2{0, -4});
  view.lockedText = &AddPlate(plates, table, lockedPlate, palette::softInk);
  view.enabledText = &AddPlate(plates, table, plainPlate, palette::ink);
  view.completedText = &AddPlate(plates, table, goldenPlate, palette::ink);
  auto& lock = node.AddChild("Lock").Add<Lock>();
  view.animator = &node.Add<engine::Animator>();
  Animate(*view.animator, {view, lock, top, glow});

  auto& controller = node.Add<TrainingModeTableButtonViewController>();
  controller.table = table;
  controller.view = &view;
  return controller;
}

void DrawEndless(Painter& paint, float diameter, const engine::Button& button) {
  constexpr Color top = 0xFFDB73_rgb, lip = 0xD9790F_rgb, brown = 0x7A4208_rgb;
  TouchRing(paint, diameter, float(button.SinceTouch() / .25));
  paint.Ellipse({0, 8}, {diameter, diameter}, lip);
  auto face = paint.Place({0, 6 * EaseOut(button.Pressed())});
  paint.Ellipse({0, 0}, {diameter, diameter}, {top, palette::sun});
  paint.Arc({0, 0}, diameter / 2 - 7, 4, -35, 76, palette::white.Faded(.55f));
  Infinity(paint, diameter * .68f, brown);
}

Widget& AddMachine(Node& shelves, TrainingModeView& view) {
  Node& node = shelves.AddChild("InfiniteMode");
  Widget& place = node.Add<Widget>();
  place.sizeDelta = machine;
  place.pivot = {.5f, 0};
  node.Add<engine::TouchArea>();
  view.infiniteModeButton = &node.Add<engine::Button>();
  AddLayer(
      node.AddChild("Face", {0, machineButton}), Backs,
      [button = view.infiniteModeButton](Painter& paint) { DrawEndless(paint, 104, *button); });
  view.infiniteModeHighscore =
      &node.AddChild("Score", {22, machineScore + 2}).Add<engine::Label>("", 46.f);
  view.infiniteModeHighscore->maxWidth = 60;
  view.infiniteModeHighscore->order = Numbers;
  return place;
}

}  // namespace menus::training
