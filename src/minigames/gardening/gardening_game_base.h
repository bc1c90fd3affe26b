// What both games in a garden share: the board and its music. The rest is theirs.
#pragma once

#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/gardening/gardening_board.h"

namespace minigames::gardening {

class GardeningGameBase : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  GardeningBoard* gardeningBoard = nullptr;
  std::shared_ptr<app::AudioEvent> backgroundAudio;
  int obstacleCount = 3;
  bool showDimensionText = true;

  void OnDestroy() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;

  engine::Inject<app::IAudioEventManager> audioManager;
  int correctAnswer = 0;
  engine::CompletionSource<bool> playTaskCompletionSource;  // ended by the games, if at all
};

}  // namespace minigames::gardening
