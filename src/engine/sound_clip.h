// Sounds from recipes, no recording needed. Times are in seconds. A decay is the time in which a
// sound falls to 37 %.
//
//   const SoundClip tap({"tap", .7, 1, false, {{drop, 1, 1, "420>880", .002, .016, 0, .016}}});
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
  double peak;    // its loudest sample, from 0 to 1
  double length;  // of a loop; any other sound ends when it has faded, or here
  bool loops;     // the last notes ring on at its start
  std::vector<SoundPart> parts;
};

/// What a recipe sounds like, made when it is first needed: a quarter of a minute of music takes
/// some 15 ms.
class SoundClip {
 public:
  using Samples = std::vector<int16_t>;
  static constexpr int frequency = 48000;

  explicit SoundClip(SoundRecipe recipe) : recipe(std::move(recipe)) {}
  SoundClip(const SoundClip&) = delete;
  const std::string& Name() const { return recipe.name; }
  /// In samples.
  size_t Length() const { return GetSamples()->size(); }
  double Seconds() const { return double(Length()) / frequency; }
  /// Who plays them keeps them. Throws an ArgumentException for a note that doesn't exist.
  const std::shared_ptr<const Samples>& GetSamples() const;

 private:
  SoundRecipe recipe;
  mutable std::shared_ptr<const Samples> samples;
};

}  // namespace engine
