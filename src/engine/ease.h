// How a movement spreads over its time.
#pragma once

namespace engine {

enum class Ease {
  Linear,
  InSine,
  OutSine,
  InOutSine,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InExpo,
  OutExpo,
  InOutExpo,
  InBack,
  OutBack,
  InOutBack,  // swings beyond its ends
  InBounce,
  OutBounce,
  InOutBounce,  // falls and stays
  Flash         // there and back again
};

/// From 0 at 0 to 1 at 1.
float Eased(Ease ease, float part);

}  // namespace engine
