#include "engine/instrument.h"

#include <algorithm>
#include <cmath>

#include "engine/errors.h"
#include "engine/resources.h"

#define STB_VORBIS_NO_STDIO
#define STB_VORBIS_NO_PUSHDATA_API
#include <stb/stb_vorbis.h>

namespace engine {

const Instrument& FindInstrument(const std::string& name) {
  const auto found = std::ranges::find(Instruments(), name, &Instrument::name);
  if (found == Instruments().end())
    throw ArgumentException("There is no instrument \"" + name + "\"");
  return *found;
}

int Instrument::Nearest(double hertz) const {
  const double halfTones = 69 + 12 * std::log2(hertz / 440) - lowest;
  return std::clamp<int>(std::lround(halfTones / distance), 0, count - 1);
}

double Instrument::Hertz(int note) const {
  return 440 * std::exp2((lowest + note * distance - 69) / 12.);
}

Recording::Recording(const Instrument& instrument, int note) {
  const auto file = GetResource("engine/instruments/" + instrument.name + ".ogg");
  stb_vorbis* packed = stb_vorbis_open_memory(reinterpret_cast<const unsigned char*>(file.data()),
                                              int(file.size()), nullptr, nullptr);
  const int length = packed ? stb_vorbis_stream_length_in_samples(packed) / instrument.count : 0;
  samples.resize(length);
  const bool isWhole =
      length > 0 && stb_vorbis_seek(packed, note * length) &&
      stb_vorbis_get_samples_short_interleaved(packed, 1, samples.data(), length) == length;
  stb_vorbis_close(packed);
  if (!isWhole)
    throw InvalidOperationException("The recording of \"" + instrument.name + "\" is damaged");
}

}  // namespace engine
