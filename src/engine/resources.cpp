#include "engine/resources.h"

#include "engine/errors.h"

namespace engine {

std::string_view GetResource(std::string_view path) {
  for (auto& resource : Resources())
    if (resource.path == path) return resource.bytes;
  throw FileNotFoundException("The program ships no " + std::string(path));
}

}  // namespace engine
