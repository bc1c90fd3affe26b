#include "engine/ease.h"

#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float pi = std::numbers::pi_v<float>;

float Sine(float part) { return 1 - std::cos(part * pi / 2); }
float Quad(float part) { return part * part; }
float Cubic(float part) { return part * part * part; }
float Expo(float part) { return part <= 0 ? 0 : std::exp2(10 * (part - 1)); }
float Flash(float part) { return part * part * part * part * part; }
float Back(float part) { return part * part * (2.70158f * part - 1.70158f); }
float Bounce(float part) {
  const float left = 1 - part;
  const float middle = left < .364f ? 0 : left < .727f ? .5455f : left < .909f ? .8182f : .9545f;
  const float height = left < .364f ? 0 : left < .727f ? .75f : left < .909f ? .9375f : .9844f;
  return 1 - 7.5625f * (left - middle) * (left - middle) - height;
}

/// In the order of the enumeration, each as it begins.
constexpr float (*beginnings[])(float) = {Sine, Quad, Cubic, Expo, Back, Bounce, Flash};

}  // namespace

float Eased(Ease ease, float part) {
  if (ease == Ease::Linear) return part;
  if (part <= 0 || part >= 1) return part <= 0 ? 0 : 1;
  const int number = int(ease) - 1;
  const auto begins = beginnings[number / 3];
  switch (number % 3) {
    case 0:
      return begins(part);
    case 1:
      return 1 - begins(1 - part);
    default:
      return part < .5f ? begins(2 * part) / 2 : 1 - begins(2 - 2 * part) / 2;
  }
}

}  // namespace engine
