// One of the four buttons on the desk.
#pragma once

#include "engine/widgets.h"

namespace minigames::gameshow_quiz {

class GameshowButton : public engine::Component {
 public:
  engine::Event<bool> onClicked;  // true for the right answer

  // ---- set by the scene
  engine::Label* buttonText = nullptr;
  engine::SpriteRenderer* image = nullptr;
  const engine::Sprite* buttonSprites[2] = {};  // once it was tapped: right, wrong
  const engine::Sprite* idleSprite = nullptr;   // when it does nothing any more

  void Init(std::string value, bool isCorrect);
  bool IsInteractable() const { return button && button->isInteractable; }
  void SetInteractable(bool to);

 private:
  void OnClick();

  engine::Button* button = nullptr;
  bool isCorrect = false;
};

}  // namespace minigames::gameshow_quiz
