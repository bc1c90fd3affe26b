// Files that ship inside the program: all that stands beside the code and isn't code, and those of
// the folder resources/.
#pragma once

#include <span>
#include <string_view>

namespace engine {

/// Good for the whole run.
struct Resource {
  std::string_view path;   // "BuildEnv.json", "minigames/wear_mask/en.texts.json"
  std::string_view bytes;  // of a text or of anything else
};

std::span<const Resource> Resources();
/// The bytes of one. Throws a FileNotFoundException.
std::string_view GetResource(std::string_view path);

}  // namespace engine
