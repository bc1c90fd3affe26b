// What the arms and the weather do by themselves.
#pragma once

#include "engine/camera.h"
#include "engine/container.h"
#include "engine/particle_effect.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "minigames/framework/timer.h"

namespace minigames::pointy_fingers {

class FeedbackController : public engine::Component {
 public:
  // ---- set by the scene
  engine::Camera* gameCamera = nullptr;  // its background is the sky
  engine::ParticleEffect* rainFX = nullptr;
  engine::Node* sunrise = nullptr;  // off until then
  engine::Widget* sun = nullptr;
  engine::Picture* colorOverlay = nullptr;
  engine::Color happyColors, sadColors;
  std::array<engine::Node*, 2> arms{};  // the left one first
  engine::Node* hero = nullptr;         // whom they lift when they whirl

  void Awake() override { timer->onPause.Add(this, &FeedbackController::TimerOnPause); }
  /// For whoever grabs one.
  void StopReleaseArms() { engine::Tween::KillAll(this); }
  void ShowWeatherFeedback(bool isCorrect);

 private:
  void TimerOnPause(bool paused);
  /// They come down when the round begins.
  engine::Task<void> ReleaseArms();
  void PlayCrazyArms();
  void PlaySadArms();

  engine::Inject<framework::Timer> timer;
};

}  // namespace minigames::pointy_fingers
