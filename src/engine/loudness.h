// How loud an ear finds what it hears.
#pragma once

#include <span>

namespace engine {

/// Where it is loudest, over 0.4 seconds, in LUFS (EBU R128).
double Loudness(std::span<const float> samples);

}  // namespace engine
