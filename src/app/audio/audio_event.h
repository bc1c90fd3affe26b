// Sound events: every sound of the game is an asset that says what plays, how, and what else
// happens.
#pragma once

#include "app/entity.h"
#include "engine/audio_source.h"
#include "engine/scene.h"

namespace app {

struct AudioEventComponent : ScriptableEntityComponent {};

// ---------------------------------------------------------------- what a component may do

/// Concerns the source: an event with one of these has a source to play with.
struct IAudioSourceEvent {
  virtual ~IAudioSourceEvent() = default;
};
struct IAudioClipLoader : IAudioSourceEvent {
  /// None plays nothing.
  virtual engine::Task<const engine::SoundClip*> Load() = 0;
};
struct IAudioClipPreviewer {
  virtual ~IAudioClipPreviewer() = default;
  virtual const engine::SoundClip* AudioClip() = 0;
};
struct IAudioSourceProvider : IAudioSourceEvent {
  /// Makes a node with a source, under this one, for whoever asks.
  virtual engine::AudioSource& AudioSource(engine::Node& parent) = 0;
};
struct IAudioSourceModifier : IAudioSourceEvent {
  virtual void ApplyTo(engine::AudioSource& source) = 0;
};

class AudioEvent;

/// Plays an instance in its own way: while there is one, the instance neither starts its source nor
/// ends by itself.
struct IAudioEventController : engine::IInitialize, engine::IDispose {
  virtual ~IAudioEventController() = default;
  virtual AudioEvent& Event() const = 0;
};
/// Takes over stopping, too.
struct IAudioEventStopController : IAudioEventController {
  virtual engine::Task<void> Stop() = 0;
};
struct IAudioEventControllerComponent {
  virtual ~IAudioEventControllerComponent() = default;
  /// The container has the event and the source of the new instance.
  virtual std::shared_ptr<IAudioEventController> CreateController(engine::Container& container) = 0;
};

// ---------------------------------------------------------------- the event

class AudioEvent : public ScriptableEntity<AudioEventComponent>, public IAudioClipLoader {
 public:
  /// The clip of its first loader.
  engine::Task<const engine::SoundClip*> Load() override;
};

// ---------------------------------------------------------------- components

class AudioClipComponent : public AudioEventComponent,
                           public IAudioClipLoader,
                           public IAudioClipPreviewer {
 public:
  const engine::SoundClip* audioClip = nullptr;
  engine::Task<const engine::SoundClip*> Load() override;
  const engine::SoundClip* AudioClip() override { return audioClip; }
};

/// Another one each time.
class RandomAudioClipComponent : public AudioEventComponent,
                                 public IAudioClipLoader,
                                 public IAudioClipPreviewer {
 public:
  std::vector<const engine::SoundClip*> audioClips;
  int selected = 0;  // for the preview
  size_t ClipCount() const { return audioClips.size(); }
  engine::Task<const engine::SoundClip*> Load() override;
  const engine::SoundClip* AudioClip() override;
};

class AudioSourceProvider : public AudioEventComponent, public IAudioSourceProvider {
 public:
  std::function<engine::AudioSource&(engine::Node& parent)> audioSourceTemplate;
  engine::AudioSource& AudioSource(engine::Node& parent) override {
    return engine::Instantiate(audioSourceTemplate, parent);
  }
};

/// Changes at run time hold for all later plays.
class AudioSourceSettings : public AudioEventComponent, public IAudioSourceModifier {
 public:
  engine::SoundGroup* output = nullptr;
  float volume = 1, pitch = 1;
  bool loop = false;
  int priority = 128;
  float stereoPan = 0;
  void ApplyTo(engine::AudioSource& source) override;
  void ImportFrom(const engine::AudioSource& source);
};

/// Of all plays that start from now on.
inline void SetPitch(AudioEvent& event, float pitch) {
  for (auto* settings : event.GetComponents<AudioSourceSettings>()) settings->pitch = pitch;
}

/// Its source belongs to the application, and so outlives its scene.
class ResidentAudioSource : public AudioEventComponent, public IAudioSourceModifier {
 public:
  void ApplyTo(engine::AudioSource&) override {}
};

class AudioMixerSnapshotComponent : public AudioEventComponent, public engine::IInitialize {
 public:
  struct AudioMixerSnapshotTransition {
    engine::SoundSnapshot snapshot;
    float duration = 0;
  };
  std::vector<AudioMixerSnapshotTransition> snapshotTransitions;
  void Initialize() override;
};

}  // namespace app
