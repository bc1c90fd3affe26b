#include "menus/training/pictures.h"

#include "app/look/widgets.h"
#include "engine/canvas.h"
#include "engine/input.h"

namespace menus::training {

void Furnished(Painter& paint, const std::string& name, const std::function<void()>& furnish) {
  app::look::PaintScreen(paint, name, [&](float width) {
    Workshop(paint, width);
    constexpr float height = engine::Canvas::height;
    auto middle =
        paint.Place({width / 2, height / 2}, 0, height / engine::Canvas::GetSize().height);
    furnish();
  });
}

engine::Animator& AddPop(engine::Node& node, bool isShown) {
  using engine::Ease;
  auto& animator = node.Add<engine::Animator>();
  const engine::Vector3 none{0, 0, 1}, full{1, 1, 1};
  animator.Add({.name = "Begin", .moves = {{node.scale, {{0, isShown ? full : none}}}}});
  animator.Add({.name = "Shown",
                .seconds = .25f,
                .trigger = "show",
                .moves = {{node.scale, {{0, none}, {.25f, full, Ease::OutBack}}}}});
  animator.Add({.name = "Hidden",
                .seconds = .12f,
                .trigger = "hide",
                .moves = {{node.scale, {{0, full}, {.12f, none, Ease::InQuad}}}}});
  return animator;
}

void Liveliness::Update() {
  constexpr float lasts = 20, fades = 4;
  const float passed = float(engine::loop.delta);
  quiet = engine::input.Touches().empty() ? quiet + passed : 0;
  delta = passed * std::clamp((lasts + fades - quiet) / fades, 0.f, 1.f);
  time += delta;
}

SubmergedBrain::SubmergedBrain(const Vessel& vessel)
    : vessel(vessel), button(node.FindAbove<engine::Button>()) {
  AddLayer(node, Waters,
           [this](Painter& paint) { WaterIn(paint, this->vessel, GetWaves(), WaterOf(table)); });
  AddLayer(node, Brains, [this](Painter& paint) {
    SwimmingBrain(paint, this->vessel, GetWaves(), WaterOf(table), Mood());
  });
  AddLayer(node, Surfaces,
           [this](Painter& paint) { Surface(paint, this->vessel, GetWaves(), WaterOf(table)); });
  AddLayer(node, AllBubbles, [this](Painter& paint) {
    Bubbles(paint, this->vessel, GetWaves(), bubbles, liveliness->time);
  });
}

Waves SubmergedBrain::GetWaves() const {
  const float level = .08f + (.61f - maskOffset.y) / .52f * .8f;
  const float time = liveliness->time * 2.2f * sinusoidalDeformationSpeedBump;
  const float height = 1 + 4.5f * sinusoidalStrainHeight + 6 * button->Pressed();
  return {level, height, time + 40 * maskOffset.x + table};
}

BrainMood SubmergedBrain::Mood() const {
  if (button->Pressed() > 0) return BrainMood::Happy;
  const float turn = std::fmod(liveliness->time + table * 1.37f, 3.6f);
  return mood == BrainMood::Calm && turn < .13f ? BrainMood::Asleep : mood;
}

void Lock::Pose(float time, float shakes, float opens, float falls, Vector2 rest) {
  const float shaking = std::clamp(time / shakes, 0.f, 1.f);
  const float opening = std::clamp((time - shakes) / std::min(opens, .16f), 0.f, 1.f);
  const float falling = std::max(0.f, time - shakes - opens);
  open = engine::Eased(engine::Ease::OutBack, opening);
  const float turn = shaking < 1 ? (6 + 12 * shaking) * std::sin(time * 52) : 60 * falling / falls;
  node.rotation = engine::Quaternion::Euler(0, 0, turn);
  const float grown = largest * (1 + .12f * shaking * (1 - opening) + .22f * Hop(opening));
  node.scale = {grown, grown, 1};
  node.position = rest + Vector2{50 * falling, 260 * falling - 1500 * falling * falling};
  tint.alpha = std::clamp((falls - falling) / (falls * .3f), 0.f, 1.f);
}

engine::AnimatorState Lock::Rattles(Vector2 rest) {
  constexpr float seconds = .4f;
  return {.name = "Rattles",
          .seconds = seconds,
          .trigger = "Rattle",
          .next = "Locked",
          .pose = [=, this](float time) {
            Pose(0, 1, 1, 1, rest);
            const float turn = 16 * (1 - time / seconds) * std::sin(time * 52);
            node.rotation = engine::Quaternion::Euler(0, 0, turn);
          }};
}

void Squeezes::LateUpdate() {
  const float pressed = EaseOut(node.FindAbove<engine::Button>()->Pressed());
  node.scale = {1 + .05f * pressed, 1 - .08f * pressed, 1};
}

void Gives::LateUpdate() {
  node.position = rest + way * EaseOut(node.FindAbove<engine::Button>()->Pressed());
}

}  // namespace menus::training
