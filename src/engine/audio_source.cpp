#include "engine/audio_source.h"

namespace engine {

void AudioSource::Play() {
  Stop();
  position = 0;
  if (!clip || !IsOn()) return;
  isPlaying = true;
  soundDevice.Start(*this);
}

void AudioSource::Stop() {
  if (isPlaying) soundDevice.Stop(*this);
  isPlaying = isPaused = false;
}

void AudioSource::Pause() {
  if (!isPlaying) return;
  soundDevice.Stop(*this);
  isPlaying = false;
  isPaused = true;
}

void AudioSource::UnPause() {
  if (!std::exchange(isPaused, false)) return;
  isPlaying = true;
  soundDevice.Start(*this);
}

void AudioSource::SetPosition(size_t sample) {
  position = clip ? std::min(sample, clip->Samples().size()) : 0;
  if (!isPlaying) return;
  soundDevice.Stop(*this);
  soundDevice.Start(*this);
}

void AudioSource::OnEnable() {
  if (playOnAwake) Play();
}

void AudioSource::Advance(double seconds) {
  const double length = clip->Samples().size();
  position += seconds * SoundClip::frequency * std::max(pitch, 0.f);
  if (position < length) return;
  if (loop && length > 0) {
    position = std::fmod(position, length);
  } else {
    position = length;
    isPlaying = false;
  }
}

}  // namespace engine
