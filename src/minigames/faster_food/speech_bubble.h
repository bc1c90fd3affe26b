// Says how many pieces a cat has got.
#pragma once

#include "engine/tween.h"
#include "engine/widgets.h"

namespace minigames::faster_food {

struct SpeechBubble : engine::Component {
  engine::Label* text = nullptr;  // set by the scene

  void Init(int value) { text->text = std::to_string(value); }
  void HideBubble() { node.scale = {}; }
  void ShowBubble() { engine::Tween::Scale(node, 1, .25f).Eases(engine::Ease::OutBack); }
  void UpdateBubble(int currentFood) {
    Init(currentFood);
    ShowBubble();
  }
};

}  // namespace minigames::faster_food
