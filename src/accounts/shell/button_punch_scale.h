// Lets a button bounce when it is pressed.
#pragma once

#include "engine/tween.h"
#include "engine/widgets.h"

namespace accounts::shell {

class ButtonPunchScale : public engine::Component {
 public:
  engine::Button* button = nullptr;  // by default that of its node
  float scaleBump = .3f, duration = .4f, vibrato = 2, elasticity = 1;

  void Start() override {
    if (!button) button = node.Find<engine::Button>();
    if (button) button->onClick.Add(this, &ButtonPunchScale::Bump);
  }
  /// Begins anew where it bounces already.
  void Bump() {
    engine::Tween::RewindAll(&node);
    engine::Tween::PunchScale(node, {scaleBump, scaleBump, scaleBump}, duration,
                              {.vibrato = vibrato, .elasticity = elasticity});
  }
};

}  // namespace accounts::shell
