#include "engine/loudness.h"

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

#include "engine/sound_clip.h"

namespace engine {
namespace {

struct Filter {
  double b0, b1, b2, a1, a2, x1 = 0, x2 = 0, y1 = 0, y2 = 0;
  double operator()(double x) {
    const double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    x2 = x1, x1 = x, y2 = y1, y1 = y;
    return y;
  }
};

}  // namespace

double Loudness(std::span<const float> samples) {
  // The standard's own numbers, for this frequency: a head, and ears that hardly hear low notes.
  static_assert(SoundClip::frequency == 48000);
  Filter head{1.53512486, -2.69169619, 1.19839281, -1.69065929, .73248077};
  Filter low{1, -2, 1, -1.99004745, .99007225};
  constexpr size_t window = SoundClip::frequency * 2 / 5;
  std::vector<double> power(window);  // of the last samples
  double sum = 0, most = 1e-12;
  for (size_t i = 0; i < samples.size(); i++) {
    const double heard = low(head(samples[i]));
    sum += heard * heard - std::exchange(power[i % window], heard * heard);
    most = std::max(most, sum / window);
  }
  return 10 * std::log10(most) - .691;
}

}  // namespace engine
