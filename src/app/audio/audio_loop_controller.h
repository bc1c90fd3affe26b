// A sound that comes again and again, after a silence of another length each time: birds, a cough,
// a distant bell.
#pragma once

#include "app/audio/audio_event.h"

namespace app {

class AudioLoopController : public engine::Object, public IAudioEventController {
 public:
  struct Settings {
    int silenceMin = 1;   // seconds
    int silenceMax = 10;  // it stays below
  };

  AudioLoopController(AudioEvent& event, engine::AudioSource& source,
                      std::shared_ptr<const Settings> settings = std::make_shared<Settings>())
      : event(event), source(source), settings(std::move(settings)) {}

  AudioEvent& Event() const override { return event; }
  void Initialize() override { Play(); }
  /// Only this ends it: a sound that is stopped in its silence comes again.
  void Dispose() override { disposed.Cancel(); }

 private:
  engine::Task<void> Play();

  AudioEvent& event;
  const engine::Ref<engine::AudioSource> source;
  const std::shared_ptr<const Settings> settings;
  engine::CancellationSource disposed;
};

class AudioLoopControllerComponent : public AudioEventComponent,
                                     public IAudioEventControllerComponent {
 public:
  /// Shared by all plays of the event.
  const std::shared_ptr<AudioLoopController::Settings> settings =
      std::make_shared<AudioLoopController::Settings>();
  std::shared_ptr<IAudioEventController> CreateController(engine::Container& container) override;
};

}  // namespace app
