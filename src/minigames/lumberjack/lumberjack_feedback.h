// What the forest makes of an answer.
#pragma once

#include "app/audio/audio_event_player.h"
#include "minigames/lumberjack/lumberjack_game.h"

namespace minigames::lumberjack {

class LumberjackFeedback : public engine::Component {
 public:
  // ---- set by the scene
  LumberjackGame* game = nullptr;
  engine::Picture* light = nullptr;  // lies over the forest
  engine::Color darkColor;
  engine::ParticleEffect* fxRain = nullptr;
  LumberjackCameraZoom* cameraZoom = nullptr;
  std::vector<Lumberjack*> lumberjacks;
  LumberjackSaw* saw = nullptr;
  std::shared_ptr<app::AudioEvent> audioWin, audioLose;
  app::AudioEventPlayer* backgroundMusicPlayer = nullptr;

  void Start() override {
    game->onFeedback.Add(this, [this](bool success) { GameCompleted(success); });
  }

 private:
  engine::Task<void> GameCompleted(bool success);

  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace minigames::lumberjack
