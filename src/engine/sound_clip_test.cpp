#include "engine/sound_clip.h"

#include <gtest/gtest.h>

#include "engine/errors.h"

namespace engine {
namespace {

const Timbre pure{{1, 1, 1}};

/// How often the wave rises through 0 in a second.
double Hertz(const SoundClip::Samples& samples, double from, double to) {
  int rises = 0;
  for (size_t i = from * SoundClip::frequency + 1; i < to * SoundClip::frequency; i++)
    rises += samples[i - 1] < 0 && samples[i] >= 0;
  return rises / (to - from);
}

TEST(SoundClips, PlayTheNotesOfTheirRecipe) {
  const SoundClip clip({.name = "scale",
                        .step = .5,
                        .parts = {{pure, "A4 C5 . - 880>440 200", 1, .02, .01, .3, .02}}});
  const auto samples = clip.MakeSamples();
  EXPECT_NEAR(Hertz(samples, .05, .25), 440, 5);
  EXPECT_NEAR(Hertz(samples, .55, .75), 523, 5);
  EXPECT_EQ(Hertz(samples, 1.6, 1.9), 0);
  EXPECT_NEAR(Hertz(samples, 2, 2.01), 800, 100);
  EXPECT_NEAR(Hertz(samples, 2.1, 2.3), 440, 5);
  EXPECT_EQ(samples.size(), clip.Length());
  EXPECT_NEAR(clip.Seconds(), 2.5 + .31 + .14, .001) << "it ends when it has faded";
}

TEST(SoundClips, PlayInstrumentsAndVoicesInTune) {
  const SoundClip marimba({.name = "", .step = .3, .parts = {{"marimba", "| A4 F#5 . Bb4"}}});
  const auto tune = marimba.MakeSamples();
  EXPECT_NEAR(Hertz(tune, .05, .25), 440, 8);
  EXPECT_NEAR(Hertz(tune, .35, .85), 740, 8);
  EXPECT_NEAR(Hertz(tune, .95, 1.15), 466, 8);
  // In a small mouth, so that the lowest harmonic is the loudest.
  const SoundClip voice({.name = "", .parts = {{{"u", 2}, "300>600", 1, .05, .03, .8, .05}}});
  EXPECT_NEAR(Hertz(voice.MakeSamples(), .4, .8), 600, 10);
}

TEST(SoundClips, NeverClickAtTheirEnds) {
  // A note that rings on into the next pass, one without any attack, and one that its end cuts off.
  for (const SoundRecipe& recipe :
       {SoundRecipe{.name = "loop", .parts = {{pure, "- - 99", 1, .1, .01}}, .loops = true},
        {.name = "music", .parts = {{"bass", "- - C2"}}, .room = .2, .loops = true},
        {.name = "edge", .parts = {{pure, "99>88", 1, .01}}},
        {.name = "cut", .parts = {{"flute", "C4"}}, .room = .2}}) {
    const auto samples = SoundClip(recipe).MakeSamples();
    int largest = std::abs(samples.front() - samples.back());
    for (size_t i = 1; i < samples.size(); i++)
      largest = std::max(largest, std::abs(samples[i] - samples[i - 1]));
    EXPECT_LT(largest, 2500) << recipe.name;
  }
}

TEST(SoundClips, TellOfWhatDoesNotExist) {
  for (const char* note : {"H4", "C", "c4", "F#", "Fx4", "440>"})
    EXPECT_THROW(SoundClip({.name = "", .parts = {{pure, note, 1, .1}}}), ArgumentException)
        << note;
  EXPECT_THROW(SoundClip({.name = "", .parts = {{"lute", "C4"}}}), ArgumentException);
  EXPECT_THROW(SoundClip({.name = "", .parts = {{{"y", 1}, "C4"}}}), ArgumentException);
}

}  // namespace
}  // namespace engine
