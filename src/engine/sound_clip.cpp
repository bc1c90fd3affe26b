#include "engine/sound_clip.h"

#include <algorithm>
#include <cmath>
#include <complex>
#include <iterator>
#include <numbers>
#include <random>
#include <sstream>

namespace engine {
namespace {

constexpr int rate = SoundClip::frequency;
constexpr double circle = 2 * std::numbers::pi;
using Samples = std::vector<double>;

double Hertz(const std::string& pitch) {
  if (std::isdigit(pitch[0])) return std::stod(pitch);
  const int halfTones = std::string("C D EF G A B").find(pitch[0]) - 9;
  return 440 * std::pow(2, halfTones / 12. + pitch[1] - '4');
}

/// From 0 to 1 without an edge that would click.
double Rise(double part) { return part < 1 ? part * part * (3 - 2 * part) : 1; }

/// The sine is a pointer that turns and shrinks: ten times faster than to compute each value. For
/// noise its speed jumps about.
void AddPartial(Samples& samples, const SoundPart& part, const Partial& partial, double start,
                const std::string& note, double decay, std::minstd_rand& random) {
  const size_t arrow = note.find('>') + 1;
  const double from = Hertz(note), to = arrow ? Hertz(note.substr(arrow)) : from;
  const double steady = part.attack + part.hold;
  const bool noise = partial.pitch < 0, moves = noise || from != to || part.vibrato > 0;
  std::complex<double> pointer = part.level * partial.level, turn;
  size_t at = std::lround(start * rate);
  for (int i = 0; i < (steady + 8 * decay) * rate; i++, at++) {
    const double time = double(i) / rate;
    if (i % 16 == 0 && (moves || time < steady + .001)) {  // else it turns on as it did
      double hertz =
          partial.pitch * (from == to ? to : to + (from - to) * std::exp(-time / part.glide));
      if (noise) hertz = partial.pitch * random() / random.max();
      hertz *= 1 + part.vibrato * std::sin(circle * 6 * time);
      turn = std::polar(time < steady ? 1 : std::exp(-1 / (decay * rate)), circle * hertz / rate);
    }
    pointer *= turn;
    if (at >= samples.size()) at = 0;  // a loop's last notes ring on at its start
    samples[at] += pointer.imag() * Rise(time / part.attack);
  }
}

void AddPart(Samples& samples, const SoundPart& part, bool repeats, std::minstd_rand& random) {
  std::istringstream text(part.notes);
  const std::vector<std::string> notes(std::istream_iterator<std::string>(text), {});
  const size_t steps = repeats ? std::lround(samples.size() / part.step / rate) : notes.size();
  for (size_t i = 0; i < steps; i++) {
    const std::string& note = notes[i % notes.size()];
    if (note == "-" || note == ".") continue;
    double decay = part.decay + part.ring;
    for (size_t next = i + 1; notes[next % notes.size()] == "."; next++) decay += part.ring;
    for (auto& partial : part.timbre)
      AddPartial(samples, part, partial, i * part.step, note, decay * partial.decay, random);
  }
}

}  // namespace

const std::vector<float>& SoundClip::Samples() const {
  if (!samples.empty() || recipe.length == 0) return samples;
  engine::Samples made(std::lround(recipe.length * rate));
  std::minstd_rand random;
  for (auto& part : recipe.parts) AddPart(made, part, recipe.loops, random);
  const auto [lowest, highest] = std::ranges::minmax(made);
  const double louder = recipe.peak / std::max({-lowest, highest, 1e-9});
  for (double& sample : made) sample *= louder;
  if (!recipe.loops) {
    while (made.size() > 480 && std::abs(made.back()) < .001) made.pop_back();
    for (int i = 0; i < 480; i++) made[made.size() - 1 - i] *= Rise(i / 480.);
  }
  samples.assign(made.begin(), made.end());
  return samples;
}

}  // namespace engine
