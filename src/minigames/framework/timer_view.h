// The button of the round timer: a ring that empties, an icon to press, and somebody who lives on
// it.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/look/widgets.h"
#include "core/activities/activity.h"
#include "engine/animator.h"
#include "engine/particle_effect.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "minigames/framework/timer.h"

namespace minigames::framework {

class TimerView : public engine::Component {
 public:
  enum class Status { Skip = 0, Continue = 1, Validate = 2 };
  struct PulsationParameters {
    float duration;   // seconds of one pulse
    float period;     // seconds of the rest after it
    float amplitude;  // how large the button gets
  };

  /// After every press. While the timer runs, a press ends it, as the end of the time does.
  engine::Event<> onClick;

  // ---- set by the scene
  engine::Node* content = nullptr;  // what shakes
  app::look::TimerBar* timerValueBar = nullptr;
  engine::Button* button = nullptr;
  app::look::ButtonFace* imageIcon = nullptr;
  engine::Animator* animator = nullptr;  // knows "fear" and "splat"
  engine::ParticleEffect* vfxSplat = nullptr;
  const app::look::ButtonStyle *iconSkip = &app::look::clockButton,
                               *iconContinue = &app::look::skipButton,
                               *iconValidate = &app::look::confirmButton;
  std::shared_ptr<app::AudioEvent> sfxGameButton, sfxSplat;
  float panicProgress = .7f;
  PulsationParameters fastParameters{.4f, .5f, 1.08f}, normalParameters{.5f, 1, 1.06f},
      slowParameters{.6f, 1.6f, 1.05f};

  void SetStatus(Status status);
  void SetVisible(bool visible) { node.Switch(visible); }
  /// In the rhythm of the speed.
  void AnimatePulsation(core::ActivitySpeed speed);
  /// The pulse that runs is the last one.
  void StopPulsation() { isPulsationActive = false; }
  /// Asks for a press.
  engine::Task<void> AnimateClickBait();

  void Awake() override;
  void OnDestroy() override;

 private:
  void OnPress();
  void OnProgress(float progress);
  void OnTimerEnd();
  void Splat();
  void Pulse();

  engine::Inject<Timer> timer;
  engine::Inject<app::IAudioEventManager> audioEventManager;
  PulsationParameters currentPulsation = normalParameters;
  bool isPulsationActive = true;
};

}  // namespace minigames::framework
