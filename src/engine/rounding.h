// Rounding, as all of the system does it.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace engine {

/// Towards zero. What doesn't fit gives the nearest that does.
inline int Truncated(double value) {
  return std::isnan(value) ? 0 : int(std::clamp(value, double(INT32_MIN), double(INT32_MAX)));
}

/// To the nearest whole number; halves go to the even one.
inline int RoundToEven(double value) { return Truncated(std::nearbyint(value)); }

}  // namespace engine
