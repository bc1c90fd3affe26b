// Real instruments, recorded note by note. A new one is a line in instruments.cpp and a run of
// tools/instruments.sh.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

struct Instrument {
  std::string name;
  /// Its recorded notes in half tones, 60 being C4: the lowest, how far the next, how many.
  int lowest, distance, count;
  double seconds;  // of each: a note that is held for longer fades
  double release;  // the decay of a note after its end
  /// Where the sound font has it. A drum has a key instead of notes.
  int program, drum = 0;

  /// Which of its recorded notes is the nearest, and its pitch.
  int Nearest(double hertz) const;
  double Hertz(int note) const;
};
const std::vector<Instrument>& Instruments();
/// Throws an ArgumentException if there is none.
const Instrument& FindInstrument(const std::string& name);

/// Unpacks one note.
struct Recording {
  static constexpr int frequency = 44100;
  std::vector<int16_t> samples;

  Recording(const Instrument& instrument, int note);
};

}  // namespace engine
