#include "engine/resources.h"

#include "engine/errors.h"

namespace engine {

const std::string& GetResource(const std::string& path) {
  for (auto& resource : Resources())
    if (resource.path == path) return resource.text;
  throw FileNotFoundException("The program ships no " + path);
}

}  // namespace engine
