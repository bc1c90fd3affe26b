#include "engine/random.h"

#include <gtest/gtest.h>

#include <numeric>
#include <set>

namespace engine {

TEST(RandomTest, DrawsEveryWholeNumberBetweenItsBounds) {
  struct Case {
    int from, before;
    std::set<int> drawn;
  };
  for (auto& [from, before, drawn] :
       {Case{1, 4, {1, 2, 3}}, Case{5, 5, {5}}, Case{-5, -8, {-5, -6, -7}}}) {
    std::set<int> seen;
    for (int i = 0; i < 200; i++) seen.insert(random.Integer(from, before));
    EXPECT_EQ(seen, drawn) << from << " to " << before;
  }
}

TEST(RandomTest, TheSameSeedGivesTheSameShuffle) {
  std::vector<int> list(10), again;
  std::iota(list.begin(), list.end(), 0);
  again = list;
  const std::set<int> all(list.begin(), list.end());
  for (auto* one : {&list, &again}) {
    random.Seed(7);
    random.Shuffle(*one);
  }
  EXPECT_EQ(list, again);
  EXPECT_EQ(std::set<int>(list.begin(), list.end()), all);
  random.Script({.99, 0});
  EXPECT_EQ(random.Element(list), list.back());
  EXPECT_EQ(random.Element(list), list.front());
  std::vector<int> none;
  EXPECT_THROW(random.Element(none), IndexOutOfRangeException);
}

TEST(RandomTest, NoiseIsSmoothAndStaysWithinItsBounds) {
  float lowest = 1, highest = 0;
  for (float x = -20; x < 20; x += .05f) {
    const float here = Noise(x, x * .7f);
    EXPECT_LT(std::abs(Noise(x + .01f, x * .7f) - here), .05f);
    lowest = std::min(lowest, here);
    highest = std::max(highest, here);
  }
  EXPECT_LT(lowest, .3f);
  EXPECT_GT(highest, .7f);
}

}  // namespace engine
