// A sound that comes and goes softly: it fades in when it starts, and out before its end or when it
// is stopped.
#pragma once

#include "app/audio/audio_event.h"
#include "engine/ease.h"

namespace app {

class AudioFadeController : public engine::Object, public IAudioEventStopController {
 public:
  struct Settings {
    float fadeInDuration = 1;  // seconds
    engine::Ease fadeInEase = engine::Ease::InSine;
    float fadeOutDuration = 1;
    engine::Ease fadeOutEase = engine::Ease::OutSine;
  };

  AudioFadeController(AudioEvent& event, engine::AudioSource& source,
                      std::shared_ptr<const Settings> settings = std::make_shared<Settings>())
      : event(event), source(source), settings(std::move(settings)) {}

  AudioEvent& Event() const override { return event; }
  void Initialize() override { Play(); }
  /// Ends when nothing is heard any more. A paused sound stays as it is.
  engine::Task<void> Stop() override;
  void Dispose() override { disposed.Cancel(); }

 private:
  engine::Task<void> Play();
  engine::Task<void> FadeOut();

  AudioEvent& event;
  const engine::Ref<engine::AudioSource> source;
  const std::shared_ptr<const Settings> settings;
  engine::CancellationSource disposed;
  std::optional<engine::Task<void>> fadeOut;
};

class AudioFadeControllerComponent : public AudioEventComponent,
                                     public IAudioEventControllerComponent {
 public:
  /// Shared by all plays of the event.
  const std::shared_ptr<AudioFadeController::Settings> settings =
      std::make_shared<AudioFadeController::Settings>();
  std::shared_ptr<IAudioEventController> CreateController(engine::Container& container) override;
};

}  // namespace app
