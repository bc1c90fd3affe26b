#include "engine/sound.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <climits>
#include <cmath>

#include "engine/log.h"

namespace engine {

// ---------------------------------------------------------------- one sound

void Sound::Play() {
  Stop();
  position = 0;
  if (!clip) return;
  played = *clip;
  state = State::Playing;
  soundDevice.Add(*this);
}

void Sound::Stop() {
  if (IsPlaying()) soundDevice.Remove(*this);
  state = State::Silent;
}

void Sound::Pause() {
  if (!IsPlaying()) return;
  soundDevice.Remove(*this);
  state = State::Paused;
}

void Sound::UnPause() {
  if (state != State::Paused) return;
  state = State::Playing;
  soundDevice.Add(*this);
}

void Sound::SetPosition(size_t sample) {
  position = std::min(sample, played.Length());
  if (!voice) return;
  soundDevice.TakeVoice(*this);
  soundDevice.GiveVoice(*this);
}

void Sound::Advance(double seconds) {
  if (isBeingMade) return;
  const double length = played.Length();
  position += seconds * SoundClip::frequency * std::max(pitch, 0.f);
  if (position < length) return;
  if (loop && length > 0) {
    position = std::fmod(position, length);
  } else {
    position = length;
    state = State::Silent;
  }
}

// ---------------------------------------------------------------- the device

namespace {

/// By then a voice has glided to silence: the device takes its next period for it, some 20 ms.
constexpr double glide = .1;
/// The speakers may be so much behind the clock when a sound ends.
constexpr double lag = .2;
/// Within so many samples the same sounds are heard as one.
constexpr double together = .15 * SoundClip::frequency;
/// How loud the device plays in each ear what stands in the middle. At the sides it is 1.
constexpr float middle = .5957f;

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

void SoundDevice::Open(Kind wanted) {
  const bool isKnown = wanted == kind && !context;  // that there is none
  for (auto* sound : playing) sound->voice = 0;
  ending.clear();
  buffers.clear();
  if (context) {
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(std::exchange(context, nullptr));
  }
  if (device) alcCloseDevice(std::exchange(device, nullptr));
  kind = wanted;
  if (kind == Kind::None) return;

  const bool isTest = kind == Kind::Test;
  const ALCint attributes[] = {ALC_FREQUENCY, SoundClip::frequency, ALC_HRTF_SOFT, ALC_FALSE,
                               ALC_OUTPUT_LIMITER_SOFT, isTest ? ALC_FALSE : ALC_TRUE,
                               // What follows is for tests only; speakers choose for themselves.
                               isTest ? ALC_FORMAT_CHANNELS_SOFT : 0, ALC_STEREO_SOFT,
                               ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT, 0};
  device = isTest ? alcLoopbackOpenDeviceSOFT(nullptr) : OpenSpeakers();
  if (device) context = alcCreateContext(device, attributes);
  if (!context && !isKnown) LogWarning("There is no sound device: the game is silent");
  if (!context) return;
  alcMakeContextCurrent(context);
  alDistanceModel(AL_NONE);
  alListenerf(AL_GAIN, 1 / middle);
  for (auto* sound : playing) GiveVoice(*sound);
}

void SoundDevice::Pause(bool isAway) {
  if (kind != Kind::Speakers || !device) return;
  isAway ? alcDevicePauseSOFT(device) : alcDeviceResumeSOFT(device);
}

void SoundDevice::PlayOnce(const SoundClip& clip, float volume) {
  Sound& shot = shots.emplace_back();
  shot.clip = &clip;
  shot.volume = volume;
  shot.Play();
}

void SoundDevice::Advance(double seconds) {
  time += seconds;
  if (context) {
    MakeNext();
    ForgetOld();
  }
  for (auto* sound : playing) sound->voice ? Adjust(*sound) : GiveVoice(*sound);
  Render(seconds);
  EndVoices(seconds);
  for (auto* sound : playing) {
    sound->Advance(seconds);
    if (!sound->IsPlaying()) TakeVoice(*sound, lag);
  }
  std::erase_if(playing, [](auto* sound) { return !sound->IsPlaying(); });
  shots.remove_if([](auto& shot) { return !shot.IsPlaying(); });

  // Speakers that are gone may come back: a system's sound service that begins anew needs a moment.
  constexpr double pause = 2;
  ALCint isConnected = ALC_FALSE;
  if (context) alcGetIntegerv(device, ALC_CONNECTED, 1, &isConnected);
  const bool looks = context || std::fmod(time, pause) < seconds;
  if (kind == Kind::Speakers && !isConnected && looks) Open(kind);
}

void SoundDevice::Add(Sound& sound) {
  playing.push_back(&sound);
  GiveVoice(sound);
}

void SoundDevice::Remove(Sound& sound) {
  std::erase(playing, &sound);
  TakeVoice(sound);
}

void SoundDevice::GiveVoice(Sound& sound) {
  sound.isBeingMade = false;
  if (!context || sound.Position() >= sound.played.Length()) return;
  const unsigned buffer = BufferOf(sound.played);
  if (!buffer) {
    sound.isBeingMade = true;
    return;
  }
  if (std::ranges::count_if(playing, [](auto* one) { return one->voice; }) >= mostVoices) {
    Sound& least = **std::ranges::max_element(
        playing, {}, [](auto* one) { return one->voice ? one->priority : INT_MIN; });
    if (least.priority <= sound.priority) return;
    TakeVoice(least);
  }
  alGetError();
  alGenSources(1, &sound.voice);
  if (alGetError() != AL_NO_ERROR) {  // too many are ending: it gets one later
    sound.voice = 0;
    return;
  }
  alSourcei(sound.voice, AL_SOURCE_RELATIVE, AL_TRUE);
  alSourcei(sound.voice, AL_BUFFER, buffer);
  alSourcei(sound.voice, AL_SAMPLE_OFFSET, sound.Position());  // in mid-sound the device fades in
  Adjust(sound);
  alSourcePlay(sound.voice);
}

void SoundDevice::TakeVoice(Sound& sound, double after) {
  if (!sound.voice) return;
  if (after == 0) alSourcef(sound.voice, AL_GAIN, 0);
  ending.emplace_back(std::exchange(sound.voice, 0), after + glide);
}

void SoundDevice::EndVoices(double seconds) {
  for (auto& [voice, left] : ending) {
    left -= seconds;
    if (left <= glide) alSourcef(voice, AL_GAIN, 0);
    if (left <= 0) alDeleteSources(1, &voice);
  }
  std::erase_if(ending, [](auto& voice) { return voice.second <= 0; });
}

void SoundDevice::Adjust(const Sound& sound) {
  const float pan = std::clamp(sound.stereoPan, -1.f, 1.f);
  const float even = middle + (1 - middle) * std::pow(1 - std::abs(pan), 3.f);
  const float group = sound.output ? sound.output->Volume() : 1;
  // Twenty coins that land together are heard as many, not as twenty times as loud.
  const auto same = std::ranges::count_if(playing, [&](const Sound* one) {
    return one == &sound || (one->played == sound.played && !one->loop &&
                             std::abs(one->position - sound.position) < together);
  });
  const float share = 1 / std::sqrt(float(std::max<long>(same, 1)));
  alSourcef(sound.voice, AL_GAIN, std::clamp(sound.volume * group, 0.f, 1.f) * even * share);
  alSource3f(sound.voice, AL_POSITION, pan, 0, -std::sqrt(1 - pan * pan));
  alSourcef(sound.voice, AL_PITCH, std::max(sound.pitch, 0.f));
  alSourcei(sound.voice, AL_LOOPING, sound.loop);
}

// ---------------------------------------------------------------- what the clips sound like

namespace {

/// On any thread.
unsigned MakeBuffer(const SoundClip& clip) {
  const SoundClip::Samples samples = clip.MakeSamples();
  unsigned buffer = 0;
  alGenBuffers(1, &buffer);
  alBufferData(buffer, AL_FORMAT_MONO16, samples.data(), samples.size() * 2, SoundClip::frequency);
  return buffer;
}

}  // namespace

void SoundDevice::Prepare(const SoundClip& clip) {
  if (context) BufferOf(clip);
}

unsigned SoundDevice::BufferOf(const SoundClip& clip) {
  auto found = std::ranges::find(buffers, clip, &Buffer::clip);
  if (found == buffers.end()) found = buffers.insert(found, {clip});
  buffers.splice(buffers.end(), buffers, found);
  if (!found->name) kind == Kind::Test ? void(found->name = MakeBuffer(clip)) : MakeNext();
  return found->name;
}

/// One at a time, on a thread beside the game's own: no frame waits for it.
void SoundDevice::MakeNext() {
  for (auto& buffer : buffers) {
    if (!buffer.making.valid()) continue;
    if (buffer.making.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
    buffer.name = buffer.making.get();
  }
  const auto next = std::ranges::find(buffers.rbegin(), buffers.rend(), 0u, &Buffer::name);
  if (next != buffers.rend()) next->making = std::async(std::launch::async, MakeBuffer, next->clip);
}

void SoundDevice::ForgetOld() {
  size_t samples = 0;
  for (auto& buffer : buffers) samples += buffer.name ? buffer.clip.Length() : 0;
  buffers.remove_if([&](Buffer& old) {
    if (samples <= mostSamples || !old.name) return false;
    alGetError();
    alDeleteBuffers(1, &old.name);
    if (alGetError() != AL_NO_ERROR) return false;  // a voice still plays it
    samples -= old.clip.Length();
    return true;
  });
}

void SoundDevice::Render(double seconds) {
  if (kind != Kind::Test || !context) return;
  owed += seconds * SoundClip::frequency;
  const int count = int(owed);
  owed -= count;
  const size_t before = rendered.size();
  rendered.resize(before + count * 2);
  alcRenderSamplesSOFT(device, rendered.data() + before, count);
}

}  // namespace engine
