// Sounds, and the device that makes them heard. They go on by the loop's clock, whatever the device
// does: a test, a tablet without a speaker and one with headphones pulled out go the same way.
#pragma once

#include <future>
#include <list>
#include <utility>
#include <vector>

#include "engine/sound_clip.h"
#include "engine/sound_group.h"

struct ALCdevice_struct;
struct ALCcontext_struct;

namespace engine {

/// Plays one clip at a time. What is set here is heard from the next frame on; another clip, from
/// the next `Play` on. A clip that was never heard has to be made first: it begins a frame or a few
/// later.
class Sound {
 public:
  const SoundClip* clip = nullptr;
  SoundGroup* output = nullptr;  // outlives this sound
  float volume = 1;              // from 0 to 1, as loud as the clip was made
  float pitch = 1;               // 2 is an octave up, and twice as fast
  float stereoPan = 0;           // -1 is left, 1 is right
  bool loop = false;
  int priority = 128;  // 0 is the most important one

  Sound() = default;
  Sound(const Sound&) = delete;
  ~Sound() { Stop(); }

  /// From the beginning, also when it is playing. Without a clip nothing plays.
  void Play();
  void Stop();
  void Pause();
  void UnPause();
  /// Not while it is paused.
  bool IsPlaying() const { return state == State::Playing; }

  /// In samples. After its natural end it equals the clip's length, after `Stop` it lies below.
  size_t Position() const { return size_t(position); }
  void SetPosition(size_t sample);
  double Time() const { return position / SoundClip::frequency; }
  void SetTime(double seconds) { SetPosition(size_t(seconds * SoundClip::frequency)); }

 private:
  friend class SoundDevice;
  enum class State { Silent, Playing, Paused };

  void Advance(double seconds);

  State state = State::Silent;
  SoundClip played;  // what it plays, or played last
  bool isBeingMade = false;
  double position = 0;
  unsigned voice = 0;  // of the device; none while it goes on unheard
};

class SoundDevice {
 public:
  enum class Kind { None, Speakers, Test };
  /// Of more sounds at once, the least important ones go on unheard until there is room.
  static constexpr int mostVoices = 64;
  /// Above so many samples, what was played the longest time ago is forgotten. Four pieces of music
  /// fit, or sixty effects.
  static constexpr size_t mostSamples = 6'000'000;

  SoundDevice() = default;
  ~SoundDevice() { Open(Kind::None); }
  SoundDevice(const SoundDevice&) = delete;

  /// What is playing goes on there. Without any speakers it is silent, and a warning says so.
  void Open(Kind kind);
  /// Makes a clip already, so that it is heard at once when it is played.
  void Prepare(const SoundClip& clip);
  /// Plays a clip that nobody stops.
  void PlayOnce(const SoundClip& clip, float volume = 1);
  /// Holds the speakers while the program is away and its clock stands still.
  void Pause(bool isAway);
  /// Lets this much of all sounds pass: step 2 of a frame.
  void Advance(double seconds);
  /// What has passed so far.
  double Time() const { return time; }
  /// What a test device has played since the last call: left, right, left... Above 1 it would clip.
  std::vector<float> TakeSamples() { return std::exchange(rendered, {}); }

 private:
  friend class Sound;
  struct Buffer {
    SoundClip clip;
    unsigned name = 0;  // of the device; none until the clip is made
    std::future<unsigned> making = {};
  };

  void Add(Sound& sound);
  void Remove(Sound& sound);
  void GiveVoice(Sound& sound);
  /// The voice glides to silence after so many seconds: cut off, it would click.
  void TakeVoice(Sound& sound, double after = 0);
  void Adjust(const Sound& sound);
  unsigned BufferOf(const SoundClip& clip);
  void MakeNext();
  void ForgetOld();
  void Render(double seconds);
  void EndVoices(double seconds);

  Kind kind = Kind::None;
  ALCdevice_struct* device = nullptr;
  ALCcontext_struct* context = nullptr;
  double time = 0;
  std::vector<Sound*> playing;
  std::list<Sound> shots;                           // those of `PlayOnce`
  std::vector<std::pair<unsigned, double>> ending;  // voices, and how long they stay
  std::list<Buffer> buffers;                        // the one asked for last stands last
  std::vector<float> rendered;
  double owed = 0;  // parts of a sample
};
inline SoundDevice soundDevice;

}  // namespace engine
