// Sounds from recipes. Times are in seconds. A decay is the time in which a sound falls to 37 %.
//
//   const SoundClip right({.name = "right", .step = .09, .parts = {{"marimba", "C5 E5 G5 C6"}}});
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

/// What makes a note sound: an instrument (instruments.cpp lists them), sines or a mouth.
struct Timbre {
  std::string instrument;
  std::vector<Partial> partials;
  std::string vowels;  // "uie" goes from one to the next while the note lasts; m hums, h breathes
  double mouth = 1;    // as wide as a grown-up's; 2 is half as wide, and brighter

  Timbre(const char* instrument) : instrument(instrument) {}
  Timbre(std::initializer_list<Partial> partials) : partials(partials) {}
  Timbre(std::string vowels, double mouth) : vowels(std::move(vowels)), mouth(mouth) {}
};

/// What one instrument plays, a note each step: "C5", "F#4", "Bb3" or a pitch in Hz, "420>880"
/// glides, "C4+E4+G4" is a chord, "x" a drum, "." holds the last note a step longer, "-" is silent.
/// The note after a "|" is a little louder.
struct SoundPart {
  Timbre timbre;
  std::string notes;
  double level = 1;  // beside the other parts
  /// A recorded instrument brings its own times: a decay only makes it shorter.
  double decay = 0, attack = 0, hold = 0;
  double glide = 0, vibrato = 0;
};

struct SoundRecipe {
  std::string name;
  double step = .1;  // from one note to the next
  std::vector<SoundPart> parts;
  double room = 0;  // how loud a small room answers
  /// A loop is as long as its longest part. The others repeat until then, and the last notes ring
  /// on at its start.
  bool loops = false;
};

/// A sound that can be played. All are made equally loud: how loud one is heard is up to who plays
/// it. A copy is the same sound.
class SoundClip {
 public:
  using Samples = std::vector<int16_t>;
  static constexpr int frequency = 48000;

  SoundClip() = default;  // silence
  /// Throws an ArgumentException for a note or an instrument that doesn't exist.
  explicit SoundClip(SoundRecipe recipe);
  const SoundRecipe& Recipe() const { return *recipe; }
  /// In samples.
  size_t Length() const { return length; }
  double Seconds() const { return double(length) / frequency; }
  /// Makes them, on any thread: half a minute of music takes some 100 ms.
  Samples MakeSamples() const;
  bool operator==(const SoundClip& other) const { return recipe == other.recipe; }

 private:
  std::shared_ptr<const SoundRecipe> recipe;
  size_t length = 0;
};

}  // namespace engine
