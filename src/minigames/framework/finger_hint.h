// A finger that shows what to do while the round timer runs, until somebody does it.
//
//   scene.AddChild("Hint", at).Add<FingerHint>(Vector2{0, 150}).Until(mouth.onPullTooth);
#pragma once

#include "engine/container.h"
#include "engine/event.h"
#include "engine/picture.h"
#include "minigames/framework/timer.h"

namespace minigames::framework {

class FingerHint : public engine::Picture {
 public:
  engine::Vector2 way;  // it swipes so far; without a way it taps

  explicit FingerHint(engine::Vector2 way = {}) : way(way) { order = 50; }
  template <class... Args>
  void Until(engine::Event<Args...>& done) {
    done.Add(this, [this](Args...) { SetEnabled(false); });
  }
  void Draw(engine::Painter& paint) override;

 private:
  engine::Inject<Timer> timer;
};

}  // namespace minigames::framework
