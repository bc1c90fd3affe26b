// Switches of the whole program.
#pragma once

#include "app/entity.h"

namespace app {

struct ApplicationSettings : Asset {
  bool trainingModeEnabled = true;
};

}  // namespace app
