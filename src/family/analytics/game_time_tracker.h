// How long the game was in front of somebody, each time until something else is. Sits beside the
// family's manager.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::analytics {

class GameTimeTracker : public engine::Component {
 public:
  void Start() override;

 private:
  void OnFocus(bool has);
  /// For the publisher's other games.
  engine::Task<void> PostGameTime(int32_t seconds);

  core::WumbaFamilyManager* manager = nullptr;
  double startTime = 0;
};

}  // namespace family::analytics
