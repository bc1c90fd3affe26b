// In which a lumberjack counts.
#pragma once

#include "engine/tween.h"
#include "engine/widgets.h"

namespace minigames::lumberjack {

class LumberjackSpeechBubble : public engine::Component {
 public:
  engine::Label* text = nullptr;  // set by the scene

  void Awake() override { node.scale = {}; }
  void SetText(std::string to) {
    text->text = std::move(to);
    engine::Tween::KillAll(&node);
    if (node.scale.x < 1) return Show(true);
    engine::Tween::Sequence(node)
        .Append(engine::Tween::Scale(node, {.8f, .8f, 0}, .05f))
        .Append(engine::Tween::Scale(node, 1, .1f).Eases(engine::Ease::OutBack));
  }
  void Show(bool show) {
    engine::Tween::KillAll(&node);
    engine::Tween::Scale(node, show ? 1 : 0, .2f).Eases(engine::Ease::OutBounce);
  }
};

}  // namespace minigames::lumberjack
