#include "minigames/bridge/plank.h"

namespace minigames::bridge {

void Plank::Initialize(int plankValue, bool isCorrectAnswer) {
  value = plankValue;
  this->isCorrectAnswer = isCorrectAnswer;
  node.name = "Plank" + std::to_string(value);
  plankValueText->text = std::to_string(value);
}

void Plank::OnPointerDown(const engine::PointerEvent&) {
  if (!timer->IsPlaying() || value <= *lastPlankValue) return;
  *lastPlankValue = value;
  onPlankSelected(*this);
}

}  // namespace minigames::bridge
