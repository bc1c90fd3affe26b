/*
 * Asks curves before, at, between and after their keys, which are given unsorted.
 */
#include "engine/curve.h"

#include <gtest/gtest.h>

namespace engine {

TEST(CurveTest, MeetsItsKeysAndFollowsTheirSlopes) {
  const Curve curve({{2, 4, 1, 0}, {0, 0, 0, 2}, {3, 4}});
  struct Case {
    float time, value;
  };
  for (auto [time, value] : {Case{-1, 0}, {0, 0}, {.01f, .02f}, {2, 4}, {2.5f, 4}, {9, 4}})
    EXPECT_NEAR(curve.At(time), value, 1e-3f) << time;
  EXPECT_EQ(Curve().At(.3f), .3f);
  const Curve line({{0, 1, 0, 2}, {2, 5, 2, 0}});
  // A quarter of the way, the values add .84375 and .78125 and the slopes .375, which makes 2.
  EXPECT_FLOAT_EQ(line.At(.5f), 2);
}

}  // namespace engine
