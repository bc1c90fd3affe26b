// The stars that the child earned in play fall onto their facts, one after another, faster and
// faster.
#pragma once

#include "core/progression/progression_multiplication_table.h"
#include "menus/table/multiplication_table_progression_view_controller.h"

namespace menus::table {

class MultiplicationTableStarSpawner : public engine::Component {
 public:
  using Stars = std::vector<core::ProgressionStar>;

  // ---- set by the scene
  MultiplicationTableProgressionViewController* progressionViewController = nullptr;
  float addDefaultDelay = .4f, minAddDelay = .14f;  // seconds
  std::shared_ptr<app::AudioEvent> meteoriteAppearSFX, meteoriteCrashSFX;

  int InFlight() const { return inFlight; }
  /// All that wait.
  engine::Task<void> Init() { return AddStars(progression->Stars()); }
  /// Those of one fact fall as one. Ends a moment after the last one has set out.
  engine::Task<void> AddStars(Stars stars);

 private:
  engine::Task<void> CreateMeteorite(Stars factStars);

  engine::Inject<core::IProgressionMultiplicationTable> progression;
  engine::Inject<app::IAudioEventManager> audioEventManager;
  int inFlight = 0;
};

}  // namespace menus::table
