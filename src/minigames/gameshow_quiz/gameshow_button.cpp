#include "minigames/gameshow_quiz/gameshow_button.h"

namespace minigames::gameshow_quiz {

void GameshowButton::Init(std::string value, bool isCorrect) {
  button = &node.Need<engine::Button>();
  button->onClick.Add(this, &GameshowButton::OnClick);
  SetInteractable(true);
  buttonText->text = std::move(value);
  this->isCorrect = isCorrect;
}

void GameshowButton::SetInteractable(bool to) {
  button->isInteractable = to;
  if (!to) image->SetSprite(idleSprite);
}

void GameshowButton::OnClick() {
  onClicked(isCorrect);
  image->SetSprite(buttonSprites[isCorrect ? 0 : 1]);
}

}  // namespace minigames::gameshow_quiz
