// What the screen after a stage is told. It shows this and changes nothing.
#pragma once

#include "engine/flows.h"

namespace core {

struct StageResultSettings {
  bool success = false;
  int stars = 0;
  int brains = 0;  // without the bonuses
  std::string title;
  engine::CompletionSource<void> task;  // it completes this when it has left
  int challengeNumber = 0;              // from 0; for those who hear that all is counted
  std::vector<int> bonusXp;             // a rocket brings each
};

}  // namespace core
