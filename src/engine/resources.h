// Files that ship inside the program: those of the folder resources/.
#pragma once

#include <string>
#include <vector>

namespace engine {

struct Resource {
  std::string path, text;  // "BuildEnv.json"
};

const std::vector<Resource>& Resources();
/// Throws a FileNotFoundException.
const std::string& GetResource(const std::string& path);

}  // namespace engine
