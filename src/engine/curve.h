// Keyed curves: a value for each time.
#pragma once

#include <vector>

namespace engine {

/// Flat before its first key and after its last one. Without keys it gives back what it is asked.
class Curve {
 public:
  struct Key {
    float time, value;
    float slopeBefore = 0, slopeAfter = 0;
  };
  Curve() = default;
  explicit Curve(std::vector<Key> keys);
  float At(float time) const;

 private:
  std::vector<Key> keys;
};

}  // namespace engine
