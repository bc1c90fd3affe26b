#include "minigames/framework/sounds.h"

#include <gtest/gtest.h>

#include <cmath>

#include "app/audio/audio_event_manager.h"
#include "engine/rehearsal.h"

namespace minigames::framework {
namespace {

/// From -1 to 1.
std::vector<float> SamplesOf(const app::AudioEvent& event) {
  std::vector<float> samples;
  for (int16_t sample : *event.GetComponent<app::AudioClipComponent>()->audioClip->GetSamples())
    samples.push_back(sample / 32768.f);
  return samples;
}

float Loudest(const std::vector<float>& samples) {
  float loudest = 0;
  for (float sample : samples) loudest = std::max(loudest, std::abs(sample));
  return loudest;
}

/// In Hz, from the times at which it crosses the middle upwards.
double Pitch(const std::vector<float>& samples, double from, double to) {
  int crossings = 0;
  for (size_t i = from * engine::SoundClip::frequency; i < to * engine::SoundClip::frequency; i++)
    crossings += samples[i] < 0 && samples[i + 1] >= 0;
  return crossings / (to - from);
}

TEST(SoundsTest, BeginAndEndInSilence) {
  const Sounds& all = GetSounds();
  for (const auto& event :
       {all.tap, all.tick, all.right, all.wrong, all.splat, all.notice, all.rocket}) {
    SCOPED_TRACE(event->name);
    const auto samples = SamplesOf(*event);
    const double seconds = double(samples.size()) / engine::SoundClip::frequency;
    EXPECT_GT(Loudest(samples), .25);
    EXPECT_LT(Loudest(samples), .8);
    EXPECT_LT(std::abs(samples.front()), .02);
    EXPECT_LT(std::abs(samples.back()), .02);
    EXPECT_LT(seconds, 2);
  }
}

TEST(SoundsTest, RightRisesAndWrongFalls) {
  const auto right = SamplesOf(*GetSounds().right), wrong = SamplesOf(*GetSounds().wrong);
  EXPECT_NEAR(Pitch(right, .01, .08), 523, 60);
  EXPECT_NEAR(Pitch(right, .27, .33), 1047, 120);
  EXPECT_GT(Pitch(wrong, .01, .1), Pitch(wrong, .3, .5) * 1.2);
}

TEST(SoundsTest, DoNotClipTogether) {
  engine::soundDevice.Open(engine::SoundDevice::Kind::Test);
  {
    engine::Rehearsal rehearsal(engine::SceneSetup{.name = "Quiet"});
    engine::soundDevice.TakeSamples();
    auto& manager = rehearsal.GetScene().container.Need<app::IAudioEventManager>();
    // A fast right answer: the last tick of the board, then the praise and the rocket.
    manager.Play(*GetSounds().tick);
    manager.Play(*GetSounds().right);
    rehearsal.Seconds(.1);
    manager.Play(*GetSounds().rocket);
    rehearsal.Seconds(2);
    const float loudest = Loudest(engine::soundDevice.TakeSamples());
    EXPECT_GT(loudest, .5);
    EXPECT_LE(loudest, 1);
  }
  engine::soundDevice.Open(engine::SoundDevice::Kind::None);
}

}  // namespace
}  // namespace minigames::framework
