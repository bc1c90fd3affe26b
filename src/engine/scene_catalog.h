// All scenes that can be opened by name. The build fills it: see cmake/rooms.cmake.
#pragma once

#include <string>
#include <vector>

namespace engine {

class Scene;

class SceneCatalog {
 public:
  using Build = void (*)(Scene&);
  /// Throws an ArgumentException for another scene of the same name. `room` is the folder of src/
  /// that it stands in.
  static void Add(std::string name, Build build, std::string room = "");
  /// Throws an ArgumentException for a name that no scene has.
  static Build Find(const std::string& name);
  static std::vector<std::string> Names();
  /// False for a name that no scene has.
  static bool IsIn(const std::string& room, const std::string& name);
};

}  // namespace engine
