// Plays a sound for a scene: its music, the click of a button, what is heard when a thing goes.
//
//   scene.AddChild("Music").Add<AudioEventPlayer>(GetMusic().hub).playOnAwake = true;
#pragma once

#include "app/audio/audio_event_manager.h"

namespace app {

/// Comes even if whoever wants it has gone by then: it belongs to the manager.
engine::Task<void> PlayLater(IAudioEventManager& manager, std::shared_ptr<AudioEvent> event,
                             double seconds, engine::Ref<engine::AudioSource> source = {},
                             engine::Token cancellation = {});

class AudioEventPlayer : public engine::Component {
 public:
  std::shared_ptr<AudioEvent> audioEvent;
  engine::Ref<engine::AudioSource> audioSource;  // a new one each time unless this is set
  bool playOnAwake = false, playOnDestroy = false;
  float delay = 0;  // seconds of game time before each play

  explicit AudioEventPlayer(std::shared_ptr<AudioEvent> audioEvent = nullptr)
      : audioEvent(std::move(audioEvent)) {}

  /// What this starts ends with the player.
  void Play() { PlayAsync(Gone()); }
  engine::Task<void> PlayAsync(engine::Token cancellationToken);
  // These concern all that play the event, whoever started them. Only a source that the player or
  // the event brings along can be paused.
  void Stop();
  void Pause();
  void UnPause();

  void Awake() override;
  void OnDestroy() override;

 private:
  bool HasSource() const;

  engine::Inject<IAudioEventManager> audioManager;
};

}  // namespace app
