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

/// From 0 to 1 and back, as a hand that stops where it turns.
float ThereAndBack(float part);

/// It begins as soon as it is needed: with the round, or later. Children copy exactly what they
/// see: it shows how, never an answer, and costs nobody anything.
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
  static constexpr float round = 2;                   // seconds from one swipe to the next
  static constexpr float touch = .25f, letGo = 1.4f;  // in each of them

  engine::Vector2 way;     // it swipes so far, y grows downwards; without a way it taps
  bool comesBack = false;  // it lets go where it began, as elsewhere that would be an answer

  explicit FingerHint(engine::Vector2 way = {}, bool comesBack = false)
      : way(way), comesBack(comesBack) {}
  /// Where its tip is then.
  virtual engine::Vector2 Tip(float seconds) const;

 protected:
  void Show(engine::Painter& paint, float seconds) override;
};

/// Around what can be touched, where each touch is an answer: no hand shows when.
void DrawPulse(engine::Painter& paint, float diameter, float seconds);

class RingHint : public Demonstration {
 public:
  explicit RingHint(float diameter) : diameter(diameter) {}

 protected:
  void Show(engine::Painter& paint, float seconds) override { DrawPulse(paint, diameter, seconds); }

 private:
  const float diameter;
};

}  // namespace minigames::framework
