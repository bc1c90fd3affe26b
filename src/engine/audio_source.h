// The component that plays a clip.
#pragma once

#include "engine/node.h"
#include "engine/sound.h"
#include "engine/sound_clip.h"

namespace engine {

class AudioSource : public Component {
 public:
  const SoundClip* clip = nullptr;
  SoundGroup* output = nullptr;
  float volume = 1, pitch = 1, stereoPan = 0;
  bool loop = false;
  int priority = 128;  // 0 is the most important one
  bool playOnAwake = false;

  /// From the beginning.
  void Play();
  void Stop();
  void Pause();
  void UnPause();
  /// Not while it is paused.
  bool IsPlaying() const { return isPlaying; }
  /// In samples. After its natural end it equals the clip's length, after `Stop` it lies below.
  size_t Position() const { return size_t(position); }
  void SetPosition(size_t sample);
  double Time() const { return position / SoundClip::frequency; }
  void SetTime(double seconds) { SetPosition(size_t(seconds * SoundClip::frequency)); }

  void OnEnable() override;
  void OnDisable() override { Stop(); }

 private:
  friend class SoundDevice;
  void Advance(double seconds);

  bool isPlaying = false, isPaused = false;
  double position = 0;
  unsigned voice = 0;  // of the device; none while it is silent
};

}  // namespace engine
