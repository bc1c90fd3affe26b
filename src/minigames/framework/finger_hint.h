// Who shows a child what to do while the round timer runs, until it does it.
//
//   scene.AddChild("Hint", tooth).Add<FingerHint>(Vector2{0, 150}).Until(mouth.onPullTooth);
#pragma once

#include "engine/container.h"
#include "engine/event.h"
#include "engine/picture.h"
#include "minigames/framework/timer.h"

namespace minigames::framework {

/// Its finger points at `tip`.
void DrawPointingHand(engine::Painter& paint, engine::Vector2 tip, float size = 1);

/// It begins as soon as it is needed: with the round, or later.
class Demonstration : public engine::Picture {
 public:
  Demonstration() { order = 50; }
  template <class... Args>
  void Until(engine::Event<Args...>& done) {
    done.Add(this, [this](Args...) { SetEnabled(false); });
  }
  void OnEnable() override { seconds = 0; }
  void Update() override {
    seconds = timer->IsPlaying() && IsNeeded() ? seconds + float(engine::loop.delta) : 0;
  }
  void Draw(engine::Painter& paint) override {
    if (seconds > 0) Show(paint, seconds);
  }

 protected:
  virtual bool IsNeeded() { return true; }
  /// So many seconds after its beginning.
  virtual void Show(engine::Painter& paint, float seconds) = 0;

 private:
  engine::Inject<Timer> timer;
  float seconds = 0;
};

/// Its tip is where its node is: on the thing to touch.
class FingerHint : public Demonstration {
 public:
  engine::Vector2 way;  // it swipes so far, y grows downwards; without a way it taps

  explicit FingerHint(engine::Vector2 way = {}) : way(way) {}

 protected:
  void Show(engine::Painter& paint, float seconds) override;
};

}  // namespace minigames::framework
