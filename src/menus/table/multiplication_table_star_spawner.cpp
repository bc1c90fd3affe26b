#include "menus/table/multiplication_table_star_spawner.h"

namespace menus::table {
using core::ProgressionStar;
using engine::Task;

Task<void> MultiplicationTableStarSpawner::AddStars(Stars stars) {
  float pause = addDefaultDelay;
  while (!stars.empty()) {
    const auto others = std::ranges::stable_partition(
        stars, [fact = stars.front().fact](auto& star) { return star.fact == fact; });
    CreateMeteorite({stars.begin(), others.begin()});
    stars.erase(stars.begin(), others.begin());
    co_await engine::Delay(pause);
    pause = std::max(pause - .04f, minAddDelay);
  }
}

/// They wait until they have landed: when the table closes before, they fall again the next time.
Task<void> MultiplicationTableStarSpawner::CreateMeteorite(Stars factStars) {
  inFlight++;
  engine::Finally landed([this] { inFlight--; });
  audioEventManager->Play(*meteoriteAppearSFX);
  const auto levelsUp = std::ranges::count(factStars, ProgressionStar::ProgressionType::LevelUp,
                                           &ProgressionStar::type);
  co_await progressionViewController->AddProgressionStar(factStars.front().fact, int(levelsUp));
  auto& waiting = progression->Stars();
  for (auto& star : factStars) {
    const auto same = std::ranges::find_if(
        waiting, [&](auto& other) { return other.fact == star.fact && other.type == star.type; });
    if (same != waiting.end()) waiting.erase(same);
  }
  audioEventManager->Play(*meteoriteCrashSFX);
}

}  // namespace menus::table
