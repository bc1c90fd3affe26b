// Shows how to tilt while the round timer runs, until somebody does: a device that sways, or the
// keys that stand for it.
#pragma once

#include "engine/container.h"
#include "engine/picture.h"
#include "minigames/framework/timer.h"

namespace minigames::framework {

class TiltHint : public engine::Picture {
 public:
  TiltHint() { order = 50; }
  void Update() override;
  void Draw(engine::Painter& paint) override;

 private:
  engine::Inject<Timer> timer;
};

}  // namespace minigames::framework
