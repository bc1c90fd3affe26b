#include "engine/sound.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>

#include "engine/audio_source.h"
#include "engine/log.h"

namespace engine {
namespace {

/// The libraries below tell of a missing device in a dozen lines.
ALCdevice* OpenSpeakers() {
  const int errors = dup(STDERR_FILENO), nowhere = open("/dev/null", O_WRONLY);
  dup2(nowhere, STDERR_FILENO);
  ALCdevice* device = alcOpenDevice(nullptr);
  dup2(errors, STDERR_FILENO);
  close(errors);
  close(nowhere);
  return device;
}

}  // namespace

void SoundSnapshot::TransitionTo(float seconds) const {
  for (auto& [group, volume] : volumes) {
    std::erase_if(soundDevice.fades, [&](auto& fade) { return fade.group == group; });
    soundDevice.fades.push_back({group, volume, seconds});
  }
}

void SoundDevice::Open(Kind wanted) {
  for (auto* source : playing) source->voice = 0;
  if (context) {
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
  }
  if (device) alcCloseDevice(device);
  device = nullptr;
  context = nullptr;
  buffers.clear();
  ending.clear();
  kind = wanted;
  if (kind == Kind::None) return;

  const ALCint format[] = {ALC_FREQUENCY,
                           SoundClip::frequency,
                           ALC_FORMAT_CHANNELS_SOFT,
                           ALC_STEREO_SOFT,
                           ALC_FORMAT_TYPE_SOFT,
                           ALC_FLOAT_SOFT,
                           0};
  device = kind == Kind::Test ? alcLoopbackOpenDeviceSOFT(nullptr) : OpenSpeakers();
  if (device) context = alcCreateContext(device, kind == Kind::Test ? format : nullptr);
  if (!context) {
    LogWarning("There is no sound device: the game stays silent");
    return;
  }
  alcMakeContextCurrent(context);
  alDistanceModel(AL_NONE);
  for (auto* source : playing) Start(*source);
}

void SoundDevice::Pause(bool isAway) {
  if (kind != Kind::Speakers || !device) return;
  isAway ? alcDevicePauseSOFT(device) : alcDeviceResumeSOFT(device);
}

unsigned SoundDevice::BufferOf(const SoundClip& clip) {
  for (auto& [known, buffer] : buffers)
    if (known == &clip) return buffer;
  const auto& samples = clip.Samples();
  std::vector<int16_t> data(samples.size());
  std::ranges::transform(samples, data.begin(),
                         [](float sample) { return int16_t(std::lround(sample * 32767)); });
  unsigned buffer = 0;
  alGenBuffers(1, &buffer);
  alBufferData(buffer, AL_FORMAT_MONO16, data.data(), data.size() * 2, SoundClip::frequency);
  return buffers.emplace_back(&clip, buffer).second;
}

void SoundDevice::Start(AudioSource& source) {
  if (std::ranges::find(playing, &source) == playing.end()) playing.push_back(&source);
  if (!context || source.clip->Samples().empty()) return;
  alGetError();
  alGenSources(1, &source.voice);
  if (alGetError() != AL_NO_ERROR) {
    source.voice = 0;  // silent, but it goes on
    if (!TakeFromLessImportant(source)) return;
    alGenSources(1, &source.voice);
  }
  alSourcei(source.voice, AL_BUFFER, BufferOf(*source.clip));
  alSourcei(source.voice, AL_SOURCE_RELATIVE, AL_TRUE);
  alSourcei(source.voice, AL_SAMPLE_OFFSET, ALint(source.Position()));
  Update(source);
  alSourcePlay(source.voice);
}

bool SoundDevice::TakeFromLessImportant(const AudioSource& than) {
  const auto least = std::ranges::max_element(
      playing, {}, [](auto* source) { return source->voice ? source->priority : -1; });
  if (least == playing.end() || !(*least)->voice || (*least)->priority <= than.priority)
    return false;
  alDeleteSources(1, &(*least)->voice);
  (*least)->voice = 0;
  return true;
}

void SoundDevice::Update(AudioSource& source) {
  if (!source.voice) return;
  const float pan = std::clamp(source.stereoPan, -1.f, 1.f);
  alSourcef(source.voice, AL_GAIN, source.volume * (source.output ? source.output->volume : 1));
  alSourcef(source.voice, AL_PITCH, std::max(source.pitch, .01f));
  alSourcei(source.voice, AL_LOOPING, source.loop);
  alSource3f(source.voice, AL_POSITION, pan, 0, -std::sqrt(1 - pan * pan));
}

void SoundDevice::Stop(AudioSource& source) {
  std::erase(playing, &source);
  if (!source.voice) return;
  alSourcef(source.voice, AL_GAIN, 0);  // the device glides there
  ending.emplace_back(std::exchange(source.voice, 0), fade);
}

void SoundDevice::Advance(double seconds) {
  for (auto& [group, to, left] : fades) {
    const float part = left > seconds ? float(seconds) / left : 1;
    group->volume += (to - group->volume) * part;
    left -= seconds;
  }
  std::erase_if(fades, [](auto& one) { return one.seconds <= 0; });

  Render(seconds);
  for (auto* source : std::vector(playing)) {
    source->Advance(seconds);
    if (source->IsPlaying()) {
      Update(*source);
      continue;
    }
    std::erase(playing, source);
    // The speakers may be a little behind the clock.
    if (source->voice) ending.emplace_back(std::exchange(source->voice, 0), .2f);
  }
  for (auto& [voice, left] : ending) {
    left -= seconds;
    if (left <= 0) alDeleteSources(1, &voice);
  }
  std::erase_if(ending, [](auto& voice) { return voice.second <= 0; });

  ALCint isConnected = 1;
  if (kind == Kind::Speakers && device) alcGetIntegerv(device, ALC_CONNECTED, 1, &isConnected);
  if (!isConnected) Open(kind);
}

void SoundDevice::Render(double seconds) {
  if (kind != Kind::Test || !context) return;
  owed += seconds * SoundClip::frequency;
  const int count = int(owed);
  owed -= count;
  const size_t before = rendered.size();
  rendered.resize(before + count * 2);
  alcRenderSamplesSOFT(device, &rendered[before], count);
}

}  // namespace engine
