// Shows how to tilt while the round timer runs.
#pragma once

#include "engine/container.h"
#include "engine/input.h"
#include "engine/picture.h"
#include "minigames/framework/timer.h"

namespace minigames::framework {

/// The device, by more than a hand shakes. Not while the game rests.
bool IsTilted();

/// A device that sways, until somebody tilts theirs.
class TiltHint : public engine::Picture {
 public:
  static constexpr float wide = 24, soft = 9;  // degrees to either side

  explicit TiltHint(float sway) : sway(sway) { order = 50; }
  void Update() override;
  void Draw(engine::Painter& paint) override;

 private:
  const float sway;
  engine::Inject<Timer> timer;
};

/// Where arrow keys tilt, one of them: whoever presses it on the screen holds the key. It belongs
/// beside a HoldButton.
class TiltKey : public engine::Picture {
 public:
  /// By itself it shows how it is pressed, or only stands there.
  TiltKey(engine::Key key, bool showsHow);
  void Awake() override;
  void Update() override;
  void OnDisable() override { Hold(false); }
  void Draw(engine::Painter& paint) override;

 private:
  void Hold(bool to);
  float Pressed() const;

  const engine::Key key;
  const bool showsHow;
  const float side;  // 1 on the right
  engine::Inject<Timer> timer;
  bool isHeld = false;   // on the screen
  bool isNeeded = true;  // it shows what to do, until somebody does it
};

}  // namespace minigames::framework
