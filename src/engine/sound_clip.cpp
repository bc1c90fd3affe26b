#include "engine/sound_clip.h"

#include <algorithm>
#include <cmath>
#include <complex>
#include <map>
#include <numbers>
#include <random>
#include <sstream>

#include "engine/errors.h"
#include "engine/instrument.h"
#include "engine/loudness.h"

namespace engine {
namespace {

constexpr int rate = SoundClip::frequency;
constexpr int block = 16;               // samples in which the pitch stays
constexpr size_t fadeOut = rate / 100;  // what is cut off would click
constexpr double circle = 2 * std::numbers::pi;
constexpr double faded = 7;       // after so many decays nothing is heard
constexpr double softest = .002;  // a sine that begins at once would click
constexpr double accent = 1.25, strum = .012, echo = .6;
constexpr double loudness = -15;  // in LUFS, of what stays below the peak
constexpr float peak = .8f;
using Wave = std::vector<float>;

// ---------------------------------------------------------------- notes

struct Step {
  std::string notes;
  bool isAccented;
};

struct Note {
  double start, held;  // until the next one
  double level;
  double from, to;  // in Hz
  double rings;     // so long it is heard
};

std::vector<Step> Split(const std::string& notes) {
  std::vector<Step> steps;
  bool isAccented = false;
  std::istringstream words(notes);
  for (std::string word; words >> word;) {
    if (word == "|")
      isAccented = true;
    else
      steps.push_back({word, std::exchange(isAccented, false)});
  }
  return steps;
}

double Hertz(const std::string& pitch) {
  if (pitch == "x") return Hertz("C4");
  if (std::isdigit(pitch[0])) return std::stod(pitch);
  const size_t halfTones = std::string("C D EF G A B").find(pitch[0]);
  const int raised = pitch.size() < 3 ? 0 : pitch[1] == '#' ? 1 : pitch[1] == 'b' ? -1 : 2;
  if (pitch.size() != 2 + size_t(std::abs(raised)) || halfTones == std::string::npos ||
      !std::isdigit(pitch.back()))
    throw ArgumentException("There is no note \"" + pitch + "\"");
  return 440 * std::pow(2, (halfTones + raised - 9.) / 12 + pitch.back() - '4');
}

double Rings(const SoundPart& part, const Note& note) {
  const double itself = part.attack + part.hold + faded * part.decay;
  if (part.timbre.instrument.empty()) return itself;
  const Instrument& instrument = FindInstrument(part.timbre.instrument);
  const double recorded =
      instrument.seconds * instrument.Hertz(instrument.Nearest(note.to)) / note.to;
  const double damped = note.held + faded * instrument.release;
  return std::min({recorded, damped, part.decay > 0 ? itself : damped});
}

/// A part that is shorter than the loop begins anew.
std::vector<Note> ReadNotes(const SoundPart& part, double seconds, size_t loop) {
  const std::vector<Step> steps = Split(part.notes);
  std::vector<Note> notes;
  for (size_t i = 0; i < (loop ? loop : steps.size()) && !steps.empty(); i++) {
    const Step& step = steps[i % steps.size()];
    if (step.notes == "-" || step.notes == ".") continue;
    size_t next = i + 1;
    while (next < i + steps.size() && steps[next % steps.size()].notes == ".") next++;
    Note note{.start = i * seconds,
              .held = (next - i) * seconds,
              .level = part.level * (step.isAccented ? accent : 1)};
    std::istringstream chord(step.notes);
    for (std::string pitch; std::getline(chord, pitch, '+'); note.start += strum) {
      const size_t arrow = pitch.find('>');
      note.from = Hertz(pitch.substr(0, arrow));
      note.to = arrow == std::string::npos ? note.from : Hertz(pitch.substr(arrow + 1));
      note.rings = Rings(part, note);
      notes.push_back(note);
    }
  }
  return notes;
}

/// In steps; 0 for what is no loop.
size_t LoopOf(const SoundRecipe& recipe) {
  size_t longest = 0;
  if (recipe.loops)
    for (auto& part : recipe.parts) longest = std::max(longest, Split(part.notes).size());
  return longest;
}

// ---------------------------------------------------------------- sines and noise

/// From 0 to 1 without an edge that would click.
float Rise(float part) {
  part = std::min(part, 1.f);
  return part * part * (3 - 2 * part);
}

/// How a note's pitch moves.
double HertzAt(const SoundPart& part, const Note& note, double time) {
  const double glide = note.from == note.to ? 0 : std::exp(-time / std::max(part.glide, 1e-6));
  return (note.to + (note.from - note.to) * glide) *
         (1 + part.vibrato * std::sin(circle * 6 * time));
}

/// Where a note sounds.
float* Reserve(Wave& wave, const Note& note, size_t length) {
  const size_t first = std::lround(note.start * rate);
  wave.resize(std::max(wave.size(), first + length));
  return &wave[first];
}

/// The sine is a pointer that turns and shrinks. For noise its speed jumps about. While the speed
/// stays, each block takes the same turns: a few multiplications make sixteen samples.
void AddPartial(Wave& wave, const SoundPart& part, const Partial& partial, const Note& note,
                std::minstd_rand& random) {
  const double steady = part.attack + part.hold, decay = part.decay * partial.decay;
  const float rise = 1 / (std::max(part.attack, softest) * rate);
  const bool isNoise = partial.pitch < 0, moves = isNoise || note.from != note.to || part.vibrato;

  const int length = int((steady + faded * decay) * rate / block + 1) * block;
  float* samples = Reserve(wave, note, length);
  std::complex<double> pointer = note.level * partial.level;
  float cosines[block], sines[block];
  for (int i = 0; i < length; i += block) {
    const double time = double(i) / rate;
    if (moves || time < steady + .001) {  // else it turns on as it did
      const double hertz =
          partial.pitch * (isNoise ? double(random()) / random.max() : HertzAt(part, note, time));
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

// ---------------------------------------------------------------- instruments

/// A recorded note at the pitch of this one.
Wave Tune(const SoundPart& part, const Note& note, const Instrument& instrument) {
  const int nearest = instrument.Nearest(note.to);
  const Recording recording(instrument, nearest);
  Wave wave;
  wave.reserve(recording.samples.size() * 2);
  double position = 0, step = 0;
  while (position + 3 < recording.samples.size()) {
    if (wave.size() % block == 0)
      step = HertzAt(part, note, double(wave.size()) / rate) / instrument.Hertz(nearest) *
             Recording::frequency / rate;
    const int16_t* at = &recording.samples[size_t(position)];
    const float way = position - size_t(position);
    // A curve through four samples.
    const float slope = .5f * (at[2] - at[0]), next = .5f * (at[3] - at[1]), rise = at[2] - at[1];
    const float bend = 3 * rise - 2 * slope - next, turn = slope + next - 2 * rise;
    wave.push_back((at[1] + way * (slope + way * (bend + way * turn))) / 32768);
    position += step;
  }
  return wave;
}

void AddRecording(Wave& wave, const SoundPart& part, const Note& note, const Wave& tuned,
                  double release) {
  constexpr int block = 64;  // samples in which the level goes straight on
  const double steady = part.attack + part.hold;
  auto levelAt = [&](double time) {
    double level = note.level * Rise(time / std::max(part.attack, 1e-6));
    if (time > note.held) level *= std::exp((note.held - time) / release);
    if (part.decay > 0 && time > steady) level *= std::exp((steady - time) / part.decay);
    return float(level);
  };
  const size_t length = std::min(tuned.size(), size_t(note.rings * rate)) / block * block;
  float* samples = Reserve(wave, note, length);
  float from = part.attack > 0 ? 0 : note.level;
  for (size_t i = 0; i < length; i += block) {
    const float to = levelAt(double(i + block) / rate), slope = (to - from) / block;
    for (int k = 0; k < block; k++) samples[i + k] += tuned[i + k] * (from + slope * k);
    from = to;
  }
}

// ---------------------------------------------------------------- voices

/// Where a grown-up's mouth is loud, in Hz, and how much of it is breath.
struct Vowel {
  char letter;
  double first, second, third, breath;
};
constexpr Vowel vowels[] = {{'a', 730, 1090, 2440, .03}, {'e', 530, 1840, 2480, .03},
                            {'i', 270, 2290, 3010, .03}, {'o', 500, 840, 2410, .03},
                            {'u', 300, 700, 2240, .03},  {'m', 200, 900, 2200, .01},
                            {'h', 600, 1400, 2500, 1}};

const Vowel& FindVowel(char letter) {
  const auto found = std::ranges::find(vowels, letter, &Vowel::letter);
  if (found == std::end(vowels))
    throw ArgumentException(std::string("There is no vowel \"") + letter + '"');
  return *found;
}

/// The mouth on its way from one vowel to the next.
Vowel MouthAt(const std::string& letters, double part) {
  const double place = std::min(part, .999) * (double(letters.size()) - 1);
  const Vowel& from = FindVowel(letters[size_t(place)]);
  const Vowel& to = FindVowel(letters[std::min(size_t(place) + 1, letters.size() - 1)]);
  const double moved = Rise(place - size_t(place));
  auto mix = [&](double Vowel::*what) { return from.*what + (to.*what - from.*what) * moved; };
  return {0, mix(&Vowel::first), mix(&Vowel::second), mix(&Vowel::third), mix(&Vowel::breath)};
}

/// How loud the mouth lets a pitch through.
double Openness(const Vowel& vowel, double hertz) {
  const double width[] = {200, 200, 300}, peak[] = {vowel.first, vowel.second, vowel.third};
  std::complex<double> open = 1;
  for (int i = 0; i < 3; i++)
    open *= peak[i] * peak[i] /
            std::complex<double>(peak[i] * peak[i] - hertz * hertz, width[i] * hertz);
  return std::abs(open) * std::pow(1 + hertz * hertz / 1e7, 1.5);  // smaller hollows help above
}

/// All harmonics of the voice, each as loud as the mouth lets it be just then.
void AddVoice(Wave& wave, const SoundPart& part, const Note& note, std::minstd_rand& random) {
  constexpr int block = 96;
  const double steady = part.attack + part.hold;
  const int blocks = int(note.rings * rate / block) + 1;
  float* samples = Reserve(wave, note, blocks * block);
  const int harmonics = std::clamp<int>(9000 / std::min(note.from, note.to), 1, 60);
  std::vector<std::complex<float>> pointers(harmonics, 1);
  std::vector<float> levels(harmonics, 0);
  double shake = 0;
  float hiss = 0, softened = 0;
  for (int i = 0; i < blocks; i++) {
    const double time = double(i) * block / rate;
    const Vowel mouth = MouthAt(part.timbre.vowels, time / (steady + part.decay));
    shake += .1 * (double(random()) / random.max() - .5 - shake);  // no throat is quite steady
    const double hertz = HertzAt(part, note, time) * (1 + .05 * shake);
    const double loudness = note.level * Rise(time / std::max(part.attack, .005)) *
                            (time < steady ? 1 : std::exp((steady - time) / part.decay)) *
                            (i + 1 < blocks ? 1 : 0);
    for (int k = 0; k < harmonics; k++) {
      const double pitch = hertz * (k + 1);
      const float level = pitch > 11000 ? 0
                                        : loudness * (1 - mouth.breath) *
                                              Openness(mouth, pitch / part.timbre.mouth) / (k + 1);
      const std::complex<float> turn(std::polar(1., circle * pitch / rate));
      const float change = (level - levels[k]) / block;
      for (int n = 0; n < block; n++) {
        pointers[k] *= turn;
        samples[i * block + n] += pointers[k].imag() * (levels[k] += change);
      }
    }
    for (int n = 0; n < block; n++) {
      hiss += .5f * (float(random()) / random.max() - .5f - hiss);
      softened += .05f * (hiss - softened);
      samples[i * block + n] += (hiss - softened) * loudness * mouth.breath;
    }
  }
}

// ---------------------------------------------------------------- the whole

void AddPart(Wave& wave, const SoundPart& part, const std::vector<Note>& notes,
             std::minstd_rand& random) {
  const Timbre& timbre = part.timbre;
  std::map<std::pair<double, double>, Wave>
      tuned;  // music plays the same few notes again and again
  for (auto& note : notes) {
    if (!timbre.instrument.empty()) {
      const Instrument& instrument = FindInstrument(timbre.instrument);
      Wave& sound = tuned[{note.from, note.to}];
      if (sound.empty()) sound = Tune(part, note, instrument);
      AddRecording(wave, part, note, sound, instrument.release);
    }
    if (!timbre.vowels.empty()) AddVoice(wave, part, note, random);
    for (auto& partial : timbre.partials) AddPartial(wave, part, partial, note, random);
  }
}

/// Echoes that come round again and again, each a little darker, and two that spread them.
struct Echo {
  std::vector<float> samples;
  size_t at = 0;
  float dark = 0;

  explicit Echo(size_t length) : samples(length) {}
  float Repeat(float came) {
    const float past = samples[at];
    dark += .7f * (past - dark);
    samples[at] = came + dark * .78f;
    if (++at == samples.size()) at = 0;
    return past;
  }
  float Spread(float came) {
    const float past = samples[at];
    samples[at] = came + past * .5f;
    if (++at == samples.size()) at = 0;
    return past - came * .5f;
  }
};

void AddRoom(Wave& wave, float level) {
  Echo a(1116), b(1188), c(1277), d(1356), e(1422), f(1491), first(556), second(341);
  wave.resize(wave.size() + std::lround(echo * rate));
  float rumble = 0;  // stays out of the room
  for (float& sample : wave) {
    rumble += .03f * (sample - rumble);
    const float came = sample - rumble;
    const float answer = a.Repeat(came) + b.Repeat(came) + c.Repeat(came) + d.Repeat(came) +
                         e.Repeat(came) + f.Repeat(came);
    sample += second.Spread(first.Spread(answer)) * level / 4;
  }
}

float LouderBy(const Wave& wave) {
  float loudest = 1e-9f;
  for (float sample : wave) loudest = std::max(loudest, std::abs(sample));
  return std::min<float>(std::pow(10, (loudness - Loudness(wave)) / 20), peak / loudest);
}

}  // namespace

SoundClip::SoundClip(SoundRecipe it) : recipe(std::make_shared<SoundRecipe>(std::move(it))) {
  const size_t loop = LoopOf(*recipe);
  double end = 0;
  for (auto& part : recipe->parts) {
    for (char letter : part.timbre.vowels) FindVowel(letter);
    for (auto& note : ReadNotes(part, recipe->step, loop))
      end = std::max(end, note.start + note.rings);
  }
  if (recipe->room > 0) end += echo;
  length = std::lround((recipe->loops ? loop * recipe->step : end) * rate);
}

SoundClip::Samples SoundClip::MakeSamples() const {
  if (!length) return {};
  Wave wave;
  wave.reserve(length + 3 * rate);
  std::minstd_rand random;
  for (auto& part : recipe->parts)
    AddPart(wave, part, ReadNotes(part, recipe->step, LoopOf(*recipe)), random);
  if (recipe->room > 0) AddRoom(wave, recipe->room);

  if (recipe->loops)
    for (size_t i = length; i < wave.size(); i++) wave[i % length] += wave[i];
  wave.resize(length);
  if (!recipe->loops)
    for (size_t i = 0; i < std::min(fadeOut, length); i++)
      wave[length - 1 - i] *= Rise(float(i) / fadeOut);
  const float louder = LouderBy(wave) * 32767;
  Samples samples(length);
  std::ranges::transform(wave, samples.begin(),
                         [&](float sample) { return int16_t(sample * louder); });
  return samples;
}

}  // namespace engine
