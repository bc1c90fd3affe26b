// Switches of the whole program.
#pragma once

#include "app/entity.h"

namespace app {

struct ApplicationSettings : Asset {
  bool trainingModeEnabled = true;
  /// "https://reports.example.org" takes reports of testers; without one, none are sent.
  std::string diagnosticsServer;
};

}  // namespace app
