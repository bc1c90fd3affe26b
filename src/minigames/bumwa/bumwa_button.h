// One of the answers, as somebody can tap it.
#pragma once

#include "engine/widgets.h"

namespace minigames::bumwa {

class BumwaButton : public engine::Component {
 public:
  engine::Event<bool> onClicked;  // true for a right answer

  // ---- set by the scene
  engine::Label* buttonText = nullptr;
  engine::Button* button = nullptr;

  bool IsCorrect() const { return isCorrect; }
  void SetIsCorrect(bool to) { isCorrect = to; }
  void Init(std::string value, bool isRight) {
    buttonText->text = std::move(value);
    SetIsCorrect(isRight);
  }
  void ButtonClick() { onClicked(isCorrect); }
  void Awake() override { button->onClick.Add(this, &BumwaButton::ButtonClick); }

 private:
  bool isCorrect = false;
};

}  // namespace minigames::bumwa
