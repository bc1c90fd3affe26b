// What the UFO says: the question, and after a wrong answer the number that it wanted.
#pragma once

#include "engine/tween.h"
#include "engine/widgets.h"

namespace minigames::u_f_o {

class UFOSpeechBubble : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label* text = nullptr;
  engine::Color textWrongColor;

  void SetText(std::string txt) { text->text = std::move(txt); }
  void Show(bool show) {
    engine::Tween::Scale(node, show ? 1 : 0, .2f).Eases(engine::Ease::OutBack);
  }
  void WrongAnswerFeedback(int num) {
    text->color = textWrongColor;
    SetText(std::to_string(num));
  }

  void Awake() override { node.scale = {0, 0, 0}; }
};

}  // namespace minigames::u_f_o
