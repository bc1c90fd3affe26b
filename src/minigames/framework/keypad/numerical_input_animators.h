// How pads come and go, and how their keys give way.
#pragma once

#include "engine/canvas.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "minigames/framework/keypad/numerical_input_settings.h"

namespace minigames::framework {

/// Pops up in place, and is off while it is hidden.
class NumericalInputOpenAnimator : public app::ViewHandler {
 public:
  engine::Widget* root = nullptr;  // with a group

  void Awake() override { root->node.scale = {}; }
  engine::Routine SetVisibleAnimation(bool visible) override;

 protected:
  virtual engine::Tween Move(bool visible);
  engine::Tween Slide(engine::Vector2 to);
  void Dock(engine::Vector2 at, engine::Vector2 position);

 private:
  bool isVisible = false;
};

/// Rises from below the screen. Where its side changes, it hides.
class NumericalInputHorizontalOpenAnimator : public NumericalInputOpenAnimator {
 public:
  NumericalInputHorizontalSettings* settings = nullptr;

  void Awake() override;

 protected:
  engine::Tween Move(bool visible) override;

 private:
  void PlaceRoot();
};

/// Comes from the left or the right, but stands there when it is shown for the first time.
class NumericalInputVerticalOpenAnimator : public NumericalInputOpenAnimator {
 public:
  NumericalInputVerticalSettings* settings = nullptr;
  engine::Node *leftSideBorder = nullptr, *rightSideBorder = nullptr;  // may be missing

  void Awake() override;

 protected:
  engine::Tween Move(bool visible) override;
};

/// Shrinks a button under the finger; one that is locked shakes its head.
class NumericalInputButtonAnimator : public engine::Component,
                                     public engine::IPointerDown,
                                     public engine::IPointerUp {
 public:
  void Awake() override { button = node.Find<engine::Button>(); }
  void OnPointerDown(const engine::PointerEvent&) override;
  void OnPointerUp(const engine::PointerEvent&) override;
  void OnDisable() override;

 private:
  void Scale(float to, float seconds, engine::Ease ease);

  engine::Button* button = nullptr;
  engine::Tween scale, shake;
};

}  // namespace minigames::framework
