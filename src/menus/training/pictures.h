// What the training screens show and change while they are seen.
#pragma once

#include "app/look/padlock.h"
#include "engine/animator.h"
#include "engine/container.h"
#include "engine/picture.h"
#include "engine/widgets.h"
#include "menus/training/look.h"

namespace menus::training {

/// The layers of everything that stands in rows, from the back.
enum Layer {
  Furniture,
  Glows,
  Backs,
  Waters,
  Brains,
  Surfaces,
  AllBubbles,
  Fronts,
  Lids,
  Plates,
  Numbers,
  InFront
};

template <class Draw>
engine::Drawing& AddLayer(engine::Node& node, int layer, Draw draw) {
  auto& drawing = node.Add<engine::Drawing>(draw);
  drawing.order = layer;
  return drawing;
}

/// The workshop and what stands in it, as one picture. `furnish` draws around the middle.
void Furnished(Painter& paint, const std::string& name, const std::function<void()>& furnish);

/// Comes from nothing on "show" and goes on "hide".
engine::Animator& AddPop(engine::Node& node, bool isShown = false);

/// The time of all that moves on its own. It stops softly some seconds after the last touch: what
/// nobody looks at costs nothing. A scene binds one.
class Liveliness : public engine::Component {
 public:
  float time = 0, delta = 0;
  void Update() override;

 private:
  float quiet = 0;  // seconds
};

/// Water in which a brain swims. A higher offset is less water. It splashes under a finger.
class SubmergedBrain : public engine::Component {
 public:
  Vector2 maskOffset{0, .61f};
  float sinusoidalStrainHeight = 0, sinusoidalDeformationSpeedBump = 1;
  int table = 1;
  BrainMood mood = BrainMood::Calm;
  float bubbles = 0;  // a second
  float fog = 0;

  explicit SubmergedBrain(const Vessel& vessel);

 private:
  Waves GetWaves() const;
  BrainMood Mood() const;  // it blinks

  engine::Inject<Liveliness> liveliness;

  const Vessel& vessel;
  const engine::Button* button;
};

struct Lock : engine::Picture {
  float open = 0, largest = 1;
  Lock() { order = InFront; }
  void Draw(Painter& paint) override { Padlock(paint, open); }
  /// Shakes, opens and falls, each for so many seconds, from where it hangs.
  void Pose(float time, float shakes, float opens, float falls, Vector2 rest);
  /// Stays locked, whatever a finger wants.
  engine::AnimatorState Rattles(Vector2 rest);
};

/// Gives way under a finger, towards its node.
struct Squeezes : engine::Component {
  void LateUpdate() override;
};

/// Goes a little way while a finger is on its button.
class Gives : public engine::Component {
 public:
  explicit Gives(Vector2 way) : way(way), rest(node.position.Flat()) {}
  void LateUpdate() override;

 private:
  Vector2 way, rest;
};

}  // namespace menus::training
