// Where sounds go: groups that fade, and the device, or none.
#pragma once

#include <functional>
#include <memory>
#include <vector>

struct ALCdevice_struct;
struct ALCcontext_struct;

namespace engine {

class AudioSource;
class SoundClip;

/// Sources that are loud and quiet together.
struct SoundGroup {
  const char* name;
  float volume = 1;
};

/// How loud some groups are, to go over to.
struct SoundSnapshot {
  std::vector<std::pair<SoundGroup*, float>> volumes;
  void TransitionTo(float seconds) const;
};

/// Sounds go on by the loop's clock, with or without a device: a test and a mute tablet hear the
/// same.
class SoundDevice {
 public:
  enum class Kind { None, Speakers, Test };
  static constexpr float fade = .02f;  // a source that is cut off would click

  SoundDevice() = default;
  ~SoundDevice() { Open(Kind::None); }
  SoundDevice(const SoundDevice&) = delete;

  /// Without any speakers it stays silent, and a warning says why.
  void Open(Kind kind);
  /// Holds all sounds while the program is away.
  void Pause(bool isAway);
  /// Lets this much of all sounds pass: step 2 of a frame.
  void Advance(double seconds);
  /// What a test device has played since the last call: left, right, left...
  std::vector<float> TakeSamples() { return std::exchange(rendered, {}); }

 private:
  friend class AudioSource;
  friend struct SoundSnapshot;
  struct Voice;
  struct Fade {
    SoundGroup* group;
    float to, seconds;
  };

  void Start(AudioSource& source);
  void Stop(AudioSource& source);
  void Update(AudioSource& source);
  /// For whoever needs one more than the device has.
  bool TakeFromLessImportant(const AudioSource& than);
  unsigned BufferOf(const SoundClip& clip);
  void Render(double seconds);

  ALCdevice_struct* device = nullptr;
  ALCcontext_struct* context = nullptr;
  Kind kind = Kind::None;
  std::vector<AudioSource*> playing;
  std::vector<Fade> fades;
  std::vector<std::pair<unsigned, float>> ending;  // voices that fall silent, and for how long yet
  std::vector<std::pair<const SoundClip*, unsigned>> buffers;
  std::vector<float> rendered;
  double owed = 0;  // parts of a sample
};
inline SoundDevice soundDevice;

}  // namespace engine
