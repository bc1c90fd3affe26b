// What the sheet is told that shows a table before it is played.
#pragma once

#include "engine/flows.h"

namespace modes::training {

struct TableSheetSettings {
  int table = 0;
  std::vector<int> multipliers;         // that will be asked; none means all
  engine::CompletionSource<void> task;  // it completes this when it has left
};

}  // namespace modes::training
