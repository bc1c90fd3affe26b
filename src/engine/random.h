// The one source of chance. Tests seed it, or tell it what to draw.
#pragma once

#include <deque>
#include <random>
#include <vector>

#include "engine/errors.h"
#include "engine/geometry.h"

namespace engine {

class Random {
 public:
  void Seed(unsigned seed) {
    generator.seed(seed);
    scripted.clear();
  }
  /// The next draws, from 0 to below 1 of what is asked for.
  void Script(std::vector<double> parts) { scripted.assign(parts.begin(), parts.end()); }

  /// From the first bound to before the second, which may lie below it. Equal bounds give that
  /// bound.
  int Integer(int from, int before);
  /// Both ends included.
  float Float(float from = 0, float to = 1) { return from + (to - from) * float(Part()); }
  bool Chance(float probability) { return Part() < probability; }
  Vector2 InDisc(float radius = 1);

  template <class List>
  auto& Element(List& list) {
    if (std::size(list) == 0) throw IndexOutOfRangeException("There is nothing to choose from");
    return *std::next(std::begin(list), Integer(0, int(std::size(list))));
  }
  /// From the end: the last one changes places first.
  template <class List>
  void Shuffle(List& list) {
    for (int count = int(std::size(list)); count > 1; count--)
      std::swap(list[Integer(0, count)], list[count - 1]);
  }

 private:
  double Part();

  std::mt19937 generator{std::random_device()()};
  std::deque<double> scripted;
};
inline Random random;
/// For what there is more of on a wide screen. So `random` draws the same numbers at every shape.
inline Random randomScenery;

/// Smooth and always the same for the same place, from 0 to 1.
float Noise(float x, float y);

}  // namespace engine
