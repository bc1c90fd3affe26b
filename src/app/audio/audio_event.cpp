#include "app/audio/audio_event.h"

#include "engine/random.h"

namespace app {
using engine::SoundClip;
using engine::Task;

Task<const SoundClip*> AudioEvent::Load() {
  if (auto* loader = GetComponent<IAudioClipLoader>()) return loader->Load();
  throw engine::InvalidOperationException("The audio event does not define any loader");
}

Task<const SoundClip*> AudioClipComponent::Load() { co_return audioClip; }

Task<const SoundClip*> RandomAudioClipComponent::Load() {
  co_return engine::random.Element(audioClips);
}

const SoundClip* RandomAudioClipComponent::AudioClip() {
  if (selected == -1 && !audioClips.empty()) selected = 0;
  return selected < 0 || selected >= int(audioClips.size()) ? nullptr : audioClips[selected];
}

void AudioSourceSettings::ApplyTo(engine::AudioSource& source) {
  source.output = output;
  source.volume = volume;
  source.pitch = pitch;
  source.loop = loop;
  source.priority = priority;
  source.stereoPan = stereoPan;
}

void AudioSourceSettings::ImportFrom(const engine::AudioSource& source) {
  output = source.output;
  volume = source.volume;
  pitch = source.pitch;
  loop = source.loop;
  priority = source.priority;
  stereoPan = source.stereoPan;
}

void AudioMixerSnapshotComponent::Initialize() {
  for (auto& [snapshot, duration] : snapshotTransitions) snapshot.TransitionTo(duration);
}

}  // namespace app
