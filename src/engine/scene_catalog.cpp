#include "engine/scene_catalog.h"

#include <map>

#include "engine/errors.h"

namespace engine {
namespace {

std::map<std::string, SceneCatalog::Build>& Builds() {
  static std::map<std::string, SceneCatalog::Build> builds;
  return builds;
}

}  // namespace

void SceneCatalog::Add(std::string name, Build build) {
  if (Builds().try_emplace(name, build).first->second != build)
    throw ArgumentException("There are two scenes \"" + name + "\"");
}

SceneCatalog::Build SceneCatalog::Find(const std::string& name) {
  const auto found = Builds().find(name);
  if (found == Builds().end()) throw ArgumentException("There is no scene \"" + name + "\"");
  return found->second;
}

std::vector<std::string> SceneCatalog::Names() {
  std::vector<std::string> names;
  for (auto& [name, build] : Builds()) names.push_back(name);
  return names;
}

}  // namespace engine
