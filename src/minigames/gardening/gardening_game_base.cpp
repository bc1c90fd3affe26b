#include "minigames/gardening/gardening_game_base.h"

namespace minigames::gardening {

engine::Task<bool> GardeningGameBase::Play(engine::Token) {
  playTaskCompletionSource = {};
  audioManager->Play(*backgroundAudio);
  const auto [columns, rows] = Target();
  correctAnswer = Target().Product();
  gardeningBoard->Init(std::max(columns, rows), columns, rows, obstacleCount);
  gardeningBoard->SetShowText(showDimensionText);
  return playTaskCompletionSource;
}

void GardeningGameBase::OnDestroy() { audioManager->StopAndDispose(*backgroundAudio); }

}  // namespace minigames::gardening
