#include "engine/sound.h"

#include <gtest/gtest.h>
#include <sanitizer/allocator_interface.h>

#include <thread>

#include "engine/audio_source.h"
#include "engine/rehearsal.h"

namespace engine {
namespace {

const Timbre pure{{1, 1, 1}};
const SoundClip hum({.name = "hum",
                     .step = .05,
                     .parts = {{pure, "440 440 440 440 440 440 440 440 440 440", 1, .2, .05}},
                     .loops = true});
const SoundClip blip({.name = "blip", .parts = {{pure, "880", 1, .01, .002, .03}}});

float PeakOf(const SoundClip& clip) { return std::ranges::max(clip.MakeSamples()) / 32768.f; }

/// What one ear heard.
struct Heard : std::vector<float> {
  float Loudest() const {
    float loudest = 0;
    for (float sample : *this) loudest = std::max(loudest, std::abs(sample));
    return loudest;
  }
  /// The steepest step between two samples: that of a click is far above that of a hum.
  float Steepest() const {
    float steepest = 0;
    for (size_t i = 1; i < size(); i++)
      steepest = std::max(steepest, std::abs((*this)[i] - (*this)[i - 1]));
    return steepest;
  }
  double Hertz() const {
    int rises = 0;
    for (size_t i = 1; i < size(); i++) rises += (*this)[i - 1] < 0 && (*this)[i] >= 0;
    return double(rises) * SoundClip::frequency / size();
  }
};

class Sounds : public testing::Test {
 protected:
  Sounds() { soundDevice.Open(SoundDevice::Kind::Test); }
  ~Sounds() override { soundDevice.Open(SoundDevice::Kind::None); }

  Heard Listen(double seconds, bool right = false) {
    soundDevice.TakeSamples();
    for (int frames = std::lround(seconds * 100); frames > 0; frames--) soundDevice.Advance(.01);
    const auto both = soundDevice.TakeSamples();
    Heard heard;
    for (size_t i = right; i < both.size(); i += 2) heard.push_back(both[i]);
    return heard;
  }

  static void Loop(Sound& sound, int priority = 128) {
    sound.clip = &hum;
    sound.loop = true;
    sound.priority = priority;
    sound.Play();
  }

  Sound sound;
};

TEST_F(Sounds, AreHeardAsTheyWereMade) {
  sound.clip = &blip;
  sound.Play();
  EXPECT_TRUE(sound.IsPlaying());
  const Heard heard = Listen(.3);
  const auto samples = blip.MakeSamples();
  for (size_t i = 0; i < heard.size(); i++)
    ASSERT_NEAR(heard[i], i < samples.size() ? samples[i] / 32768. : 0, .001) << i;
  EXPECT_FALSE(sound.IsPlaying());
  EXPECT_EQ(sound.Position(), blip.Length());

  soundDevice.PlayOnce(blip, .5f);
  EXPECT_NEAR(Listen(.3).Loudest(), PeakOf(blip) / 2, .01);
  sound.Play();
  Listen(.02);
  sound.Stop();
  EXPECT_FALSE(sound.IsPlaying());
  EXPECT_LT(sound.Position(), blip.Length());
  sound.clip = nullptr;
  sound.Play();
  EXPECT_FALSE(sound.IsPlaying());
}

TEST_F(Sounds, ManyAtOnceAreNoShock) {
  for (int i = 0; i < 16; i++) soundDevice.PlayOnce(blip, .2f);
  const float loudest = Listen(.3).Loudest();
  EXPECT_NEAR(loudest, PeakOf(blip) * .2f * 4, .02);
}

TEST_F(Sounds, ChangePitchAndSide) {
  Loop(sound);
  for (const float pitch : {.5f, 1.f, 2.f, 2.83f}) {
    sound.pitch = pitch;
    sound.SetPosition(0);
    EXPECT_NEAR(Listen(.1).Hertz(), 440 * pitch, 11) << pitch;
    EXPECT_NEAR(sound.Time(), .1 * pitch, .001) << pitch;
  }
  const double peak = PeakOf(hum);
  for (const auto& [pan, left, right] :
       {std::tuple{-1., peak, 0.}, {0., peak, peak}, {1., 0., peak}}) {
    sound.stereoPan = pan;
    Listen(.05);
    EXPECT_NEAR(Listen(.05).Loudest(), left, .02) << pan;
    EXPECT_NEAR(Listen(.05, true).Loudest(), right, .02) << pan;
  }
}

TEST_F(Sounds, NeverClick) {
  const std::pair<const char*, std::function<void()>> steps[] = {
      {"play", [&] { Loop(sound); }},           {"pause", [&] { sound.Pause(); }},
      {"go on", [&] { sound.UnPause(); }},      {"jump", [&] { sound.SetTime(.3011); }},
      {"quieter", [&] { sound.volume = .2f; }}, {"louder", [&] { sound.volume = 1; }},
      {"again", [&] { sound.Play(); }},         {"stop", [&] { sound.Stop(); }},
  };
  for (auto& [name, step] : steps) {
    step();
    const Heard heard = Listen(.03);  // not whole waves: each step cuts one
    EXPECT_LT(heard.Steepest(), .04) << name;
    EXPECT_GT(heard.Loudest(), .05) << name;
  }
  EXPECT_EQ(Listen(.05).Loudest(), 0);
}

TEST_F(Sounds, GoTheSameWayWithoutADevice) {
  auto play = [&](SoundDevice::Kind kind) {
    soundDevice.Open(kind);
    std::string story;
    auto pass = [&](double seconds) {
      soundDevice.Advance(seconds);
      story += std::to_string(sound.Position()) + (sound.IsPlaying() ? "+ " : "- ");
    };
    sound.clip = &hum;
    sound.Play();
    pass(.1);
    sound.Pause();
    pass(.1);
    sound.UnPause();
    sound.pitch = 2;
    pass(.1);
    sound.SetTime(.4);
    pass(.1);
    sound.pitch = 1;
    sound.loop = true;
    sound.Play();
    pass(.6);
    sound.Stop();
    pass(.1);
    sound.loop = false;
    return story;
  };
  EXPECT_EQ(play(SoundDevice::Kind::None), "4800+ 4800- 14400+ 24000- 4800+ 4800- ");
  EXPECT_EQ(play(SoundDevice::Kind::Test), play(SoundDevice::Kind::None));
}

TEST_F(Sounds, GoOnWhereTheyWere) {
  const SoundClip notes(
      {.name = "notes", .step = .2, .parts = {{pure, "400 800 1200", 1, .02, .01, .17}}});
  sound.clip = &notes;
  sound.Play();
  EXPECT_NEAR(Listen(.15).Hertz(), 400, 10);
  sound.Pause();
  Listen(.1);
  sound.UnPause();
  Listen(.07);
  soundDevice.Open(SoundDevice::Kind::Test);  // as when headphones are pulled out
  const Heard heard = Listen(.15);
  EXPECT_NEAR(heard.Hertz(), 800, 10);
  EXPECT_LT(heard.Steepest(), .07);
  sound.SetTime(.42);
  Listen(.03);
  EXPECT_NEAR(Listen(.1).Hertz(), 1200, 10);
}

TEST_F(Sounds, FadeInGroups) {
  SoundGroup music("music"), effects("effects");
  Sound effect;
  sound.output = &music;
  effect.output = &effects;
  Loop(sound);
  Listen(.1);
  const SoundSnapshot quiet{{{&music, 0}, {&effects, .5f}}};
  quiet.TransitionTo(.2f);
  Listen(.1);
  EXPECT_NEAR(music.Volume(), .5, .01);
  EXPECT_NEAR(effects.Volume(), .75, .01);
  music.SetVolume(1, .1f);  // from where it is
  Listen(.05);
  EXPECT_NEAR(music.Volume(), .75, .01);
  quiet.TransitionTo(0);
  Listen(.05);
  EXPECT_EQ(Listen(.05).Loudest(), 0);
  Loop(effect);
  EXPECT_NEAR(Listen(.05).Loudest(), PeakOf(hum) / 2, .01);
}

TEST_F(Sounds, GiveWayToMoreImportantOnes) {
  sound.volume = .5f;
  Loop(sound, 200);
  std::list<Sound> crowd;
  for (int i = 0; i < SoundDevice::mostVoices; i++) {
    crowd.emplace_back().volume = 0;
    Loop(crowd.back());
  }
  Listen(.1);
  EXPECT_EQ(Listen(.1).Loudest(), 0);
  EXPECT_TRUE(sound.IsPlaying());
  EXPECT_NEAR(sound.Time(), .2, .001);
  crowd.pop_back();
  EXPECT_NEAR(Listen(.1).Loudest(), PeakOf(hum) / 2, .01);
}

TEST_F(Sounds, AThousandPlaysLeaveNothingBehind) {
  for (int i = 0; i < 1000; i++) {
    sound.clip = i % 2 ? &hum : &blip;
    sound.Play();
    if (i % 10 == 0) Listen(.05);
  }
  sound.clip = &blip;
  Listen(.6);
  sound.Play();
  EXPECT_NEAR(Listen(.1).Loudest(), PeakOf(blip), .01);
}

TEST_F(Sounds, ThatWereNotPlayedForLongAreForgotten) {
  const size_t before = __sanitizer_get_current_allocated_bytes();
  for (int i = 0; i < 25; i++) {
    sound.clip = nullptr;
    const SoundClip music({.name = "", .step = 10, .parts = {{pure, "-"}}, .loops = true});
    sound.clip = &music;
    sound.Play();
    Listen(.2);
  }
  EXPECT_LT(__sanitizer_get_current_allocated_bytes(), before + 16'000'000);
}

/// The device that plays to nobody keeps time as speakers do. The library looks for it only once.
const bool isSilent = setenv("ALSOFT_DRIVERS", "null", 0) == 0;

TEST_F(Sounds, AreMadeWhileTheGameGoesOn) {
  ASSERT_TRUE(isSilent);
  soundDevice.Open(SoundDevice::Kind::Speakers);
  const SoundClip music(
      {.name = "", .step = 9, .parts = {{"strings", "C4+E4+G4"}}, .room = 1, .loops = true});
  sound.clip = &music;
  sound.Play();
  soundDevice.Advance(.01);
  EXPECT_TRUE(sound.IsPlaying());
  EXPECT_EQ(sound.Position(), 0) << "no frame has waited for it";
  for (int i = 0; i < 10'000 && !sound.Position(); i++) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    soundDevice.Advance(.01);
  }
  EXPECT_GT(sound.Position(), 0);
}

TEST_F(Sounds, BelongToTheirNodes) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    auto& source = scene.AddChild("bell").Add<AudioSource>();
    source.clip = &hum;
    source.playOnAwake = true;
  }});
  auto& source = rehearsal.Get<AudioSource>();
  EXPECT_TRUE(source.IsPlaying());
  rehearsal.Seconds(.1);
  EXPECT_NEAR(source.Time(), .1, .001);
  source.node.Switch(false);
  EXPECT_FALSE(source.IsPlaying());
  source.Play();
  EXPECT_FALSE(source.IsPlaying());
  source.node.Switch(true);
  EXPECT_TRUE(source.IsPlaying());
  Destroy(source.node);
  rehearsal.Frames(1);
  EXPECT_FALSE(source.IsPlaying());
  rehearsal.Seconds(.2);
  EXPECT_EQ(Listen(.1).Loudest(), 0);
}

}  // namespace
}  // namespace engine
