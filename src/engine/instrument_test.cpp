#include "engine/instrument.h"

#include <gtest/gtest.h>

#include <complex>
#include <numbers>

namespace engine {
namespace {

/// How much of a pitch and its next two harmonics there is.
double Strength(const Recording& note, double hertz) {
  const size_t length = std::min<size_t>(note.samples.size(), Recording::frequency / 2);
  double strength = 0;
  for (int harmonic = 1; harmonic <= 3; harmonic++) {
    const auto turn = std::polar(1., harmonic * 2 * std::numbers::pi * hertz / note.frequency);
    std::complex<double> pointer = 1, sum = 0;
    for (size_t i = 0; i < length; i++, pointer *= turn) sum += pointer * double(note.samples[i]);
    strength += std::abs(sum);
  }
  return strength;
}

TEST(Instruments, WereRecordedAsTheirTableSays) {
  for (auto& instrument : Instruments()) {
    for (int i = 0; i < instrument.count; i++) {
      SCOPED_TRACE(instrument.name + " " + std::to_string(i));
      const double hertz = instrument.Hertz(i), halfTone = std::exp2(1 / 12.);
      EXPECT_EQ(instrument.Nearest(hertz * halfTone), instrument.distance > 1 ? i : 0);
      const Recording note(instrument, i);
      EXPECT_GT(std::ranges::max(note.samples), 1000);
      if (instrument.drum) continue;
      const double right = Strength(note, hertz);
      EXPECT_GT(right, 2 * Strength(note, hertz * halfTone));
      EXPECT_GT(right, 2 * Strength(note, hertz / halfTone));
    }
  }
}

}  // namespace
}  // namespace engine
