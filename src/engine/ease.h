// How a movement spreads over its time.
#pragma once

namespace engine {

/// In begins slowly, Out ends slowly.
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
  InFlash,
  OutFlash,
  InOutFlash  // nearly all at once
};

/// From 0 at 0 to 1 at 1.
float Eased(Ease ease, float part);

}  // namespace engine
