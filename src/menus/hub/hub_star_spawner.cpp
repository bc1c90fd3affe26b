#include "menus/hub/hub_star_spawner.h"

#include "engine/scene.h"

namespace menus::hub {
using engine::Task;

/// Before they fly they count as seen: a flight that is cut short isn't repeated.
Task<bool> HubStarSpawner::SpawnStars(engine::Token cancellationToken) {
  const std::string scene = node.Home().Name();
  int count = 0;
  for (auto& star : progression->Stars()) {
    if (std::ranges::count(star.seenScenes, scene)) continue;
    star.seenScenes.push_back(scene);
    count++;
  }
  co_await spawner->Spawn(
      count, [this] { audioManager->Play(*collectStarSFX); }, cancellationToken);
  StarButtonNotice(int(progression->Stars().size()));
  co_return !progression->Stars().empty();
}

Task<void> HubStarSpawner::Test() {
  constexpr int count = 10;
  co_await spawner->Spawn(count);
  StarButtonNotice(count);
}

}  // namespace menus::hub
