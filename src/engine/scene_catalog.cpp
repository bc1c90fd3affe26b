#include "engine/scene_catalog.h"

#include <map>

#include "engine/errors.h"

namespace engine {
namespace {

struct Entry {
  SceneCatalog::Build build;
  std::string room;
};

std::map<std::string, Entry>& Entries() {
  static std::map<std::string, Entry> entries;
  return entries;
}

}  // namespace

void SceneCatalog::Add(std::string name, Build build, std::string room) {
  if (Entries().try_emplace(name, build, std::move(room)).first->second.build != build)
    throw ArgumentException("There are two scenes \"" + name + "\"");
}

SceneCatalog::Build SceneCatalog::Find(const std::string& name) {
  const auto found = Entries().find(name);
  if (found == Entries().end()) throw ArgumentException("There is no scene \"" + name + "\"");
  return found->second.build;
}

std::vector<std::string> SceneCatalog::Names() {
  std::vector<std::string> names;
  for (auto& [name, entry] : Entries()) names.push_back(name);
  return names;
}

bool SceneCatalog::IsIn(const std::string& room, const std::string& name) {
  const auto found = Entries().find(name);
  return found != Entries().end() && found->second.room == room;
}

}  // namespace engine
