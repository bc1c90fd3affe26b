// Which rounds a scene would like, for whoever sets one up by hand.
#pragma once

#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::framework {

class MultiplicationActivityMonoInitializer : public engine::Component {
 public:
  std::vector<int> tables{2};
  int minMultiplier = 0, maxMultiplier = 0;
  MultiplicationActivityController* gameBase = nullptr;
  engine::InjectOr<core::ActivityRoundSettings> settings;
};

}  // namespace minigames::framework
