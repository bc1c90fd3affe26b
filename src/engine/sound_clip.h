// Sounds from recipes, no recording needed. Times are in seconds. A decay is the time in which a
// sound falls to 37 %.
#pragma once

#include <memory>
#include <string>
#include <vector>

namespace engine {

/// A sine in a note's sound: its pitch, level and decay are parts of the note's own. A negative
/// pitch is noise up to so many Hz.
struct Partial {
  double pitch, level, decay;
};
using Timbre = std::vector<Partial>;

/// Notes of one kind, one a step: "C5" or a pitch in Hz, "420>880" glides, "." holds the last note
/// a step longer, "-" is silent. In a loop they repeat until its end.
struct SoundPart {
  Timbre timbre;
  double level, step;
  std::string notes;
  double attack, decay, hold = 0, glide = 0, vibrato = 0;
  double ring = 0;  // what each held step adds to the decay
};

struct SoundRecipe {
  std::string name;
  double peak, length;
  bool loops;
  std::vector<SoundPart> parts;
};

/// Made when it is first needed, once: a second of a tune takes about 2 ms.
class SoundClip {
 public:
  static constexpr int frequency = 48000;

  explicit SoundClip(SoundRecipe recipe) : recipe(std::move(recipe)) {}
  SoundClip(const SoundClip&) = delete;
  const std::string& Name() const { return recipe.name; }
  /// From -1 to 1.
  const std::vector<float>& Samples() const;
  double Seconds() const { return double(Samples().size()) / frequency; }

 private:
  SoundRecipe recipe;
  mutable std::vector<float> samples;
};

}  // namespace engine
