#include "engine/sound.h"

#include <gtest/gtest.h>

#include "engine/audio_source.h"
#include "engine/rehearsal.h"

namespace engine {
namespace {

const SoundClip beep({"beep", .5, .5, true, {{{{1, 1, 1}}, 1, .5, "440", .005, .1, .3}}});
const SoundClip blip({"blip", .8, .1, false, {{{{1, 1, 1}}, 1, .1, "880", .002, .01, .03}}});

class Sounds : public testing::Test {
 protected:
  Sounds() { soundDevice.Open(SoundDevice::Kind::Test); }
  ~Sounds() override { soundDevice.Open(SoundDevice::Kind::None); }

  /// The loudest sample of each of the next frames of 0.05 s, in tenths.
  std::string Loudness(int frames) {
    std::string loudness;
    while (frames-- > 0) {
      soundDevice.TakeSamples();
      loop.Frame(.05);
      float loudest = 0;
      for (float sample : soundDevice.TakeSamples()) loudest = std::max(loudest, std::abs(sample));
      loudness += std::to_string(std::lround(loudest * 10)) + " ";
    }
    return loudness;
  }

  Rehearsal rehearsal{{.build = [](Scene& scene) {
    for (int i = 0; i < 2; i++) scene.AddChild(i ? "other" : "source").Add<AudioSource>();
  }}};
  AudioSource& source = rehearsal.Get<AudioSource>("source");
};

TEST_F(Sounds, PlayToTheirEndOnTheLoopsClock) {
  source.clip = &blip;
  source.Play();
  EXPECT_TRUE(source.IsPlaying());
  const std::string loudness = Loudness(1);
  EXPECT_GE(loudness, "5 ");
  Loudness(3);
  EXPECT_FALSE(source.IsPlaying());
  EXPECT_EQ(source.Position(), blip.Samples().size());
  EXPECT_EQ(Loudness(1), "0 ");

  source.Play();
  source.Stop();
  EXPECT_LT(source.Position(), blip.Samples().size());
}

TEST_F(Sounds, PauseAndGoOnWhereTheyWere) {
  source.clip = &beep;
  source.loop = true;
  source.Play();
  Loudness(2);
  source.Pause();
  const size_t position = source.Position();
  EXPECT_EQ(position, 4800);
  Loudness(1);
  EXPECT_EQ(Loudness(1), "0 ");
  EXPECT_FALSE(source.IsPlaying());
  source.UnPause();
  EXPECT_EQ(source.Position(), position);
  source.pitch = 2;
  Loudness(3);
  EXPECT_NEAR(source.Time(), .4, .001);
  Loudness(2);
  EXPECT_NEAR(source.Time(), .1, .001);
}

TEST_F(Sounds, GroupsFadeTogether) {
  SoundGroup music{"music"};
  for (auto* name : {"source", "other"}) {
    auto& one = rehearsal.Get<AudioSource>(name);
    one.clip = &beep;
    one.loop = true;
    one.output = &music;
    one.Play();
  }
  Loudness(1);
  const std::string before = Loudness(1);
  SoundSnapshot{{{&music, .5f}}}.TransitionTo(.2f);
  Loudness(2);
  EXPECT_NEAR(music.volume, .75f, .01f);
  Loudness(3);
  EXPECT_FLOAT_EQ(music.volume, .5f);
  EXPECT_NE(Loudness(1), before);
}

TEST_F(Sounds, BehaveTheSameWithoutADevice) {
  soundDevice.Open(SoundDevice::Kind::None);
  source.clip = &blip;
  source.Play();
  loop.Frame(.05);
  EXPECT_EQ(source.Position(), 2400);
  loop.Frame(.1);
  EXPECT_FALSE(source.IsPlaying());
  source.Play();
  Destroy(source.node);
  loop.Frame(.05);
  loop.Frame(.05);
}

TEST_F(Sounds, AThousandPlaysLeaveNothingBehind) {
  source.clip = &blip;
  for (int i = 0; i < 1000; i++) {
    source.Play();
    if (i % 10 == 0) loop.Frame(.05);
  }
  Loudness(9);
  source.Play();
  EXPECT_GE(Loudness(1), "5 ");
}

}  // namespace
}  // namespace engine
