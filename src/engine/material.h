// Materials: named values that say how something is drawn that isn't drawn plainly.
#pragma once

#include <array>
#include <map>
#include <set>
#include <string>

namespace engine {

/// What is drawn through one wobbles, as if a hand drew it again and again:
///   _DoodleMaxOffset   how far, in heights of the screen
///   _DoodleNoiseScale  in how many waves over that height
///   _DoodleTex         how often those are repeated on it, which makes them finer
///   _DoodleFrameTime   how many seconds a drawing lasts
///   _DoodleFrameCount  how many there are, until the first one comes again
///   _Test              seconds by which to look ahead
///   _DoodleOn          where it is set, it must be 1 and the keyword DOODLE_ON be switched on
class Material {
 public:
  using Value = std::array<float, 4>;

  Material() = default;
  Material(std::initializer_list<std::pair<const std::string, Value>> values) : values(values) {}
  void Set(const std::string& name, Value to) { values[name] = to; }
  /// Zeros if nobody has set it.
  Value Get(const std::string& name) const;
  bool Has(const std::string& name) const { return values.contains(name); }

  /// For all materials, as long as the program runs.
  static void EnableKeyword(const std::string& keyword) { keywords.insert(keyword); }
  static bool IsEnabled(const std::string& keyword) { return keywords.contains(keyword); }

 private:
  static inline std::set<std::string> keywords;
  std::map<std::string, Value> values;
};

}  // namespace engine
