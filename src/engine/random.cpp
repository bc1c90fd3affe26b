#include "engine/random.h"

#include <cmath>
#include <cstdint>

namespace engine {

double Random::Part() {
  if (scripted.empty()) return generator() / 4294967296.;
  const double part = scripted.front();
  scripted.pop_front();
  return part;
}

int Random::Integer(int from, int before) {
  const double steps = std::floor(Part() * std::abs(double(before) - from));
  return int(before < from ? from - steps : from + steps);
}

Vector2 Random::InDisc(float radius) {
  const float far = radius * std::sqrt(Float()), angle = Float(0, 360) * radian;
  return {far * std::cos(angle), far * std::sin(angle)};
}

namespace {

/// How much the slope at a corner of the grid lifts a point at this distance from it.
float Slope(int x, int y, float toX, float toY) {
  uint32_t mixed = uint32_t(x) * 374761393u + uint32_t(y) * 668265263u;
  mixed = (mixed ^ mixed >> 13) * 1274126177u;
  const float angle = (mixed ^ mixed >> 16) % 360 * radian;
  return std::cos(angle) * toX + std::sin(angle) * toY;
}

float Smooth(float part) { return part * part * part * (part * (part * 6 - 15) + 10); }

}  // namespace

float Noise(float x, float y) {
  const int left = int(std::floor(x)), low = int(std::floor(y));
  const float toX = x - left, toY = y - low;
  auto row = [&](int above) {
    return Mix(Slope(left, low + above, toX, toY - above),
               Slope(left + 1, low + above, toX - 1, toY - above), Smooth(toX));
  };
  return std::clamp(.5f + Mix(row(0), row(1), Smooth(toY)) / 1.42f, 0.f, 1.f);
}

}  // namespace engine
