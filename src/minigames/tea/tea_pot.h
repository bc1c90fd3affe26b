// The teapot. A tap on it pours one drop, worth the number that it shows.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "minigames/tea/tea_cup.h"

namespace minigames::tea {

class TeaPot : public engine::Component {
 public:
  // ---- set by the scene
  std::shared_ptr<app::AudioEvent> audioEvent;
  float potRotation = 0;  // degrees
  TeaDrop& (*teaDropPrefab)(engine::Node& parent) = nullptr;
  engine::Node *potMouth = nullptr, *dropParent = nullptr;
  engine::ParticleEffect* pourFX = nullptr;
  engine::Label* teapotText = nullptr;

  void Init(app::IAudioEventManager& manager, int multiplier);
  /// Unless it pours already.
  void PourTea();
  engine::Tween PourTeaAnimation();
  void SpawnTeaDrop();

 private:
  app::IAudioEventManager* audioEventManager = nullptr;
  engine::Tween pourSequence;
};

}  // namespace minigames::tea
