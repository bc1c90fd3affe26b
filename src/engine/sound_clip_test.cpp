#include "engine/sound_clip.h"

#include <gtest/gtest.h>

#include "engine/errors.h"

namespace engine {
namespace {

const Timbre pure{{1, 1, 1}};

/// How often the wave rises through 0 in a second.
double Hertz(const SoundClip& clip, double from, double to) {
  const auto& samples = *clip.GetSamples();
  int rises = 0;
  for (size_t i = from * clip.frequency + 1; i < to * clip.frequency; i++)
    rises += samples[i - 1] < 0 && samples[i] >= 0;
  return rises / (to - from);
}

TEST(SoundClips, PlayTheNotesOfTheirRecipe) {
  const SoundClip clip(
      {"scale", .5, 9, false, {{pure, 1, .5, "A4 C5 . - 880>440 200", .01, .02, .3, .02}}});
  EXPECT_NEAR(Hertz(clip, .05, .25), 440, 5);
  EXPECT_NEAR(Hertz(clip, .55, .75), 523, 5);
  EXPECT_EQ(Hertz(clip, 1.6, 1.9), 0);
  EXPECT_NEAR(Hertz(clip, 2, 2.01), 800, 100);
  EXPECT_NEAR(Hertz(clip, 2.1, 2.3), 440, 5);
  EXPECT_NEAR(clip.Seconds(), 2.5 + .31 + .12, .02) << "it ends when it has faded";
  const auto [lowest, highest] = std::ranges::minmax(*clip.GetSamples());
  EXPECT_NEAR(std::max(-lowest, +highest), .5 * 32767, 2);
  EXPECT_EQ(clip.GetSamples(), clip.GetSamples()) << "it is made once";
}

TEST(SoundClips, NeverClickAtTheirEnds) {
  // A note that is cut off, one that rings on into the next pass, and one without any attack.
  for (const SoundRecipe& recipe : {SoundRecipe{"cut", .5, .3, false, {{pure, 1, 1, "99", .01, 2}}},
                                    {"loop", .5, .3, true, {{pure, 1, .1, "- - 99", .01, .1}}},
                                    {"edge", .5, .3, false, {{pure, 1, 1, "99>88", 0, .01}}}}) {
    const SoundClip clip(recipe);
    const auto& samples = *clip.GetSamples();
    EXPECT_LE(clip.Seconds(), .3);
    int largest = std::abs(samples.front() - samples.back());
    for (size_t i = 1; i < samples.size(); i++)
      largest = std::max(largest, std::abs(samples[i] - samples[i - 1]));
    EXPECT_LT(largest, 1000) << recipe.name;
  }
}

TEST(SoundClips, TellOfWrongNotes) {
  for (const char* note : {"H4", "C", "c4", "F#4", "440>"})
    EXPECT_THROW(SoundClip({"", 1, 1, false, {{pure, 1, 1, note, 0, 1}}}).Length(),
                 ArgumentException)
        << note;
}

}  // namespace
}  // namespace engine
