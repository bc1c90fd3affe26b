#include "engine/sound_clip.h"

#include <algorithm>
#include <cmath>
#include <complex>
#include <iterator>
#include <numbers>
#include <random>
#include <sstream>

#include "engine/errors.h"

namespace engine {
namespace {

constexpr int rate = SoundClip::frequency;
constexpr int block = 16;               // samples in which the pitch stays
constexpr size_t fadeOut = rate / 100;  // what is cut off would click
constexpr double circle = 2 * std::numbers::pi;
using Wave = std::vector<float>;

double Hertz(const std::string& pitch) {
  if (std::isdigit(pitch[0])) return std::stod(pitch);
  const size_t halfTones = std::string("C D EF G A B").find(pitch[0]);
  if (pitch.size() != 2 || halfTones == std::string::npos)
    throw ArgumentException("There is no note \"" + pitch + "\"");
  return 440 * std::pow(2, (halfTones - 9.) / 12 + pitch[1] - '4');
}

/// From 0 to 1 without an edge that would click.
float Rise(float part) {
  part = std::min(part, 1.f);
  return part * part * (3 - 2 * part);
}

/// The sine is a pointer that turns and shrinks. For noise its speed jumps about. While the speed
/// stays, each block takes the same turns: a few multiplications make sixteen samples.
void AddPartial(Wave& wave, const SoundPart& part, const Partial& partial, double start,
                const std::string& note, double decay, std::minstd_rand& random) {
  const size_t arrow = note.find('>');
  const double from = Hertz(note.substr(0, arrow));
  const double to = arrow == std::string::npos ? from : Hertz(note.substr(arrow + 1));
  const double steady = part.attack + part.hold, glide = std::max(part.glide, 1e-6);
  const float rise = 1 / std::max(part.attack * rate, 1.);
  const bool isNoise = partial.pitch < 0, moves = isNoise || from != to || part.vibrato > 0;

  const int length = int((steady + 8 * decay) * rate / block + 1) * block;
  const size_t first = std::lround(start * rate);
  wave.resize(std::max(wave.size(), first + length));
  float* samples = &wave[first];
  std::complex<double> pointer = part.level * partial.level;
  float cosines[block], sines[block];
  for (int i = 0; i < length; i += block) {
    const double time = double(i) / rate;
    if (moves || time < steady + .001) {  // else it turns on as it did
      double hertz = partial.pitch * (to + (from - to) * std::exp(-time / glide));
      if (isNoise) hertz = partial.pitch * random() / random.max();
      hertz *= 1 + part.vibrato * std::sin(circle * 6 * time);
      const auto turn =
          std::polar(time < steady ? 1 : std::exp(-1 / (decay * rate)), circle * hertz / rate);
      std::complex<double> turned = 1;
      for (int k = 0; k < block; k++) {
        turned *= turn;
        cosines[k] = turned.real();
        sines[k] = turned.imag();
      }
    }
    const float x = pointer.real(), y = pointer.imag();
    for (int k = 0; k < block; k++)
      samples[i + k] += (x * sines[k] + y * cosines[k]) * Rise((i + k) * rise);
    pointer *= std::complex<double>(cosines[block - 1], sines[block - 1]);
  }
}

void AddPart(Wave& wave, const SoundPart& part, double loop, std::minstd_rand& random) {
  std::istringstream text(part.notes);
  const std::vector<std::string> notes(std::istream_iterator<std::string>(text), {});
  const size_t steps = loop > 0 && !notes.empty() ? std::lround(loop / part.step) : notes.size();
  for (size_t i = 0; i < steps; i++) {
    const std::string& note = notes[i % notes.size()];
    if (note == "-" || note == ".") continue;
    double decay = part.decay + part.ring;
    for (size_t next = i + 1; notes[next % notes.size()] == "."; next++) decay += part.ring;
    for (auto& partial : part.timbre)
      AddPartial(wave, part, partial, i * part.step, note, decay * partial.decay, random);
  }
}

}  // namespace

const std::shared_ptr<const SoundClip::Samples>& SoundClip::GetSamples() const {
  if (samples) return samples;
  Wave wave;
  wave.reserve(std::lround((recipe.length + 1) * rate));
  std::minstd_rand random;
  for (auto& part : recipe.parts) AddPart(wave, part, recipe.loops ? recipe.length : 0, random);

  const size_t length = std::lround(recipe.length * rate);
  if (recipe.loops)
    for (size_t i = length; i < wave.size(); i++) wave[i % length] += wave[i];
  if (recipe.loops || wave.size() > length) wave.resize(length);
  float loudest = 1e-9f;
  for (float sample : wave) loudest = std::max(loudest, std::abs(sample));
  const float louder = recipe.peak / loudest;
  if (!recipe.loops) {
    while (!wave.empty() && std::abs(wave.back()) * louder < .001f) wave.pop_back();
    for (size_t i = 0; i < std::min(fadeOut, wave.size()); i++)
      wave[wave.size() - 1 - i] *= Rise(float(i) / fadeOut);
  }
  auto made = std::make_shared<Samples>(wave.size());
  std::ranges::transform(wave, made->begin(),
                         [&](float sample) { return int16_t(sample * louder * 32767); });
  return samples = std::move(made);
}

}  // namespace engine
