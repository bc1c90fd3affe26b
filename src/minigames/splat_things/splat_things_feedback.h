// How the party ends: the jellies that are left dance, or none is left.
#pragma once

#include "app/audio/audio_event_player.h"
#include "engine/camera.h"
#include "minigames/splat_things/minion_feedbacks.h"

namespace minigames::splat_things {

class SplatThingsFeedback : public engine::Component {
 public:
  // ---- set by the scene
  app::AudioEventPlayer* backgroundMusicPlayer = nullptr;
  std::shared_ptr<app::AudioEvent> loseFX, victoryFX, splatThingTheme;
  engine::Camera* camera = nullptr;
  engine::Picture* background = nullptr;
  engine::Animator* cameraTwistAnimation = nullptr;  // knows "CameraLose" and "CameraWin"
  engine::Node* victoryHand = nullptr;               // off until then
  std::vector<SpriteOdd> minionWinSprites;

  engine::Task<void> WinAnimation(std::vector<Minion*> minions);
  engine::Task<void> LoseAnimation(std::vector<Minion*> minions);

  void Start() override;

  static engine::Color GrayScaleColorInterpolate(engine::Color color, float lerp);

 private:
  engine::Task<void> PlayTheme();
  engine::Task<void> KillAllMinions(std::vector<Minion*> minions);
  engine::Task<void> GrayscaleBackgroundTransition();

  engine::Inject<app::IAudioEventManager> audioManager;
  const engine::Sprite* minionWinSprite = nullptr;  // of this scene
  std::shared_ptr<app::AudioEventInstance> splatThingThemeAudioSource;
};

}  // namespace minigames::splat_things
