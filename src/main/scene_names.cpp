#include "main/scene_names.h"

#include "engine/errors.h"
#include "engine/scene_catalog.h"
#include "minigames/framework/mini_game.h"

namespace {

/// As many beside each other as a terminal has room for.
std::string Lines(std::ranges::range auto&& names) {
  constexpr size_t width = 80;
  std::string lines;
  size_t length = width;
  for (const std::string& name : names) {
    if (length + 1 + name.size() > width) {
      lines += "\n ";
      length = 1;
    }
    lines += " " + name;
    length += 1 + name.size();
  }
  return lines;
}

}  // namespace

void CheckSceneName(const std::string& name) {
  auto names = engine::SceneCatalog::Names();
  if (name.empty() || std::ranges::count(names, name)) return;
  const auto others =
      std::ranges::stable_partition(names, minigames::framework::MiniGameCatalog::Find);
  throw engine::ArgumentException("There is no scene \"" + name + "\". The mini-games are" +
                                  Lines(std::ranges::subrange(names.begin(), others.begin())) +
                                  "\nand the other scenes" + Lines(others));
}
